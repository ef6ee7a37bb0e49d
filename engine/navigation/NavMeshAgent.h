#pragma once

#include <optional>
#include <vector>

#include "engine/core/Component.h"

namespace engine {

class NavMesh;

/// Walks its object over the ground of the current `NavMeshSurface`, around whatever is in the way. Agents don't avoid
/// each other. While it is off its object may be put anywhere: it goes on from the nearest ground.
class NavMeshAgent : public Component {
  COMPONENT(NavMeshAgent)

 public:
  /// In the world; also taken while it is off, and kept until it is reached. It gets as near as the ground allows.
  void SetDestination(Vec3 destination);
  /// Forgets the destination and stands still.
  void ResetPath();
  bool HasDestination() const { return destination_.has_value(); }

  /// Metres a second.
  float Speed() const { return speed_; }
  void SetSpeed(float speed) { speed_ = speed; }
  /// How it moved in its last update, in the world; zero while it is off.
  Vec3 Velocity() const { return velocity_; }
  /// Whether it turns its object to face where it walks.
  void SetUpdateRotation(bool updateRotation) { updateRotation_ = updateRotation; }

 private:
  void Update() override;
  void Disable() override;

  /// Where `distance` along the way leads, in the ground's coordinates.
  Vec3 Advance(const NavMesh& ground, Vec3 feet, float distance);
  void FaceForward();

  float speed_ = 3.5f;
  /// Metres a second squared.
  float acceleration_ = 12;
  /// Degrees a second.
  float angularSpeed_ = 360;
  /// How far above the ground its object stands.
  float baseOffset_ = 0;
  bool updateRotation_ = true;

  std::optional<Vec3> destination_;
  /// The corners ahead, the next one last; empty until the way has been searched.
  std::vector<Vec3> way_;
  /// Where it left its object, to notice when somebody else has moved it.
  Vec3 lastPosition_;
  float pace_ = 0;
  Vec3 velocity_;
};

}  // namespace engine
