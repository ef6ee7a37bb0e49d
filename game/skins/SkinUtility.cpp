/*
 * Translates a skin's short keys and its rarity through constant tables, and makes skins that no
 * server sent. Key lookups go through MeaningOf, each with its own fallback. The header path and
 * the color of a rarity both come from LookOf, so they share one range check.
 */
#include "game/skins/SkinUtility.h"

#include "game/net/KeyTable.h"
#include "game/skins/Skin.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

namespace {

constexpr KeyRow<std::string_view> kCategoryNames[] = {{"pis", "Pistol"},  {"rif", "Rifle"},          {"sni", "Sniper"},
                                                       {"sho", "Shotgun"}, {"sub", "Submachine Gun"}, {"kni", "Knife"},
                                                       {"glo", "Gloves"}};

constexpr KeyRow<std::string_view> kWeaponNames[] = {
    {"glock", "Glock"},    {"usps", "USP-S"},      {"p250", "P250"},   {"deag", "Deagle"},  {"elite", "Elite"},
    {"viper", "Viper"},    {"mac10", "MAC10"},     {"ump", "UMP"},     {"p90", "P90"},      {"ak47", "AK47"},
    {"m4a4", "M4A4"},      {"m4a1s", "M4A1-S"},    {"galil", "Galil"}, {"famas", "Famas"},  {"aug", "AUG"},
    {"awp", "AWP"},        {"scou", "Scout"},      {"nova", "Nova"},   {"bayo", "Bayonet"}, {"kara", "Karambit"},
    {"butt", "Butterfly"}, {"spor", "Goalkeeper"}, {"driv", "Driving"}};

// The values are optional so that a lookup can tell an unknown key, which has no value, from "bs",
// whose index is 0.
constexpr KeyRow<std::optional<int>> kWearIndices[] = {{"bs", 0}, {"ww", 1}, {"ft", 2}, {"mw", 3}, {"fn", 4}};

struct RarityLook {
  std::string_view header, color;
};

RarityLook LookOf(int rarity) {
  constexpr RarityLook kLooks[] = {{"RarityHeader/Common", "#ABABAB"},
                                   {"RarityHeader/Uncommon", "#00FF28"},
                                   {"RarityHeader/Rare", "#0048FF"},
                                   {"RarityHeader/Exceptional", "#FF00FE"},
                                   {"RarityHeader/Legendary", "#FFED00"}};
  // Rarity counts from 1 and the array from 0, so 5 reads kLooks[4], the legendary row. 0 and 6
  // both give the empty path and black.
  return rarity >= 1 && rarity <= std::ssize(kLooks) ? kLooks[rarity - 1] : RarityLook{"", "#000000"};
}

}  // namespace

std::string SkinUtility::GetWeaponCategoryName(std::string_view abbreviation) {
  return std::string(MeaningOf(kCategoryNames, abbreviation, "Error"));
}

std::string SkinUtility::GetWeaponName(std::string_view abbreviation) {
  return std::string(MeaningOf(kWeaponNames, abbreviation, "Error"));
}

// The result is always from 0 to 4, and callers use it to index arrays of five. Use FindWearIndex
// where an unknown key must not pass for "bs".
int SkinUtility::GetWearQualityAsInt(std::string_view abbreviation) { return FindWearIndex(abbreviation).value_or(0); }

std::optional<int> SkinUtility::FindWearIndex(std::string_view abbreviation) {
  return MeaningOf(kWearIndices, abbreviation, {});
}

std::string SkinUtility::GetWearQualityNameAsString(int wearAsInt) {
  return LocalizeHelper::GetWearAndTearName(wearAsInt);
}

std::string SkinUtility::GetRarityHeaderPath(int rarity) { return std::string(LookOf(rarity).header); }

Color SkinUtility::GetRarityColor(int rarity) { return UtilityFunctions::HexToColor(LookOf(rarity).color); }

// The type id stays 0, so SkinCacheManager doesn't keep a material for such a skin.
Skin SkinUtility::GetDefaultSkin() { return Skin(WeaponSkinDTO{.price = 0, .expires_in = 0, .can_purchase = false}); }

Skin SkinUtility::GetSkin(int id, std::string name, int rarity, WeaponType weaponType, std::string weaponSubtype,
                          std::string modelName) {
  Skin skin = GetDefaultSkin();
  // A reference into the skin, so the three writes below change the skin's own record.
  WeaponSkinDTO& record = skin.GetDataTransferObject();
  record.id = id;
  record.name = std::move(name);
  record.rarity = rarity;
  skin.weaponType = weaponType;
  // This name is normally derived from the weapon key when a Skin is constructed. No key is set
  // here, so the name must be given directly.
  skin.weaponSubtype = std::move(weaponSubtype);
  skin.modelName = std::move(modelName);
  return skin;
}

}  // namespace vexa
