#include "engine/physics/RigidBody.h"

#include "engine/physics/PhysicsWorld.h"

namespace engine {

DESCRIBE_COMPONENT(RigidBody, Component, mass_, isKinematic_, obstacles_)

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
  Solid* solid = PhysicsWorld::Current().SolidOn(GetObject());
  if (!solid) return;
  solid->Follow();
  if (!solid->IsFree()) return;
  solid->Body().activate();
  solid->Body().applyCentralImpulse(ToBullet(impulse));
}

}  // namespace engine
