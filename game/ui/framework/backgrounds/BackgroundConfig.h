#pragma once

#include "game/ui/framework/backgrounds/BackgroundType.h"

namespace engine {
class Sprite;
}

namespace vexa {

/// Which picture each background is.
class BackgroundConfig {
 public:
  /// None for a number that names no background.
  static Ref<Sprite> GetBackgroundSprite(BackgroundType type);
};

}  // namespace vexa
