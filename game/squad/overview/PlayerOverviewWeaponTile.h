#pragma once

#include "game/skins/tiles/WeaponTile.h"

namespace vexa {

/// The chosen skin above the skins tab. It also names the value and the wear, and takes no tap.
class PlayerOverviewWeaponTile : public WeaponTile {
  COMPONENT(PlayerOverviewWeaponTile)

 public:
  /// It always has the photo studio take the picture.
  void SetData(const SkinventoryCollumnData& data, Ref<GamePage> = {}, Ref<Texture> = {}) override;

 private:
  Optional<Label> wearAndTearNameLabel;
};

}  // namespace vexa
