#include "game/squad/player/PlayerStage.h"

#include "engine/assets/Template.h"
#include "engine/draw/Screen.h"
#include "engine/motion/Animator.h"
#include "game/skins/SkinCacheManager.h"
#include "game/skins/models/ModelReferenceScript.h"
#include "game/squad/Player.h"
#include "game/squad/SquadStage.h"
#include "game/squad/player/Loadout.h"

namespace vexa {

DESCRIBE_COMPONENT(PlayerStage, Component, characterParent, playerSpawnPoint, defenderSpawnPoint, attackerSpawnPoint,
                   defenderTemplate, attackerTemplate)

namespace {

constexpr int kCharacterLayer = 9;
/// The longest weapon in a soldier's hands fits about this often into it.
constexpr int kWeaponsToScreenHeight = 3;

Ref<Object> Enlist(Template& soldierTemplate, const Ref<Object>& spawnPoint) {
  spawnPoint->DestroyChildren();
  const Ref<Object> soldier = soldierTemplate.Instantiate(spawnPoint);
  soldier->SetLayerWithChildren(kCharacterLayer);
  return soldier;
}

/// A wrapper holds its model as a tile wants it: turned, centred and enlarged. In a hand it lies in the grip, at its
/// real size, and goes on lying there when a pose turns the grip.
void CorrectForTheHand(Object& wrapper, const Ref<Object>& grip) {
  wrapper.SetParent(grip, Keep::World);
  const Ref<Object> model = wrapper.Child(0);
  model->SetLocalScale(1.f / wrapper.LocalScale());
  model->SetRotation(grip->Rotation());
  model->SetPosition(grip->Position());
}

void Hand(Object& soldier, const Skin& skin, const Ref<Material>& material) {
  const Loadout::HandPlacement placement = Loadout::GetHandPlacement(skin.weaponSubtype);
  const Ref<Material> reduced = SkinCacheManager::Reduced(*material, Screen::Height() / kWeaponsToScreenHeight);
  Object& weapon = ModelReferenceScript::Create(skin, reduced)->GetObject();
  weapon.SetParent(soldier.FindBelow("RightHand"));
  weapon.SetLocalScale(placement.scale);
  weapon.SetLocalEuler(placement.rotation);
  weapon.SetLocalPosition(placement.position);
  CorrectForTheHand(weapon, soldier.FindBelow("Grip"));
  weapon.SetLayerWithChildren(ModelReferenceScript::k3dModelLayer);
  weapon.SetActive(true);

  const Ref<Animator> animator = soldier.Get<Animator>();
  animator->SetInteger("weaponTypeIndex", Loadout::GetPoseAnim(skin.category()));
  animator->SetTrigger("weaponTypeChange");
}

}  // namespace

void PlayerStage::Show(const Player& player, std::vector<Skin> skins) {
  characterParent->DestroyChildren();
  SquadStage::KeepArmsClose(
      *SquadStage::Stand(SquadStage::Build(player), characterParent, *playerSpawnPoint, kCharacterLayer));
  const Ref<Object> defender = Enlist(*defenderTemplate, defenderSpawnPoint);
  const Ref<Object> attacker = Enlist(*attackerTemplate, attackerSpawnPoint);

  std::erase_if(skins, [](const Skin& skin) { return skin.category() == "glo"; });
  std::vector<std::int64_t> values;
  for (const Skin& skin : skins) values.push_back(skin.value());
  const auto [highestID, secondID] = Loadout::TwoHighestIDs(values);
  if (skins.size() >= 1) StartTask(Arm(defender, skins[highestID]));
  if (skins.size() >= 2) StartTask(Arm(attacker, skins[secondID]));
}

Task PlayerStage::Arm(Ref<Object> soldier, Skin skin) {
  co_await EndOfFrame();
  // A soldier of an earlier load is gone by the time his weapon comes.
  const auto hand = [soldier, skin](const Ref<Material>& material) {
    if (soldier) Hand(*soldier, skin, material);
  };
  SkinCacheManager::Instance().GetSkinMaterial(SkinCacheManager::Template(), skin, {this, hand});
}

}  // namespace vexa
