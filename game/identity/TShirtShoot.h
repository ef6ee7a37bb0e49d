#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// The place in the scene for the studio that renders shirts, reached through `PageManager::tShirtShoot`. It is empty
/// so far.
class TShirtShoot : public Component {
  COMPONENT(TShirtShoot)
};

}  // namespace vexa
