#pragma once

#include "engine/physics/CharacterController.h"
#include "game/Engine.h"

namespace vexa {

/// Pushes its object about by the keys, along the world's axes.
class KeyboardControl : public Component {
  COMPONENT(KeyboardControl)

  void Update() override;

  Needed<CharacterController> _characterController;
};

}  // namespace vexa
