#pragma once

#include <filesystem>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace server {

/// Sixteen hexadecimal digits that change with any one byte.
std::string Checksum(std::string_view bytes);

/// The files of a save, readable by their user alone. Names are relative to the folder. What the disk refuses throws.
class SaveFolder {
 public:
  /// A file is there, but the disk won't give it. That tells nothing of its state.
  struct Unreadable : std::runtime_error {
    using runtime_error::runtime_error;
  };

  explicit SaveFolder(std::filesystem::path path) : path_(std::move(path)) {}

  /// None for a file that is certainly missing.
  std::optional<std::string> Read(const std::string& name) const;
  std::vector<std::string> List(const std::string& folder) const;

  /// Replaces the file as a whole, and returns when the disk has it. The one it replaces is renamed to `formerName`,
  /// if that is given; a kill may then leave only that one.
  void Write(const std::string& name, std::string_view bytes, const std::string& formerName = {}) const;
  /// A file that stays harms nothing, so this alone never throws.
  void Delete(const std::string& name) const;
  /// Moves a file into a folder that nothing reads or clears, the same one for the life of this. Answers where it is.
  std::filesystem::path SetAside(const std::string& name);
  bool HasSetAside() const { return !aside_.empty(); }

 private:
  std::filesystem::path path_;
  std::filesystem::path aside_;
};

}  // namespace server
