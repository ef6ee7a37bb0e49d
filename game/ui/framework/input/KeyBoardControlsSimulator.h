#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// A developer's aid, to be put into the scene when wanted: backspace goes back past dialogs and the tutorial.
class KeyBoardControlsSimulator : public Component {
  COMPONENT(KeyBoardControlsSimulator)

  void Update() override;
};

}  // namespace vexa
