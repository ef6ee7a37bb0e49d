/*
 * Makes a Bullet capsule from the radius and height, scaled by the object's size.
 */
#include "engine/physics/CapsuleCollider.h"

#include "engine/physics/Bullet.h"

namespace engine {

DESCRIBE_COMPONENT(CapsuleCollider, Collider, radius_, height_)

std::shared_ptr<btCollisionShape> CapsuleCollider::MakeShape(Vec3 scale) const {
  const Vec3 stretch = glm::abs(scale);
  const float radius = radius_ * std::max(stretch.x, stretch.z);
  // Bullet's height leaves out the round ends: height 2 with radius 0.5 gives 1, and a height
  // under two radii gives a ball.
  return std::make_shared<btCapsuleShape>(radius, std::max(0.f, height_ * stretch.y - 2 * radius));
}

}  // namespace engine
