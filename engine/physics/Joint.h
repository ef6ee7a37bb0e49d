#pragma once

#include "engine/physics/RigidBody.h"

namespace engine {

/// Hangs the body on its object on another, like a limb: the two stay joined at this object's origin, turn about its
/// axes within limits, and pass through each other.
class Joint : public Component {
  COMPONENT(Joint)

 private:
  friend class PhysicsWorld;

  void Wake() override;
  void Enable() override;
  void Disable() override;

  Needed<RigidBody> connectedBody_;
  /// Degrees about its own x, y and z, counted from the pose in which it woke. Keep y within ±85: twist belongs there.
  Vec3 lowLimits_{-45}, highLimits_{45};

  /// That pose, as the connected body saw it.
  Quat restRotation_{1, 0, 0, 0};
};

}  // namespace engine
