#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Turns its object about its own up axis.
class RotateOverTime : public Component {
  COMPONENT(RotateOverTime)

 public:
  /// Degrees a second.
  float rotationSpeed = 20;

 private:
  void Update() override;
};

}  // namespace vexa
