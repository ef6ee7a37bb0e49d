#pragma once

#include "engine/physics/CapsuleCollider.h"

namespace engine {

/// A capsule that is moved by hand and doesn't pass through other colliders. It knows no gravity.
class CharacterController : public CapsuleCollider {
  COMPONENT(CharacterController)

 public:
  /// Moves its object by as much of `motion`, in the world, as there is room for, and slides along what it meets.
  void Move(Vec3 motion);
};

}  // namespace engine
