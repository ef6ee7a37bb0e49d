#pragma once

#include <map>
#include <memory>
#include <string_view>

#include "engine/core/Object.h"

namespace engine {

class GltfFile;
class Mesh;

struct GltfTree {
  std::unique_ptr<Object> root;
  /// By the index of their nodes.
  std::map<int, Object*> objects;
  /// By the indices of mesh and skin.
  std::map<std::pair<int, int>, Ref<Mesh>> meshes;
};

/// The file's scene as a prototype with renderers. Materials are the files beside `path` that bear their names.
GltfTree BuildGltfTree(const GltfFile& file, std::string_view path);

}  // namespace engine
