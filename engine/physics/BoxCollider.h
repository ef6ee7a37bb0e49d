#pragma once

#include "engine/physics/Collider.h"

namespace engine {

/// A box along its object's axes.
class BoxCollider : public Collider {
  COMPONENT(BoxCollider)

 public:
  Vec3 Size() const { return size_; }

 private:
  std::shared_ptr<btCollisionShape> MakeShape(Vec3 scale) const override;

  Vec3 size_{1};
};

}  // namespace engine
