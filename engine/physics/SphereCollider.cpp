/*
 * Makes a ball's collision shape, ignoring the signs of the scale: radius 0.5 under (1, -3, 2)
 * becomes 1.5.
 */
#include "engine/physics/SphereCollider.h"

#include "engine/physics/Bullet.h"

namespace engine {

DESCRIBE_COMPONENT(SphereCollider, Collider, radius_)

std::shared_ptr<btCollisionShape> SphereCollider::MakeShape(Vec3 scale) const {
  const Vec3 stretch = glm::abs(scale);
  return std::make_shared<btSphereShape>(radius_ * std::max({stretch.x, stretch.y, stretch.z}));
}

}  // namespace engine
