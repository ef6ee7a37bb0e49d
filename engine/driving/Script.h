#pragma once

#include <functional>
#include <iosfwd>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Driver;

/// A driver's steps as text, one a line or parted by ";". docs/seeing.md explains the commands.
/// Every failure is a `DriverError` of the form "name:line: command: what was wrong".
class Script {
 public:
  /// One line for each command.
  static std::string Help();

  /// Reads all of it, so that a slip in the last line shows before the first has run.
  explicit Script(std::string_view text, std::string_view name = "script");

  /// What its commands print goes to `out`.
  void Run(Driver& driver, std::ostream& out) const;

 private:
  struct Step {
    std::string place;
    std::function<void(Driver&, std::ostream&)> run;
  };

  std::vector<Step> steps_;
};

}  // namespace engine
