#pragma once

#include "engine/physics/Collider.h"

namespace engine {

/// The triangles of the `MeshRenderer` on its object, which may be disabled, without those of transparent materials.
/// They are solid from both sides, and for scenery only: a body can't have this shape.
class MeshCollider : public Collider {
  COMPONENT(MeshCollider)

 private:
  std::shared_ptr<btCollisionShape> MakeShape(Vec3 scale) const override;
};

}  // namespace engine
