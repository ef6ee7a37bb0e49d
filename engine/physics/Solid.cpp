/*
 * Keeps a collider's rigid body in step with its object. Follow() carries changes from the object
 * to the body, and has Rebuild() start it afresh when its freedom or scale changes; Lead() carries
 * a simulated pose back. Both note the object's matrix in `placement_`, by which the next Follow()
 * can tell whether the object has been moved since.
 */
#include "engine/physics/Solid.h"

#include "engine/physics/RigidBody.h"

namespace engine {
namespace {

constexpr float kFriction = 0.8f;
// The share of its speed and of its spin that a body loses in a second. Without the latter limbs roll on for ever.
constexpr float kLinearDamping = 0.05f, kAngularDamping = 0.85f;

/// Animated bones carry scales that differ in their last digits, and a shape is costly to make.
bool IsAlike(Vec3 scale, Vec3 other) { return glm::distance(scale, other) <= 1e-3f * glm::length(scale); }

}  // namespace

Solid::Solid(Collider& collider, btDynamicsWorld& world) : collider_(collider), world_(world) {
  body_.setUserPointer(this);
  body_.setFriction(kFriction);
  body_.setDamping(kLinearDamping, kAngularDamping);
}

Solid::~Solid() {
  if (body_.isInWorld()) world_.removeRigidBody(&body_);
}

bool Solid::IsStoppedBy(const Solid& other) const {
  return !other.collider_.IsTrigger() && (!free_ || obstacles_.Has(other.GetObject().Layer()));
}

void Solid::Follow() {
  const Object& object = GetObject();
  const RigidBody* freeing = FreeingBody();
  if (freeing) obstacles_ = freeing->Obstacles();
  const bool changed = !shape_ || free_ != (freeing != nullptr);
  if (!changed && object.LocalToWorld() == placement_) return;

  placement_ = object.LocalToWorld();
  body_.setCenterOfMassTransform(ToBullet(object.PointToWorld(collider_.center_), object.Rotation()));
  if (changed || !IsAlike(scale_, object.WorldScale())) Rebuild(freeing);
  body_.activate();
  world_.updateSingleAabb(&body_);
}

void Solid::Lead() {
  Object& object = GetObject();
  const btTransform& pose = body_.getCenterOfMassTransform();
  object.SetRotation(FromBullet(pose.getRotation()));
  // From the body's centre back to the object's origin: a centre of (0, 1, 0) at scale 2, with an
  // unturned body at (5, 3, 0), gives (5, 1, 0).
  object.SetPosition(FromBullet(pose * ToBullet(-collider_.center_ * scale_)));
  // Without this the next Follow() would take the move for an outside one and wake the body.
  placement_ = object.LocalToWorld();
}

const RigidBody* Solid::FreeingBody() const {
  const RigidBody* body = GetObject().GetPointer<RigidBody>();
  const bool frees = body && body->IsActiveAndEnabled() && !body->IsKinematic() && body->Mass() > 0;
  // Only the object's first collider is let go; others on it keep following.
  return frees && GetObject().GetPointer<Collider>() == &collider_ ? body : nullptr;
}

void Solid::Rebuild(const RigidBody* freeing) {
  if (body_.isInWorld()) world_.removeRigidBody(&body_);
  if (!shape_ || !IsAlike(scale_, GetObject().WorldScale())) {
    scale_ = GetObject().WorldScale();
    shape_ = collider_.MakeShape(scale_);
    body_.setCollisionShape(shape_.get());
  }

  free_ = freeing != nullptr;
  // A shape that isn't convex gets mass 0, which the library takes for a body that can't move.
  const float mass = free_ && shape_->isConvex() ? freeing->Mass() : 0;
  btVector3 inertia(0, 0, 0);
  if (mass > 0) shape_->calculateLocalInertia(mass, inertia);
  body_.setMassProps(mass, inertia);
  body_.updateInertiaTensor();
  body_.setLinearVelocity({0, 0, 0});
  body_.setAngularVelocity({0, 0, 0});
  // Comes after the mass, by which the library decides whether the body moves and gets gravity.
  world_.addRigidBody(&body_);
}

}  // namespace engine
