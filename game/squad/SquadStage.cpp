#include "game/squad/SquadStage.h"

#include "engine/motion/Animator.h"
#include "game/character/CharacterCreator.h"
#include "game/character/CharacterLocation.h"
#include "game/character/PhotoShoot.h"
#include "game/squad/PlayerBase.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

Ref<Object> SquadStage::Build(const PlayerBase& player) {
  if (player.GetDataTransferObject().HasAppearance()) return Build(*player.appearance);
  return PageManager::Instance()->photoShoot->characterCreator->CreateCharacter();
}

Ref<Object> SquadStage::Build(const CharacterAppearanceSettings& looks) {
  return PageManager::Instance()->photoShoot->characterCreator->CreateCharacter(looks);
}

Ref<Object> SquadStage::Stand(Ref<Object> character, const Ref<Object>& parent, const Object& spawnPoint, int layer) {
  character->SetParent(parent);
  character->SetPosition(spawnPoint.Position());
  character->SetRotation(spawnPoint.Rotation());
  character->SetLocalScale(spawnPoint.LocalScale());
  character->SetLayerWithChildren(layer);
  if (const auto location = spawnPoint.Get<CharacterLocation>()) location->Place(character);
  return character;
}

void SquadStage::KeepArmsClose(Object& character) {
  constexpr int kAtEase = 0, kHandOnHip = 1;
  const Ref<Animator> animator = character.Get<Animator>();
  if (animator->GetInteger("IdleId") == kHandOnHip) animator->SetInteger("IdleId", kAtEase);
}

}  // namespace vexa
