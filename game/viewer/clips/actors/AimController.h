#pragma once

#include <optional>

#include "engine/navigation/NavMeshAgent.h"
#include "game/Engine.h"

namespace vexa {

/// Turns an actor's eye and body to a target, or without one to where he walks.
class AimController : public Component {
  COMPONENT(AimController)

 public:
  /// None releases the aim.
  void AimAt(Ref<Object> newTarget, float speed);
  void AimAt(Ref<Object> newTarget) { AimAt(std::move(newTarget), normalAimSpeed); }
  void QuickAimAt(Ref<Object> newTarget) { AimAt(std::move(newTarget), quickAimSpeed); }
  const Ref<Object>& Target() const { return target; }

  void SetCrouching(bool crouching) { isCrouching = crouching; }
  /// Upright, looking ahead, and ready to snap to his first target.
  void StartFresh();

  float normalAimSpeed = 2, quickAimSpeed = 4;

 private:
  void Update() override;
  void Disable() override { target = nullptr; }

  void FollowTarget();
  void FollowWalk();
  void TurnTowards(Quat look);

  /// The pivot that holds the eye. The camera itself is free for the recoil, which so returns to the aim.
  Needed<Object> cameraTransform;
  /// Stays straight above the pivot however that tilts, so that the crosshair lies on the target.
  Needed<Object> eye;
  Needed<NavMeshAgent> agent;
  Needed<Object> thirdPersonRig;
  float rotationSpeed = 6;
  float eyeHeight = 1.66f, crouchedEyeHeight = 1.15f;

  Ref<Object> target;
  bool firstFrame = true;
  bool isCrouching = false;
  /// The pivot's turn in the world, which the agent's turning of the actor mustn't jerk.
  std::optional<Quat> facing;
};

}  // namespace vexa
