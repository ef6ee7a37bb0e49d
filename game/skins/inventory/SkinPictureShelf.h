#pragma once

#include <deque>

#include "engine/draw/Texture.h"
#include "game/skins/Skin.h"

namespace vexa {

class WeaponTile;

/// Keeps the pictures that a list's tiles showed last. A long list holds many copies of few designs, and a photo costs
/// most of a frame.
class SkinPictureShelf {
 public:
  /// For a tile that is about to show `next`: keeps the picture it has, and gives one of that design and wear, or none.
  Ref<Texture> Swap(const WeaponTile& tile, const Skin& next);

 private:
  struct Picture {
    int typeId;
    std::string wear;
    Ref<Texture> texture;
  };

  void Keep(const Skin& skin, Ref<Texture> texture);
  std::deque<Picture>::iterator Find(const Skin& skin);

  /// The oldest first.
  std::deque<Picture> pictures;
};

}  // namespace vexa
