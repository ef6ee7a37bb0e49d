/*
 * Moves the body that others see. Update turns the agent's velocity into a speed and a heading for
 * the animator, and works out how far the hips must turn; LateUpdate then lays that turn and the
 * lean of the aim over the animated pose. Visibility and outline are set apart from this, on the
 * renderers found below the model at the time of the call.
 */
#include "game/viewer/clips/actors/ThirdPersonRigController.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/draw/Renderer.h"
#include "engine/motion/Animator.h"
#include "engine/navigation/NavMeshAgent.h"

namespace vexa {

DESCRIBE_COMPONENT(ThirdPersonRigController, Component, _thirdPersonModel, _animator, head, torso, hips, spine, aim,
                   _thirdPersonWeaponControl, outlineMat)

namespace {

/// The values of the animator's "Heading".
enum Heading { kForwards, kBackwards, kSideways };

constexpr float kSlowestWalk = 0.1f;
// Degrees from his aim. They overlap, so that a walk straight to the side doesn't flicker between two gaits.
constexpr float kBackwardsFrom = 100, kForwardsFrom = 80;
// In degrees a second; a quarter turn of the hips takes a sixth of a second.
constexpr float kHipTurnSpeed = 540;
constexpr float kSteepestLean = 35;

}  // namespace

void ThirdPersonRigController::Start() { _navMeshAgent = GetObject().GetInParents<NavMeshAgent>(); }

void ThirdPersonRigController::Update() {
  // In the model's own frame, so that the course below is measured from where he faces and not
  // from the map's axes.
  const Vec3 velocity = glm::inverse(_thirdPersonModel->Rotation()) * _navMeshAgent->Velocity();
  const float speed = glm::length(velocity);
  // Zero is straight ahead, 90 to his right and 180 or -180 behind him. A body that hardly moves
  // has no reliable course, so it counts as ahead.
  const float course = speed < kSlowestWalk ? 0 : glm::degrees(std::atan2(velocity.x, velocity.z));
  // The limit depends on the present gait: at 90 degrees one who walks forwards goes on forwards
  // (90 is not above 100), and one who walks backwards goes on backwards (90 is above 80).
  goesBackwards = std::abs(course) > (goesBackwards ? kForwardsFrom : kBackwardsFrom);
  // The backward clip already steps towards 180, so the hips turn by just the rest: a course of
  // 170 gives -10, where a forward walk on a course of 30 gives 30.
  hipTurn = MoveTowards(hipTurn, goesBackwards ? DeltaAngle(180, course) : course, kHipTurnSpeed * Clock::DeltaTime());
  _animator->SetFloat("Velocity", speed);
  _animator->SetInteger("Heading", goesBackwards ? kBackwards : kForwards);
}

void ThirdPersonRigController::LateUpdate() {
  // This adds to the frame's pose, and a fallen body gets no new one.
  if (!_animator->IsActiveAndEnabled()) return;
  // Taken before the hips turn, because the spine would turn along with them. Put back below, it
  // leaves the chest on the aim while the legs follow the course.
  const Quat trunk = spine->Rotation();
  // DeltaAngle brings the pitch to its signed form, so 350 becomes -10 before the clamp; a pitch
  // of 60 leans him by 35.
  const float lean = std::clamp(DeltaAngle(0, ToEuler(aim->Rotation()).x), -kSteepestLean, kSteepestLean);
  hips->SetRotation(AngleAxis(hipTurn, {0, 1, 0}) * hips->Rotation());
  spine->SetRotation(AngleAxis(lean, _thirdPersonModel->Right()) * trunk);
}

void ThirdPersonRigController::ShowModel(bool showModel) {
  ShowXRay();
  showModalBool = showModel;
  // Gathered anew each time, since the weapons below the model change.
  renderers = _thirdPersonModel->GetAllBelow<Renderer>();
  for (const Ref<Renderer>& renderer : renderers) renderer->SetEnabled(showModel);
}

void ThirdPersonRigController::SetOutline(const Ref<Material>& material) {
  // Slot 1 holds the outline; a renderer with a single material has no such slot and is passed
  // over.
  for (const Ref<Renderer>& renderer : _thirdPersonModel->GetAllBelow<Renderer>())
    if (renderer->MaterialCount() >= 2) renderer->SetMaterial(material, 1);
}

Task ThirdPersonRigController::HideSomeModels() {
  co_await EndOfFrame();
  if (!IsActiveAndEnabled()) co_return;
  // The list is emptied as it is taken, so a second call does nothing until ShowModel has filled
  // it again. A renderer may have gone during the wait, hence the test.
  for (const Ref<Renderer>& renderer : std::exchange(renderers, {}))
    if (renderer && renderer->IsActive()) renderer->SetEnabled(showModalBool);
}

void ThirdPersonRigController::OnKilled() {
  DisableXRay();
  ShowModel(true);
  Weapons().DropWeapon();
}

void ThirdPersonRigController::SetWalkAnimationSpeed(float speed) {
  _animator->SetFloat("Velocity", speed);
  // Update writes both values again in its next run, so a caller must repeat this for as long as
  // the side steps last.
  _animator->SetInteger("Heading", kSideways);
}

void ThirdPersonRigController::SetMovementType(MovementType movementType) {
  _animator->SetBool("Crouching", movementType == MovementType::Crouch);
}

}  // namespace vexa
