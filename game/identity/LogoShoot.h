#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// The place in the scene for the studio that renders team logos, reached through `PageManager::logoShoot`. It is empty
/// so far.
class LogoShoot : public Component {
  COMPONENT(LogoShoot)
};

}  // namespace vexa
