#pragma once

#include "engine/physics/Collider.h"

namespace engine {

/// A cylinder with round ends along its object's y axis: a limb, or somebody standing.
class CapsuleCollider : public Collider {
  COMPONENT(CapsuleCollider)

 private:
  std::shared_ptr<btCollisionShape> MakeShape(Vec3 scale) const override;

  float radius_ = 0.5f;
  /// From tip to tip.
  float height_ = 2;
};

}  // namespace engine
