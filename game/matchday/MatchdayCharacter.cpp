/*
 * Creates a character with the photo shoot's creator and hangs it under a holder. The spawn
 * point's local values are copied unchanged, so they fit only while both share that parent.
 */
#include "game/matchday/MatchdayCharacter.h"

#include "game/character/CharacterCreator.h"
#include "game/character/PhotoShoot.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

Ref<Object> SpawnMatchdayCharacter(const CharacterAppearanceSettings& settings, const Ref<Object>& holder,
                                   const Object& spawnPoint, int layer) {
  const Ref<Object> character = PageManager::Instance()->photoShoot->characterCreator->CreateCharacter(settings);
  character->SetParent(holder);
  // Follows `SetParent`, since local values count from the parent.
  character->SetLocalPosition(spawnPoint.LocalPosition());
  character->SetLocalRotation(spawnPoint.LocalRotation());
  character->SetLocalScale(spawnPoint.LocalScale());
  character->SetLayerWithChildren(layer);
  return character;
}

}  // namespace vexa
