#include "game/viewer/hud/PlayerStatusEntryHandler.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/squad/Player.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/ui/toolkit/language/FlagConfig.h"
#include "game/viewer/MatchUtil.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerStatusEntryHandler, Component, Name, Kills, Deaths, healthBarFill, Flag, Armour, Weapon,
                   Grenades, effectAnimator)

namespace {

constexpr float kFullHealth = 100;

void ShowIcon(Image& image, const Ref<Sprite>& sprite) {
  image.SetSprite(sprite);
  image.SetEnabled(bool(sprite));
}

}  // namespace

void PlayerStatusEntryHandler::InitPlayerStatusEntry(const Player& player) {
  player_id = player.playerID();
  Name->SetPlainText(player.nickname());
  Flag->SetSprite(FlagConfig().GetFlagSprite(player.country()));
}

void PlayerStatusEntryHandler::UpdatePSEquipment(const WeaponReferenceElement& equipment) {
  LogUtil::Log("Found Equipment for player with id:", player_id);
  if (equipment.elementType == MatchTypes::ElementType::Armour) return ShowIcon(*Armour, equipment.sprite);
  PickUp(equipment);
}

void PlayerStatusEntryHandler::PickUp(const WeaponReferenceElement& found) {
  if (found.elementType == MatchTypes::ElementType::Grenade) return AddGrenade(found.weaponType);
  if (found.elementType != MatchTypes::ElementType::Weapon) return;
  ShowIcon(*Weapon, found.sprite);
  if (!found.sprite) Log::Error("missing weapon icon: " + NameOf(found.weaponType));
}

void PlayerStatusEntryHandler::AddGrenade(MatchTypes::Weapon_Type grenade) {
  if (!ShowGrenade(grenade, true))
    LogUtil::Log("A call to AddGrenade was made but that grenade ID was already enabled ???");
}

void PlayerStatusEntryHandler::RemoveGrenade(MatchTypes::Weapon_Type grenade) {
  if (!ShowGrenade(grenade, false))
    LogUtil::Log("A call to RemoveGrenade was made but that grenade ID was already disabled ???");
}

bool PlayerStatusEntryHandler::ShowGrenade(MatchTypes::Weapon_Type grenade, bool shown) {
  const auto icon =
      std::ranges::find(Grenades, NameOf(grenade), [](const auto& image) { return image->GetObject().Name(); });
  if (icon == Grenades.end() || (*icon)->IsEnabled() == shown) return false;
  (*icon)->SetEnabled(shown);
  return true;
}

void PlayerStatusEntryHandler::ShowCounts(int kills, int deaths) {
  k = kills;
  d = deaths;
  Kills->SetText(std::to_string(k));
  Deaths->SetText(std::to_string(d));
}

void PlayerStatusEntryHandler::AddDeath() {
  ShowCounts(k, d + 1);
  EnableDeadEffect(player_id);
}

void PlayerStatusEntryHandler::AddDamage(float dmg) {
  health = std::max(health - dmg, 0.f);
  healthBarFill->SetFillAmount(health / kFullHealth);
}

void PlayerStatusEntryHandler::ResetHP() {
  health = kFullHealth;
  healthBarFill->SetFillAmount(1);
}

void PlayerStatusEntryHandler::SwitchSideEffect(bool isTerrorist) { effectAnimator->SetBool("isT", isTerrorist); }

void PlayerStatusEntryHandler::EnableDeadEffect(int id) {
  if (id == player_id) effectAnimator->SetBool("dead", true);
}

void PlayerStatusEntryHandler::DisableDeadEffect() { effectAnimator->SetBool("dead", false); }

std::optional<std::vector<Ref<Sprite>>> PlayerStatusEntryHandler::GetArmourFromList(
    const std::vector<std::optional<int>>& ids) {
  std::vector<Ref<Sprite>> sprites;
  for (const std::optional<int>& id : ids) {
    if (!id) return {};
    sprites.push_back(Sprite::Load(Format("Armours/Armour{0}", *id)));
  }
  return sprites;
}

}  // namespace vexa
