/*
 * Offers the pictures of a folder as sprites by name. Loading the atlas only lists the folder; a
 * picture is loaded when GetSprite() is asked for it.
 */
#include "engine/draw/SpriteAtlas.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"

namespace engine {

Ref<SpriteAtlas> SpriteAtlas::Load(std::string_view folder) {
  return Assets::Cached<SpriteAtlas>(folder, [&]() -> Ref<SpriteAtlas> {
    std::vector<std::string> names = Assets::List(folder, ".png");
    if (names.empty()) return nullptr;
    for (std::string& name : names) name.erase(0, name.rfind('/') + 1);
    return Make<SpriteAtlas>(std::string(folder), std::move(names));
  });
}

SpriteAtlas::SpriteAtlas(std::string folder, std::vector<std::string> names)
    : folder_(std::move(folder)), names_(std::move(names)) {
  // GetSprite() searches by halves, which works only on sorted names.
  std::ranges::sort(names_);
}

Ref<Sprite> SpriteAtlas::GetSprite(std::string_view name) const {
  if (!std::binary_search(names_.begin(), names_.end(), name)) return nullptr;
  return Sprite::Load(folder_ + '/' + std::string(name));
}

}  // namespace engine
