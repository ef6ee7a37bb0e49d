#pragma once

#include "engine/core/Callback.h"
#include "game/Engine.h"

namespace engine {
class Image;
}

namespace vexa {

/// All that a clip needs of whoever shows it. It runs without any of it.
struct ClipScreen {
  Ref<Image> scope, crosshair;
  /// Anybody but the viewpoint has fallen.
  Callback<> onDeath;
};

}  // namespace vexa
