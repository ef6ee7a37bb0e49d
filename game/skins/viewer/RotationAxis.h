#pragma once

#include "game/Engine.h"

namespace vexa {

/// How a weapon's model is turned, in degrees.
struct RotationAxis {
  float rotationX = 0, rotationY = 0, rotationZ = 0;
};
DESCRIBE(RotationAxis, rotationX, rotationY, rotationZ)

}  // namespace vexa
