/*
 * Keeps the aim as one rotation in the world, `facing`, and turns it a little each frame towards
 * the target or, without one, towards the actor's own heading. Update moves the pivot to its
 * height, turns `facing`, writes it to the pivot and then sets the eye above it, since each step
 * builds on the one before. While there is a target the agent may not turn the actor.
 */
#include "game/viewer/clips/actors/AimController.h"

#include "engine/core/Clock.h"

namespace vexa {

DESCRIBE_COMPONENT(AimController, Component, cameraTransform, eye, agent, thirdPersonRig, normalAimSpeed, quickAimSpeed,
                   rotationSpeed, eyeHeight, crouchedEyeHeight)

namespace {

/// The pivot lies this far below the eye, and aims as far below the target.
constexpr Vec3 kDrop{0, 1.25f, 0};
/// Metres a second.
constexpr float kCrouchSpeed = 3;

Quat Level(Vec3 forward) { return LookRotation({forward.x, 0, forward.z}); }

}  // namespace

void AimController::AimAt(Ref<Object> newTarget, float speed) {
  // While he aimed, the actor himself kept the heading that he had before. He mustn't swing back to that.
  if (target && !newTarget && facing) {
    GetObject().SetRotation(Level(*facing * Vec3(0, 0, 1)));
    // Turning the actor carries along what hangs below him, so the pivot gets its turn in the
    // world back afterwards.
    cameraTransform->SetRotation(*facing);
  }
  target = std::move(newTarget);
  agent->SetUpdateRotation(!target);
  rotationSpeed = speed;
}

void AimController::StartFresh() {
  target = nullptr;
  firstFrame = true;
  isCrouching = false;
  // Without it TurnTowards begins at the pivot's own rotation, which is set straight below.
  facing.reset();
  cameraTransform->SetLocalPosition(Vec3(0, eyeHeight, 0) - kDrop);
  cameraTransform->SetLocalEuler(Vec3(0));
  eye->SetLocalPosition(kDrop);
}

void AimController::Update() {
  // With the default heights the pivot goes to 1.66 - 1.25 = 0.41 upright and to 1.15 - 1.25 =
  // -0.1 crouched. At 3 metres a second that takes 0.17 seconds.
  const float height = (isCrouching ? crouchedEyeHeight : eyeHeight) - kDrop.y;
  cameraTransform->SetLocalPosition(
      {0, MoveTowards(cameraTransform->LocalPosition().y, height, kCrouchSpeed * Clock::DeltaTime()), 0});
  if (target)
    FollowTarget();
  else
    FollowWalk();
  // `facing` has a value by now, as both branches go through TurnTowards.
  cameraTransform->SetRotation(*facing);
  eye->SetPosition(cameraTransform->Position() + kDrop);
}

void AimController::FollowTarget() {
  const Vec3 forward = target->Position() - kDrop - cameraTransform->Position();
  agent->SetUpdateRotation(false);
  TurnTowards(LookRotation(forward));
  thirdPersonRig->SetRotation(Level(forward));
  // The first target after StartFresh is faced at once, but level. The tilt up or down follows
  // gradually in the next frames.
  if (std::exchange(firstFrame, false)) facing = Level(forward);
}

void AimController::FollowWalk() {
  agent->SetUpdateRotation(true);
  TurnTowards(GetObject().Rotation());
  thirdPersonRig->SetLocalEuler(Vec3(0));
}

void AimController::TurnTowards(Quat look) {
  const Quat from = facing.value_or(cameraTransform->Rotation());
  // A quaternion and its negative are the same rotation. Flipping the sign makes the blend take
  // the shorter way round.
  if (glm::dot(from, look) < 0) look = -look;
  // At speed 6 and 60 frames a second, each frame covers a tenth of the turn that is left. The
  // clamp keeps a long frame from overshooting.
  facing = glm::normalize(glm::lerp(from, look, Clamp01(Clock::DeltaTime() * rotationSpeed)));
}

}  // namespace vexa
