/*
 * Loads weapon models by name from one folder and can refill the list of names that it accepts.
 */
#include "game/skins/older/MeshConfig.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/core/Text.h"

namespace vexa {

constexpr std::string_view kFolder = "Meshes";

Ref<Template> MeshConfig::GetMesh(std::string_view meshName) const {
  // A name missing from `meshes` loads "Meshes/_Default", even if such a model lies in the folder.
  return Template::Load(Format("{0}/{1}", kFolder, std::ranges::count(meshes, meshName) ? meshName : "_Default"));
}

void MeshConfig::EditorUpdateList() {
  meshes.clear();
  // Cuts off the first 7 characters, the length of "Meshes/".
  for (const std::string& path : Assets::List(kFolder, ".xml")) meshes.push_back(path.substr(kFolder.size() + 1));
}

}  // namespace vexa
