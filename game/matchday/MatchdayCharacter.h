#pragma once

#include "engine/core/Object.h"
#include "game/Engine.h"

namespace vexa {

struct CharacterAppearanceSettings;

/// Builds a person under `holder`, with the place, turn and scale of `spawnPoint`, which is a child of the holder.
Ref<Object> SpawnMatchdayCharacter(const CharacterAppearanceSettings& settings, const Ref<Object>& holder,
                                   const Object& spawnPoint, int layer);

}  // namespace vexa
