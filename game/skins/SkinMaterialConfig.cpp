/*
 * Loads a skin's material by name if the list has it, and rebuilds that list from the asset
 * folder.
 */
#include "game/skins/SkinMaterialConfig.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/core/Text.h"
#include "engine/draw/Material.h"

namespace vexa {

constexpr std::string_view kFolder = "SkinMaterials";

Ref<Material> SkinMaterialConfig::GetSkinMaterial(std::string_view skinName) const {
  return Material::Load(
      Format("{0}/{1}", kFolder, std::ranges::count(skinMaterials, skinName) ? skinName : "_Default"));
}

void SkinMaterialConfig::EditorUpdateList() {
  skinMaterials.clear();
  // The list must hold bare names for GetSkinMaterial to match, so the folder and its slash, 14
  // characters, are cut off.
  for (const std::string& path : Assets::List(kFolder, ".material"))
    skinMaterials.push_back(path.substr(kFolder.size() + 1));
}

}  // namespace vexa
