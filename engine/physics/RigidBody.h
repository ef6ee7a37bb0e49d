#pragma once

#include "engine/core/Component.h"
#include "engine/draw/LayerMask.h"

namespace engine {

/// Lets its object fall, tumble and come to rest, in the shape of the first collider on it. Units are metres, seconds
/// and kilograms. Without an enabled collider it stays where it is.
class RigidBody : public Component {
  COMPONENT(RigidBody)

 public:
  /// A kinematic body follows its object instead, and forgets its speed.
  bool IsKinematic() const { return isKinematic_; }
  void SetKinematic(bool kinematic);

  float Mass() const { return mass_; }
  /// Counts from the next time that it is let go.
  void SetMass(float mass) { mass_ = mass; }
  /// The layers that stop it; it falls through all others.
  LayerMask Obstacles() const { return obstacles_; }
  void SetObstacles(LayerMask obstacles) { obstacles_ = obstacles; }

  /// Of its centre.
  Vec3 Velocity() const;
  /// Changes its velocity by `impulse / mass`, at once. A kinematic body takes none.
  void AddImpulse(Vec3 impulse);
  /// The same for its spin, about the world's axes. No blow spins it by more than a turn a second.
  void AddTorqueImpulse(Vec3 impulse);

 private:
  float mass_ = 1;
  bool isKinematic_ = false;
  LayerMask obstacles_ = LayerMask::All();
};

}  // namespace engine
