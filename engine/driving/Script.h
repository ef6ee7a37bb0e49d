#pragma once

#include <functional>
#include <iosfwd>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Driver;
struct FingerTarget;

/// A driver's steps as text, one a line or parted by ";". docs/seeing.md explains the commands.
/// Every failure is a `DriverError` of the form "name:line: command: what was wrong".
class Script {
 public:
  /// One command as it runs: the words that stood for the capitals of its form.
  struct Call {
    double Number(int index) const;
    int Count(int index) const;
    FingerTarget Place(int index) const;
    /// For a form that ends in "[PATH]".
    std::string PathOr(const std::string& otherwise) const { return words.empty() ? otherwise : words[0]; }

    Driver& driver;
    std::ostream& out;
    const std::vector<std::string>& words;
  };

  /// Its form reads like "wait COUNT frames": capitals stand for a word each, and what is in brackets at the end may be
  /// left out.
  struct Command {
    std::string form;
    std::function<void(const Call&)> run;
  };

  /// Adds one that the engine doesn't know itself, for the scripts that are read from now on.
  static void Add(Command command);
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
