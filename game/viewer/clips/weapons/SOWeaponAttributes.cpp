/*
 * Describes the weapon's numbers and the component that holds them, field by field, and has no
 * logic of its own.
 */
#include "game/viewer/clips/weapons/SOWeaponAttributes.h"

namespace vexa {

// Each name must match its field in the struct to the letter, such as `inaccuracyJumpIntial` or
// `cycletimeWhenInBurstMode`, so a rename has to be made in both places. A field that is new in
// the struct has to be added here as well, or the description lacks it.
DESCRIBE(WeaponAttributes, weaponId, identifier, weaponArmorRatio, damage, rangeModifier, cycleTime, penetration,
         killAward, maxPlayerSpeed, clipSize, weaponPrice, range, weaponType, fullAuto, bullets, tracerFrequency,
         flinchVelocityModifierLarge, flinchVelocityModifierSmall, spread, inaccuracyCrouch, inaccuracyStand,
         inaccuracyFire, inaccuracyMove, inaccuracyJump, inaccuracyJumpIntial, inaccuracyLanding, inaccuracyLadder,
         recoveryTimeCrouch, recoveryTimeCrouchFinal, recoveryTimeStand, recoveryTimeStandFinal, recoilAngleVariance,
         recoilMagnitude, recoilMagnitudeVariance, spreadAlt, inaccuracyCrouchAlt, inaccuracyStandAlt,
         inaccuracyFireAlt, inaccuracyMoveAlt, inaccuracyJumpAlt, inaccuracyLandAlt, inaccuracyLadderAlt,
         recoilAngleVarianceAlt, recoilMagnitudeAlt, recoilMagnitudeVarianceAlt, maxPlayerSpeedAlt, tracerFrequencyAlt,
         zoomFov1, zoomFov2, cycleTimeAlt, cycletimeWhenInBurstMode, timeBetweenBurstShots, deployTime, altDeployTime,
         reloadClipReady, altReloadClipReady, reloadFireReady, altReloadFireReady)

DESCRIBE_COMPONENT(SOWeaponAttributes, Component, weaponAttributes)

}  // namespace vexa
