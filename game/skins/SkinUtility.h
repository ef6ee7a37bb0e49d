#pragma once

#include "game/Engine.h"

namespace vexa {

class Skin;

/// The tables behind a skin's short keys. Keys are compared whole and by case.
class SkinUtility {
 public:
  MEMBER_ENUM(WeaponType, Pistol, Rifle, Sniper);
  /// Not the wear index, which runs the other way.
  MEMBER_ENUM(WearQuality, FactoryNew, MinimalWear, FieldTested, WellWorn, BattleScared);
  /// One less than a record's rarity.
  MEMBER_ENUM(Rarity, Common, Uncommon, Rare, Exceptional, Legendary);

  /// "rif" → "Rifle"; "Error" for an unknown key.
  static std::string GetWeaponCategoryName(std::string_view abbreviation);
  /// "usps" → "USP-S"; "Error" for an unknown key.
  static std::string GetWeaponName(std::string_view abbreviation);
  /// The wear index, from 0 for "bs" to 4 for "fn"; 0 for an unknown key.
  static int GetWearQualityAsInt(std::string_view abbreviation);
  /// The same, but none for an unknown key.
  static std::optional<int> FindWearIndex(std::string_view abbreviation);
  /// In the player's language; empty for what is no wear index.
  static std::string GetWearQualityNameAsString(int wearAsInt);

  /// The template of the header for a record's rarity, 1 to 5; empty for any other.
  static std::string GetRarityHeaderPath(int rarity);
  /// What a skin of this rarity is tinted with; black for a rarity outside 1 to 5.
  static Color GetRarityColor(int rarity);

  /// An empty skin, for slots that hold none yet.
  static Skin GetDefaultSkin();
  /// A skin that no server sent, for demos.
  static Skin GetSkin(int id, std::string name, int rarity, WeaponType weaponType, std::string weaponSubtype,
                      std::string modelName);
};

}  // namespace vexa
