#pragma once

#include <string>
#include <vector>

#include "engine/assets/Template.h"
#include "game/Engine.h"

namespace vexa {

/// The older viewer's weapon models, by name.
struct MeshConfig {
  /// The one of exactly this name in `meshes`, or else the default.
  Ref<Template> GetMesh(std::string_view meshName) const;
  /// Lists all that lie in assets/Meshes/.
  void EditorUpdateList();

  std::vector<std::string> meshes;
};
DESCRIBE(MeshConfig, meshes)

}  // namespace vexa
