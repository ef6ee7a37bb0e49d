#include "game/squad/SquadStage.h"

#include "game/character/CharacterCreator.h"
#include "game/character/CharacterLocation.h"
#include "game/character/PhotoShoot.h"
#include "game/squad/PlayerBase.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

Ref<Object> SquadStage::Build(const PlayerBase& player) {
  CharacterCreator& creator = *PageManager::Instance()->photoShoot->characterCreator;
  return player.GetDataTransferObject().HasAppearance() ? creator.CreateCharacter(*player.appearance)
                                                        : creator.CreateCharacter();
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

}  // namespace vexa
