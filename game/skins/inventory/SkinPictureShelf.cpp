#include "game/skins/inventory/SkinPictureShelf.h"

#include <algorithm>

#include "engine/ui/RawImage.h"
#include "game/character/PhotoShootRequester.h"
#include "game/skins/tiles/WeaponTile.h"

namespace vexa {

namespace {

/// 8 MB, and more than there are designs of one rarity.
constexpr std::size_t kMostPictures = 32;

}  // namespace

Ref<Texture> SkinPictureShelf::Swap(const WeaponTile& tile, const Skin& next) {
  // While a tile waits for its picture, its icon is off.
  const bool isWhole = tile.skinIcon->IsActive() && !tile.skinIcon->Get<PhotoShootRequester>()->isMakeshift;
  if (tile.skinData && isWhole) Keep(*tile.skinData, tile.skinIcon->GetTexture());
  const auto found = Find(next);
  return found == pictures.end() ? nullptr : found->texture;
}

void SkinPictureShelf::Keep(const Skin& skin, Ref<Texture> texture) {
  if (const auto older = Find(skin); older != pictures.end()) pictures.erase(older);
  pictures.push_back({skin.typeID(), skin.wearQualityName(), std::move(texture)});
  if (pictures.size() > kMostPictures) pictures.pop_front();
}

std::deque<SkinPictureShelf::Picture>::iterator SkinPictureShelf::Find(const Skin& skin) {
  return std::ranges::find_if(pictures, [&](const Picture& picture) {
    return picture.typeId == skin.typeID() && picture.wear == skin.wearQualityName();
  });
}

}  // namespace vexa
