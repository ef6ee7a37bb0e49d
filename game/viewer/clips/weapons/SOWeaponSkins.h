#pragma once

#include "engine/core/Component.h"
#include "engine/draw/Material.h"
#include "game/viewer/clips/WeaponConfig.h"

namespace vexa {

/// The skins that ship with the app, by weapon. Clips of real matches take theirs from the `SkinCacheManager`.
class SOWeaponSkins : public Component {
  COMPONENT(SOWeaponSkins)

 public:
  using Materials = std::vector<Optional<Material>>;

  struct WeaponSkinSets {
    WeaponId weaponType = WeaponId::None;
    Materials skins;
  };

  static int GetRandomIndex(const Materials& materials);
  /// None of an empty list.
  static Ref<Material> GetRandomMaterial(const Materials& materials);

  /// Of the last set for that weapon; empty without one.
  Materials GetSkinMaterialsForWeapon(WeaponId weaponId) const;
  Ref<Material> GetRandomSkinMaterialForWeapon(WeaponId weaponId) const;
  int GetRandomSkinMaterialIdForWeapon(WeaponId weaponId) const;
  /// A copy with that wear. Throws for a skin that the weapon hasn't.
  Ref<Material> CreateInstance(WeaponId weaponId, int skinId, float wearLevel) const;
  /// A copy of any of its skins with any wear, or none.
  Ref<Material> CreateRandomInstance(WeaponId weaponId) const;

  std::vector<WeaponSkinSets> weaponSkinSets;
};

}  // namespace vexa
