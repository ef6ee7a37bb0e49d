/*
 * Cuts a stored path down to the name by which the engine loads a texture or template.
 */
#include "game/character/lists/ResourceReference.h"

#include "engine/assets/Template.h"
#include "engine/core/Text.h"
#include "engine/draw/Texture.h"

namespace vexa {

std::string ResourceReference::GetResourcePath() const {
  constexpr std::string_view kFolder = "Resources";
  const std::size_t folder = path.find(kFolder);
  if (folder == std::string::npos) return "";
  // Skips the folder and its slash. The min keeps substr from throwing when the path ends right
  // after "Resources": 9 + 1 is past its 9 characters.
  std::string below = path.substr(std::min(folder + kFolder.size() + 1, path.size()));
  for (const std::string_view ending : {".prefab", ".asset", ".png", ".jpg"}) below = ReplaceAll(below, ending, "");
  return below;
}

Ref<Texture> Texture2DResourceReference::Load() const { return Texture::Load(GetResourcePath()); }

Ref<Template> PrefabResourceReference::Load() const { return Template::Load(GetResourcePath()); }

}  // namespace vexa
