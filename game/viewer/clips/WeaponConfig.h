#pragma once

#include "game/skins/Skin.h"

namespace vexa {

class MatchUtil;

/// The weapons of the 3D clips.
ENUM(WeaponId, None, Bomb, Bayonet = 5, Butterfly, Karambit, Ak47 = 10, AUG, AWP, CZ75Auto, DesertEagle, DualBerettas,
     FAMAS, FN57, G3SG1, GalilAR, Glock18, M4A4, M4A4S, M249, MAC10, Mag7, MP5SD, MP7, MP9, Negev, Nova, P90, P250,
     P2000, PPBizon, R8Revolver, SawedOff, SCAR20, SG553, SSG08, Tec9, UMP45, USPS, XM1014);

/// What an actor carries in one slot.
struct WeaponConfig {
  /// `weaponId` is that of one of the match's weapon references.
  static WeaponConfig WeaponConfigConstruct(int weaponId, const MatchUtil& util, std::optional<Skin> skinData,
                                            int skinId, float wearLevel);
  /// `None` for an unknown reference, and for grenades, armour and the kit.
  static WeaponId GetQuilmoWeaponIDFromVornixWeaponID(int id, const MatchUtil& util);

  WeaponId weaponId = WeaponId::None;
  int skinId = 0;
  float wearLevel = 0;
  std::optional<Skin> skinData;
};

}  // namespace vexa
