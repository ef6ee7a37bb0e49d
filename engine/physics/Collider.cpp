/*
 * Puts a collider into the physics world while it is enabled, and takes it out afterwards.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/PhysicsWorld.h"

namespace engine {

DESCRIBE_COMPONENT(Collider, Component, center_, isTrigger_)

void Collider::Enable() { PhysicsWorld::Current().Add(*this); }

void Collider::Disable() { PhysicsWorld::Current().Remove(*this); }

}  // namespace engine
