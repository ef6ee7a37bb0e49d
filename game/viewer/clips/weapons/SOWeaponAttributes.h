/*
 * Holds the numbers of one weapon as plain data, wrapped in a component so that an object can
 * carry them. Nothing here checks or derives a value, so a field that isn't set keeps its default,
 * which is often 1 and not 0.
 */
#pragma once

#include "engine/core/Component.h"
#include "game/viewer/clips/WeaponsAllowed.h"

namespace vexa {

/// A weapon's numbers. Times are seconds and fields of view degrees; "Alt" is the weapon's second mode.
struct WeaponAttributes {
  // Stays `None` until it is set, so the numbers belong to no weapon by default.
  WeaponId weaponId = WeaponId::None;
  std::string identifier;
  float weaponArmorRatio = 1, damage = 1, rangeModifier = 1, cycleTime = 1, penetration = 1, killAward = 1;
  float maxPlayerSpeed = 1;
  int clipSize = 1;
  float weaponPrice = 1, range = 1;
  WeaponType weaponType = WeaponType::None;
  bool fullAuto = false;
  int bullets = 1, tracerFrequency = 1;
  float flinchVelocityModifierLarge = 0.5f, flinchVelocityModifierSmall = 0.5f;
  float spread = 1, inaccuracyCrouch = 1, inaccuracyStand = 1, inaccuracyFire = 1, inaccuracyMove = 1;
  // The initial jump has no counterpart for the second mode, and neither do the recovery times
  // below.
  float inaccuracyJump = 1, inaccuracyJumpIntial = 1, inaccuracyLanding = 1, inaccuracyLadder = 1;
  float recoveryTimeCrouch = 1, recoveryTimeCrouchFinal = 1, recoveryTimeStand = 1, recoveryTimeStandFinal = 1;
  float recoilAngleVariance = 1, recoilMagnitude = 1, recoilMagnitudeVariance = 1;
  // The second mode doesn't fall back on the first: with `spread` set to 0.3 and this left out, it
  // is still 1.
  float spreadAlt = 1, inaccuracyCrouchAlt = 1, inaccuracyStandAlt = 1, inaccuracyFireAlt = 1, inaccuracyMoveAlt = 1;
  float inaccuracyJumpAlt = 1, inaccuracyLandAlt = 1, inaccuracyLadderAlt = 1;
  float recoilAngleVarianceAlt = 1, recoilMagnitudeAlt = 1, recoilMagnitudeVarianceAlt = 1, maxPlayerSpeedAlt = 1;
  int tracerFrequencyAlt = 1;
  /// A weapon without a scope must say 0 for both.
  float zoomFov1 = 1, zoomFov2 = 1;
  // Left out, the second deploy time is 0 while the first is 1; the reload times below start from
  // 0 too.
  float cycleTimeAlt = 1, cycletimeWhenInBurstMode = 1, timeBetweenBurstShots = 1, deployTime = 1, altDeployTime = 0;
  float reloadClipReady = 0, altReloadClipReady = 0, reloadFireReady = 0, altReloadFireReady = 0;
};

class SOWeaponAttributes : public Component {
  COMPONENT(SOWeaponAttributes)

 public:
  WeaponAttributes weaponAttributes;
};

}  // namespace vexa
