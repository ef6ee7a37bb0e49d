#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Takes a burst of confetti away when it has fallen.
class Confetti : public Component {
  COMPONENT(Confetti)

 private:
  void Enable() override { StartTask(DestroyLater()); }
  Task DestroyLater();
};

}  // namespace vexa
