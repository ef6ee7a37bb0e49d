#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/core/FunctionRef.h"
#include "engine/core/Ref.h"

namespace engine {

/// Whether a path stays inside the folder it is counted from: it isn't absolute, and has no empty, "." or ".." part,
/// no backslash and no control character.
bool IsSafeRelativePath(std::string_view path);

/// The files that ship with the app, by path: those under assets/ and those that the build makes.
/// A path that isn't safe names nothing.
class Assets {
 public:
  /// Where the file lies; `path` has its ending.
  static std::optional<std::filesystem::path> Locate(std::string_view path);
  static std::optional<std::string> Read(std::string_view path);
  /// The paths, without the ending, of a folder's files that have this ending; sorted. "" is the top folder.
  static std::vector<std::string> List(std::string_view folder, std::string_view ending, bool withSubfolders = false);

  /// Looks into this folder before all others, until the app ends.
  static void AddFolder(std::filesystem::path folder);

  /// The resource of this path, loading it at the first call. A load that gives none is remembered too; one that
  /// throws is logged and gives none.
  template <class T>
  static Ref<T> Cached(std::string_view path, FunctionRef<Ref<T>()> load) {
    return static_cast<T*>(Cached(typeid(T), path, [&]() -> Ref<Resource> { return load(); }).Get());
  }
  /// Lets go of the cached resources that nothing else holds.
  static void ReleaseUnused();

 private:
  static Ref<Resource> Cached(const std::type_info& type, std::string_view path, FunctionRef<Ref<Resource>()> load);
};

}  // namespace engine
