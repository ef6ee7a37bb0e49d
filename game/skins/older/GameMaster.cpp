/*
 * Serves models to the test scene: weapons get their skin through `PhotoShoot`, players are copied
 * from a template.
 */
#include "game/skins/older/GameMaster.h"

#include "game/character/PhotoShoot.h"

namespace vexa {

DESCRIBE_COMPONENT(GameMaster, Component, materials, templates, scene)

Ref<Object> GameMaster::GetWeaponModelWithSkin(Ref<Object> model, std::string_view skinName) {
  return PhotoShoot::GetWeaponModelWithSkin(std::move(model), skinName);
}

Ref<Object> GameMaster::GetPlayerModelFromID(int, int playerModelType) {
  // The type alone decides, the id plays no part. Any type but 0 returns before a copy is made.
  if (playerModelType != 0) return {};
  const Ref<Object> player = templates->playerModel->Instantiate();
  player->SetActive(false);
  return player;
}

}  // namespace vexa
