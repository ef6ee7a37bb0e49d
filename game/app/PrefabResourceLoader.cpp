#include "game/app/PrefabResourceLoader.h"

namespace vexa {

Ref<Template> PrefabResourceLoader::Load(PrefabResourceType type) {
  using enum PrefabResourceType;
  switch (type) {
    case SOUND_MANAGER: return Template::Load("Managers/SoundManager");
    case POOL_MANAGER: return Template::Load("Managers/PoolManager");
    case PHOTO_SHOOT: return Template::Load("Managers/PhotoShoot");
    case PLAYER_CARD_3D: return Template::Load("PlayerCard/PlayerCard3D");
    case PLAYER_MODEL: return Template::Load("PlayerModel/PlayerModel");
    case PLAYER_MODEL_BALL: return Template::Load("PlayerModel/Ball_model");
    case CANISTER: return Template::Load("Canister/Canister");
  }
  return nullptr;
}

}  // namespace vexa
