#include "engine/physics/CharacterController.h"

#include "engine/physics/PhysicsWorld.h"

namespace engine {
namespace {

/// Enough for the floor and the two walls of a corner.
constexpr int kMostSlides = 3;
/// Kept between it and what it meets, so that the next move doesn't begin in touch.
constexpr float kGap = 0.01f;

/// Finds the first surface that stands against the motion; one that it only glides along doesn't count.
struct Obstacle : btCollisionWorld::ClosestConvexResultCallback {
  using ClosestConvexResultCallback::ClosestConvexResultCallback;

  btScalar addSingleResult(btCollisionWorld::LocalConvexResult& result, bool normalInWorld) override {
    const btMatrix3x3& basis = result.m_hitCollisionObject->getWorldTransform().getBasis();
    const btVector3 normal = normalInWorld ? result.m_hitNormalLocal : basis * result.m_hitNormalLocal;
    if (normal.dot((m_convexToWorld - m_convexFromWorld).normalized()) > -0.01f) return m_closestHitFraction;
    return ClosestConvexResultCallback::addSingleResult(result, normalInWorld);
  }
};

Obstacle Sweep(Solid& mover, Vec3 motion) {
  const std::vector<Solid*> solids = PhysicsWorld::Current().SolidsOn(LayerMask::All());
  const btTransform from = mover.Body().getWorldTransform();
  const btTransform to(from.getBasis(), from.getOrigin() + ToBullet(motion));
  const auto* capsule = static_cast<const btConvexShape*>(mover.Body().getCollisionShape());
  Obstacle obstacle(from.getOrigin(), to.getOrigin());
  for (Solid* solid : solids) {
    if (solid == &mover || solid->GetCollider().IsTrigger()) continue;
    btRigidBody& body = solid->Body();
    btCollisionWorld::objectQuerySingle(capsule, from, to, &body, body.getCollisionShape(), body.getWorldTransform(),
                                        obstacle, 0);
  }
  return obstacle;
}

}  // namespace

DESCRIBE_COMPONENT(CharacterController, CapsuleCollider)

void CharacterController::Move(Vec3 motion) {
  Solid* solid = PhysicsWorld::Current().SolidOf(*this);
  if (!solid) return;
  Object& object = GetObject();
  for (int slide = 0; slide < kMostSlides && glm::length(motion) > 1e-5f; ++slide) {
    const Obstacle obstacle = Sweep(*solid, motion);
    if (!obstacle.hasHit()) return object.SetPosition(object.Position() + motion);

    const float share = std::max(0.f, obstacle.m_closestHitFraction - kGap / glm::length(motion));
    const Vec3 normal = FromBullet(obstacle.m_hitNormalWorld);
    object.SetPosition(object.Position() + motion * share);
    motion *= 1 - share;
    motion -= normal * glm::dot(motion, normal);
  }
}

}  // namespace engine
