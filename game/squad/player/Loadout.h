#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <utility>

#include "game/Engine.h"

namespace vexa {

/// Where a player's skins go on his page: into which slot, and which of them into the soldiers' hands.
struct Loadout {
  /// A weapon's wrapper below the hand's bone.
  struct HandPlacement {
    Vec3 rotation{0};
    Vec3 position{0};
    float scale = 1;
  };

  /// The slot, 0 to 17, by a category such as "rif" and a weapon such as "AK47". Knives, and all that is unknown, get
  /// 0.
  static int GetWeaponCategoryName(std::string_view category, std::string_view weapon);
  /// The soldiers' "weaponTypeIndex".
  static int GetPoseAnim(std::string_view category);
  static HandPlacement GetHandPlacement(std::string_view weaponSubtype);
  /// The positions of the highest value and the next. The first of equals leads, and 0 or less never wins: where
  /// nothing does, the position is 0.
  static std::pair<size_t, size_t> TwoHighestIDs(std::span<const std::int64_t> values);
};

}  // namespace vexa
