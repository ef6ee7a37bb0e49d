/*
 * Finds the weapon for a slot's type key; two keys are mapped by hand before the enum's names are
 * tried.
 */
#include "game/skins/WeaponReference.h"

namespace vexa {

MatchTypes::Weapon_Type WeaponReference::WeaponOf(std::string_view typeString) {
  using enum MatchTypes::Weapon_Type;
  if (typeString == "usp") return usps;
  if (typeString == "kni") return bayonette;
  return ParseEnum<MatchTypes::Weapon_Type>(typeString, Case::Ignored).value_or(none);
}

}  // namespace vexa
