#pragma once

#include "engine/physics/Collider.h"

namespace engine {

/// A ball. It grows with the largest of its object's three scales.
class SphereCollider : public Collider {
  COMPONENT(SphereCollider)

 private:
  std::shared_ptr<btCollisionShape> MakeShape(Vec3 scale) const override;

  float radius_ = 0.5f;
};

}  // namespace engine
