#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Flies its object by the keys, up and down by Q and E, and turns it while the right mouse button is held.
/// Shift is fast and control slow.
class FlyCam : public Component {
  COMPONENT(FlyCam)

  void Update() override;

  void Turn();
  float SpeedFactor() const;

  float cameraSensitivity = 90;
  float climbSpeed = 4, normalMoveSpeed = 10;
  float slowMoveFactor = 0.25f, fastMoveFactor = 3;
  float rotationX = 0, rotationY = 0;
};

}  // namespace vexa
