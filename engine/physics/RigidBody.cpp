#include "engine/physics/RigidBody.h"

#include "engine/physics/PhysicsWorld.h"

namespace engine {

DESCRIBE_COMPONENT(RigidBody, Component, mass_, isKinematic_, obstacles_)

namespace {

/// Radians a second. A small thing has so little inertia that it would whirl through the floor.
constexpr float kFastestSpin = SIMD_2_PI;

/// Null for one that follows its object.
btRigidBody* WakeFreeBody(const Object& object) {
  Solid* solid = PhysicsWorld::Current().SolidOn(object);
  if (!solid) return nullptr;
  solid->Follow();
  if (!solid->IsFree()) return nullptr;
  solid->Body().activate();
  return &solid->Body();
}

}  // namespace

void RigidBody::SetKinematic(bool kinematic) {
  isKinematic_ = kinematic;
  // At once, so that a body that is held and let go within one frame has lost its speed too.
  if (Solid* solid = PhysicsWorld::Current().SolidOn(GetObject())) solid->Follow();
}

Vec3 RigidBody::Velocity() const {
  Solid* solid = PhysicsWorld::Current().SolidOn(GetObject());
  return solid ? FromBullet(solid->Body().getLinearVelocity()) : Vec3();
}

void RigidBody::AddImpulse(Vec3 impulse) {
  if (btRigidBody* body = WakeFreeBody(GetObject())) body->applyCentralImpulse(ToBullet(impulse));
}

void RigidBody::AddTorqueImpulse(Vec3 impulse) {
  btRigidBody* body = WakeFreeBody(GetObject());
  if (!body) return;
  body->applyTorqueImpulse(ToBullet(impulse));
  const btVector3 spin = body->getAngularVelocity();
  if (spin.length() > kFastestSpin) body->setAngularVelocity(spin.normalized() * kFastestSpin);
}

}  // namespace engine
