#pragma once

#include "game/viewer/clips/WeaponConfig.h"

namespace vexa {

ENUM(WeaponType, None, Knife, Pistol, Shotgun, SMG, AutomaticRifle, LMG, SiperRifle, BombC4);

/// The classes of guns that a side shoots with in a clip, or may in an encounter.
struct WeaponsAllowed {
  static WeaponType GetWeaponType(WeaponId id);

  void BlockAllWeaponTypes() { *this = {false, false, false, false, false, false}; }
  /// Knives and the bomb change nothing.
  void EnableWeaponTypeFromWeaponId(WeaponId id);

  bool pistols = true;
  bool shotguns = true;
  bool smgs = true;
  bool automaticRifles = true;
  bool lmgs = true;
  bool sniperRifles = true;
};
DESCRIBE(WeaponsAllowed, pistols, shotguns, smgs, automaticRifles, lmgs, sniperRifles)

}  // namespace vexa
