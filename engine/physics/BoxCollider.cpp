#include "engine/physics/BoxCollider.h"

#include "engine/physics/Bullet.h"

namespace engine {

DESCRIBE_COMPONENT(BoxCollider, Collider, size_)

std::shared_ptr<btCollisionShape> BoxCollider::MakeShape(Vec3 scale) const {
  const auto box = std::make_shared<btBoxShape>(ToBullet(size_ * glm::abs(scale) / 2.f));
  // With its faces known it lands on all its corners at once. On one alone it would spin through a thin floor.
  box->initializePolyhedralFeatures();
  return box;
}

}  // namespace engine
