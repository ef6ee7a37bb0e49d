#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Where an actor looks while he leaves the route's element above it.
class AimTarget : public Component {
  COMPONENT(AimTarget)

 public:
  float aimSpeed = 6;
  bool canUseScopeHere = false;
};

}  // namespace vexa
