#pragma once

#include "engine/draw/Sprite.h"
#include "game/Engine.h"

namespace vexa {

/// How the tiers are grouped for the eye. A tier outside 0 to 17 counts as the nearest.
struct LadderLeague {
  /// Bronze, silver and so on, made for 96 high.
  static Ref<Sprite> EmblemOf(int tier);
  /// The rarity, 1 to 5, whose header bears the tier's name.
  static int RarityOf(int tier);
};

}  // namespace vexa
