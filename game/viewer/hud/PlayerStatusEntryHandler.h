#pragma once

#include "engine/core/Component.h"
#include "game/viewer/MatchTypes.h"

namespace engine {
class Animator;
class Image;
class Label;
class Sprite;
}  // namespace engine

namespace vexa {

class Player;
struct FeedEntryFields;
struct WeaponReferenceElement;

/// One player in the broadcast: his kills and deaths in the match, his health in the round, and what he carries.
class PlayerStatusEntryHandler : public Component {
  COMPONENT(PlayerStatusEntryHandler)

 public:
  void InitPlayerStatusEntry(const Player& player);

  /// Shows a gun, a grenade or armour. Icons stay until they are replaced or thrown, also through a death.
  void UpdatePSEquipment(const WeaponReferenceElement& equipment);
  /// The same, but for armour, which nobody picks up.
  void PickUp(const WeaponReferenceElement& found);
  void AddGrenade(MatchTypes::Weapon_Type grenade);
  void RemoveGrenade(MatchTypes::Weapon_Type grenade);

  void ShowCounts(int kills, int deaths);
  void AddKill() { ShowCounts(k + 1, d); }
  void AddDeath();
  /// Never kills: only `AddDeath` does.
  void AddDamage(float dmg);
  void ResetHP();

  void SwitchSideEffect(bool isTerrorist);
  void EnableDeadEffect(int id);
  void DisableDeadEffect();
  void DisableAllEffects() { DisableDeadEffect(); }
  /// The mark that a skill check leaves on the row for the round. This row has no room for any.
  Ref<Object> AddSkillCheck(const FeedEntryFields&, int) { return {}; }

  /// No sprite for an id without a picture, and no list at all when an id is missing.
  static std::optional<std::vector<Ref<Sprite>>> GetArmourFromList(const std::vector<std::optional<int>>& ids);

  int player_id = 0;
  int k = 0, d = 0;
  float health = 100;

 private:
  /// Tells whether that changed anything.
  bool ShowGrenade(MatchTypes::Weapon_Type grenade, bool shown);

  Needed<Label> Name, Kills, Deaths;
  Needed<Image> healthBarFill, Flag, Armour, Weapon;
  /// Each named as its kind.
  std::vector<Needed<Image>> Grenades;
  Needed<Animator> effectAnimator;
};

}  // namespace vexa
