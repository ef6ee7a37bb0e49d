#pragma once

#include "engine/core/Component.h"
#include "game/viewer/clips/actors/MovementType.h"

namespace vexa {

namespace clips {
class Path;
}

/// What routes ask of the actor who walks them.
class RouteWalker : public Component {
  COMPONENT(RouteWalker)

 public:
  virtual void SetPath(Ref<clips::Path> path) = 0;
  virtual void SetMovementType(MovementType movementType) = 0;
  virtual void AimAt(Ref<Object> target, float speed) = 0;
  virtual bool IsThirdPerson() const = 0;
  virtual void ActivateScope() = 0;
};

}  // namespace vexa
