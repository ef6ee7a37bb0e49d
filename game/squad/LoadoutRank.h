#pragma once

namespace vexa {

/// The value of a loadout at which its bar is full.
inline constexpr float kMaxEquipmentValue = 2'916'000;

/// From 1 (common) to 5, for a loadout that is among this many percent of the best.
constexpr int RarityOfTopPercent(float percent) {
  if (percent >= 50) return 1;
  if (percent >= 22) return 2;
  if (percent >= 8) return 3;
  return percent >= 1 ? 4 : 5;
}

}  // namespace vexa
