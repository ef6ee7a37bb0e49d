#pragma once

#include <string>
#include <vector>

#include "game/Engine.h"

namespace vexa {

/// The skin materials that come with the app, by name.
struct SkinMaterialConfig {
  std::vector<std::string> skinMaterials;
};
DESCRIBE(SkinMaterialConfig, skinMaterials)

}  // namespace vexa
