#pragma once

#include "engine/core/Component.h"
#include "game/skins/WeaponReference.h"

namespace engine {
class Sprite;
class SpriteAtlas;
}  // namespace engine

namespace vexa {

/// The older, flat form of `WeaponReference`.
struct Weapon_Reference {
  int player_id = 0;
  int id = 0;
  MatchTypes::Weapon_Type weapon_type = MatchTypes::Weapon_Type::glock;
  std::optional<Skin> skinData;
};

/// The icon of a kind of weapon, and what sort of thing it shows.
struct WeaponReferenceElement {
  Ref<Sprite> sprite;
  MatchTypes::ElementType elementType = MatchTypes::ElementType::None;
  MatchTypes::Weapon_Type weaponType = MatchTypes::Weapon_Type::none;
};

/// Turns the ids of a round log into weapons and icons. It lives on the viewer's page.
class MatchUtil : public Component {
  COMPONENT(MatchUtil)
 public:
  using Weapon_Type = MatchTypes::Weapon_Type;

  /// `none` for an unknown id. Of two references with one id the later counts.
  Weapon_Type GetWeaponTypeFromID(int id) const;
  std::optional<Skin> GetSkinDataFromID(int id) const;

  // These give no sprite where the atlas has none.
  /// `none` gives a stand-in, and counts as a rifle.
  WeaponReferenceElement GetElementFromWeaponReference(Weapon_Type weaponType) const;
  WeaponReferenceElement GetElementFromID(int id) const {
    return GetElementFromWeaponReference(GetWeaponTypeFromID(id));
  }
  Ref<Sprite> GetSkillSpriteFromID(MatchTypes::Type skillType) const;
  /// By the name of a `Player_Role`.
  Ref<Sprite> GetRoleSpriteFromID(std::string_view roleName) const;
  /// "explosion", "defuse", "skull" or "clock".
  static Ref<Sprite> GetWinSpriteFromID(std::string_view winType);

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

  Optional<SpriteAtlas> skillIconAtlas, roleIconAtlas;
  /// The wide outlines of guns and knives. Those among the skills are square, for cards.
  Optional<SpriteAtlas> weaponIconAtlas;
};

}  // namespace vexa
