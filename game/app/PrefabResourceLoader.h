#pragma once

#include "engine/assets/Template.h"
#include "game/Engine.h"

namespace vexa {

ENUM(PrefabResourceType, SOUND_MANAGER, POOL_MANAGER, PHOTO_SHOOT, PLAYER_CARD_3D, PLAYER_MODEL, PLAYER_MODEL_BALL,
     CANISTER);

/// The few templates that are asked for by kind.
class PrefabResourceLoader {
 public:
  /// None for an unknown kind, and for one whose template the app doesn't ship.
  static Ref<Template> Load(PrefabResourceType type);
};

}  // namespace vexa
