#pragma once

#include "engine/core/Json.h"
#include "engine/draw/Sprite.h"
#include "game/Engine.h"

namespace vexa {

/// The looks of the seven rarities that profile frames know; skins, cards and crates have five. A number is clamped to
/// them, and a `Rarity` that is no member counts as common.
class RarityConfig {
 public:
  MEMBER_ENUM(Rarity, COMMON, UNCOMMON, RARE, SUPER_RARE, EPIC, LEGENDARY, MYTHICAL);

  static Rarity GetRarityType(int rarityInt);
  /// The server counts from 1. It isn't clamped.
  static int CreateOstrelRarityValue(const Json& value) { return Read<int>(value) - 1; }

  static Ref<Sprite> GetIcon(Rarity rarity);
  static Ref<Sprite> GetIconFramed(Rarity rarity);
  /// The colour of a rarity's letters, in which alone their materials differ.
  static Color GetFontMaterial(Rarity rarity);
  static Ref<Sprite> GetChest(Rarity rarity, bool empty);

  static Ref<Sprite> GetIcon(int rarity) { return GetIcon(GetRarityType(rarity)); }
  static Ref<Sprite> GetIconFramed(int rarity) { return GetIconFramed(GetRarityType(rarity)); }
  static Color GetFontMaterial(int rarity) { return GetFontMaterial(GetRarityType(rarity)); }
  static Ref<Sprite> GetChest(int rarity, bool empty) { return GetChest(GetRarityType(rarity), empty); }
};

}  // namespace vexa
