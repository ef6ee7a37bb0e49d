#pragma once

#include <map>
#include <memory>
#include <string_view>

#include "engine/core/Object.h"

namespace engine {

class GltfFile;

struct GltfTree {
  std::unique_ptr<Object> root;
  /// By the index of their nodes.
  std::map<int, Object*> objects;
};

/// The file's scene as a prototype with renderers. Materials are the files beside `path` that bear their names.
GltfTree BuildGltfTree(const GltfFile& file, std::string_view path);

}  // namespace engine
