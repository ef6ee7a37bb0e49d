#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// The app's data folder: all that it keeps from one run to the next, readable by its user alone.
///
/// Paths are relative to that folder, with "/" between their parts. For a path that IsSafeRelativePath() refuses,
/// questions answer "not there" and changes throw.
class Files {
 public:
  /// Must come before the first use. An app that never sets one gets a temporary folder that ends with it. Throws
  /// when another running app has that folder.
  static void SetDataFolder(const std::string& folder);
  static const std::string& DataFolder();

  static bool Exists(std::string_view path);
  /// Certainly nothing there. Something that can't be looked at neither exists nor is missing.
  static bool IsMissing(std::string_view path);
  /// None for a file that is missing or can't be read.
  static std::optional<std::string> Read(std::string_view path);
  /// Replaces the file as a whole, so that a kill leaves the old one or the new one. Makes missing folders. Throws when
  /// it can't be written.
  static void Write(std::string_view path, std::string_view bytes);
  /// The same, and it outlasts a power cut. That takes milliseconds, so it is for what can't be fetched again.
  static void WriteAndFlush(std::string_view path, std::string_view bytes);
  /// The same as work for another thread.
  static std::function<void()> WritingAndFlushing(std::string_view path, std::string bytes);
  /// Keeps a copy of a damaged file beside it, under a name that is free, and answers that. Throws when it can't.
  static std::string CopyAside(std::string_view path);
  /// Does nothing when there is no such file.
  static void Delete(std::string_view path);
  /// Seconds since the file was written, by the app's clock.
  static std::optional<double> Age(std::string_view path);

  /// Here and below "" is the data folder itself.
  static bool FolderExists(std::string_view folder);
  /// The names of the files directly in the folder, sorted.
  static std::vector<std::string> List(std::string_view folder);
  /// The names of the folders directly in the folder, sorted.
  static std::vector<std::string> ListFolders(std::string_view folder);
  static void MakeFolder(std::string_view folder);
  static void DeleteFolderIfEmpty(std::string_view folder);
};

}  // namespace engine
