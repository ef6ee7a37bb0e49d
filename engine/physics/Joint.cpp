/*
 * Keeps a joint in the physics world while it is enabled; on waking it records its rotation
 * relative to the connected body, from which the limits count.
 */
#include "engine/physics/Joint.h"

#include "engine/physics/PhysicsWorld.h"

namespace engine {

DESCRIBE_COMPONENT(Joint, Component, connectedBody_, lowLimits_, highLimits_)

void Joint::Wake() { restRotation_ = glm::inverse(connectedBody_->GetObject().Rotation()) * GetObject().Rotation(); }

void Joint::Enable() { PhysicsWorld::Current().Add(*this); }

void Joint::Disable() { PhysicsWorld::Current().Remove(*this); }

}  // namespace engine
