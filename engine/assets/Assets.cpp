/*
 * Finds shipped files by relative path and keeps loaded resources for the running App. Locating,
 * reading and listing go through the same ordered folders: added ones first, then the shipped
 * ones, so an added folder can replace a shipped file. Added folders and the cache share one store
 * per App and end with it.
 */
#include "engine/assets/Assets.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <set>
#include <typeindex>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

struct Store {
  std::vector<fs::path> addedFolders;
  std::map<std::pair<std::type_index, std::string>, Ref<Resource>> cache;
};

/// Beside an installed program, or else in the checkout that it was built in.
std::vector<fs::path> FindShippedFolders() {
  std::error_code ignored;
  const fs::path program = fs::read_symlink("/proc/self/exe", ignored);
  const fs::path installed = program.parent_path() / INSTALLED_ASSETS;
  if (fs::is_directory(installed, ignored)) return {installed};
  return {AUTHORED_ASSETS, GENERATED_ASSETS};
}

// The shipped folders are worked out once per process. Added ones belong to an App, so without a
// running App only the shipped ones are searched.
std::vector<fs::path> Folders() {
  static const std::vector<fs::path> shipped = FindShippedFolders();
  std::vector<fs::path> folders;
  if (App::IsRunning()) folders = PerApp<Store>().addedFolders;
  folders.insert(folders.end(), shipped.begin(), shipped.end());
  return folders;
}

}  // namespace

bool IsSafeRelativePath(std::string_view path) {
  // The byte is unsigned so that UTF-8 bytes from 0x80 up don't turn negative and count as control
  // characters.
  const auto isForbidden = [](unsigned char byte) { return byte < 0x20 || byte == 0x7F || byte == '\\'; };
  const auto isName = [](std::string_view part) { return !part.empty() && part != "." && part != ".."; };
  return !path.empty() && std::ranges::none_of(path, isForbidden) && std::ranges::all_of(Split(path, '/'), isName);
}

std::optional<fs::path> Assets::Locate(std::string_view path) {
  if (!IsSafeRelativePath(path)) return std::nullopt;
  std::error_code ignored;
  for (const fs::path& folder : Folders())
    if (fs::is_regular_file(folder / path, ignored)) return folder / path;
  return std::nullopt;
}

std::optional<std::string> Assets::Read(std::string_view path) {
  const std::optional<fs::path> file = Locate(path);
  if (!file) return std::nullopt;
  // Opened at its end, so that tellg gives the size to reserve; the read then starts again from 0.
  std::ifstream stream(*file, std::ios::binary | std::ios::ate);
  if (!stream) return std::nullopt;
  std::string bytes(stream.tellg(), '\0');
  if (!stream.seekg(0).read(bytes.data(), bytes.size())) return std::nullopt;
  return bytes;
}

std::vector<std::string> Assets::List(std::string_view folder, std::string_view ending, bool withSubfolders) {
  if (!folder.empty() && !IsSafeRelativePath(folder)) return {};
  std::set<std::string> paths;
  std::error_code ignored;
  for (const fs::path& root : Folders()) {
    for (fs::recursive_directory_iterator entry(root / folder, ignored); entry != end(entry);
         entry.increment(ignored)) {
      // Needed at each entry, as moving on resets it.
      if (!withSubfolders) entry.disable_recursion_pending();
      if (!entry->is_regular_file(ignored) || !entry->path().native().ends_with(ending)) continue;
      // Relative to the root, not to the listed folder: "icons/a.png" with the ending ".png" is
      // listed as "icons/a". The set merges a path found under several roots.
      const std::string path = entry->path().lexically_relative(root);
      paths.insert(path.substr(0, path.size() - ending.size()));
    }
  }
  return {paths.begin(), paths.end()};
}

void Assets::AddFolder(fs::path folder) {
  std::vector<fs::path>& folders = PerApp<Store>().addedFolders;
  folders.insert(folders.begin(), std::move(folder));
}

Ref<Resource> Assets::Cached(const std::type_info& type, std::string_view path, FunctionRef<Ref<Resource>()> load) {
  auto& cache = PerApp<Store>().cache;
  const std::pair<std::type_index, std::string> key(type, path);
  const auto known = cache.find(key);
  // An empty entry that was never set records a load that gave nothing, and is returned as it is.
  // One that was set but is now empty has lost its resource, so it is loaded again.
  if (known != cache.end() && (known->second || !known->second.WasSet())) return known->second;

  Ref<Resource> loaded;
  try {
    loaded = load();
  } catch (const std::exception& failure) {
    const bool namesFile = Contains(failure.what(), path);
    Log::Error(namesFile ? failure.what() : Format("{0}: {1}", path, failure.what()));
  }
  // Stored after a failure too, so the next call neither loads nor logs again.
  return cache[key] = loaded;
}

void Assets::ReleaseUnused() {
  auto& cache = PerApp<Store>().cache;
  // A template that goes may have been the last to hold a sprite.
  while (std::erase_if(cache, [](const auto& entry) { return entry.second.IsOnlyHolder(); }) > 0) {
  }
}

}  // namespace engine
