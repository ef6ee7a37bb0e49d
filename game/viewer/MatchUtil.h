#pragma once

#include "engine/core/Component.h"
#include "game/skins/WeaponReference.h"

namespace vexa {

/// The older, flat form of `WeaponReference`.
struct Weapon_Reference {
  int player_id = 0;
  int id = 0;
  MatchTypes::Weapon_Type weapon_type = MatchTypes::Weapon_Type::glock;
  std::optional<Skin> skinData;
};

/// Turns the ids of a round log into weapons. It lives on the viewer's page.
class MatchUtil : public Component {
  COMPONENT(MatchUtil)
 public:
  using Weapon_Type = MatchTypes::Weapon_Type;

  /// `none` for an unknown id. Of two references with one id the later counts.
  Weapon_Type GetWeaponTypeFromID(int id) const;
  std::optional<Skin> GetSkinDataFromID(int id) const;

  static bool CheckIfWeaponIsPrimary(Weapon_Type weaponType);
  static bool CheckIfWeaponIsSecondary(Weapon_Type weaponType);
  /// The plain `kni` doesn't count; a weapon reference never has it.
  static bool CheckIfWeaponIsKnife(Weapon_Type weaponType);

  static bool GetRandomBool();
  /// `n` numbers, none negative, that add up to `sum`.
  static std::vector<int> GetValuesWithinSum(int sum, int n);
  /// From `min` up to but not including `max`, and never `disallowed`.
  static int RandomExclude(int min, int max, int disallowed);

  /// The page appends those of its match.
  std::vector<WeaponReference> weaponRef;

 private:
  const WeaponReference* Find(int id) const;
};

}  // namespace vexa
