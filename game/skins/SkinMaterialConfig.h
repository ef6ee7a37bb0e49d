#pragma once

#include <string>
#include <vector>

#include "engine/core/Ref.h"
#include "game/Engine.h"

namespace engine {
class Material;
}

namespace vexa {

/// The skin materials that come with the app, by name.
struct SkinMaterialConfig {
  /// The one of exactly this name in `skinMaterials`, or else the default.
  Ref<Material> GetSkinMaterial(std::string_view skinName) const;
  /// Lists all that lie in assets/SkinMaterials/.
  void EditorUpdateList();

  std::vector<std::string> skinMaterials;
};
DESCRIBE(SkinMaterialConfig, skinMaterials)

}  // namespace vexa
