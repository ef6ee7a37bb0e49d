/*
 * Sets a soldier up for a clip, passes orders on to his rig, aim and traveler, and picks how he
 * behaves in a fight. A fight runs as at most one task, held in _coCombat, so that a new fight,
 * the end of this one or his death can stop it. The tasks move him frame by frame and take back a
 * step that would cost him the sight of his opponent. Initialize clears what the last clip left
 * and therefore comes before all else.
 */
#include "game/viewer/clips/actors/Actor.h"

#include <numbers>

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavMeshSurface.h"
#include "engine/physics/Physics.h"
#include "game/viewer/clips/actors/ClipLayers.h"
#include "game/viewer/clips/actors/Sight.h"

namespace vexa {

DESCRIBE(MovementSpeed, running, walking, crouching, jumping)

DESCRIBE_COMPONENT(Actor, RouteWalker, povCamera, _playerIdentity, _rigController, _pathTraveler, _movementSpeed,
                   _aimController, _collider, model)

namespace {

constexpr float kScopeDistance = 12;
constexpr float kStrafeChance = 0.3f, kChargeChance = 0.6f, kWalkOnChance = 0.9f;
constexpr float kStrafeSpeed = 2;
constexpr float kLongestCharge = 2, kLongestWalkOn = 4, kClosestApproach = 1;
constexpr float kTouching = 0.5f;

// A config without a weapon is replaced whole, so that no skin or wear meant for something else
// lands on the standard weapon.
WeaponConfig OrElse(const WeaponConfig& config, WeaponId standard) {
  return config.weaponId == WeaponId::None ? WeaponConfig{standard, 0, 0, std::nullopt} : config;
}

}  // namespace

void Actor::Initialize(const ActorStartConfig& config, clips::Team team, bool isUsingFirstPersonView) {
  Rig().SetPovMode(isUsingFirstPersonView);
  _playerIdentity->Initialize(config.playerId, team);

  // A task left from the last clip would go on moving him, and an old destination would still draw
  // his agent, so both go before he is set up anew.
  _coCombat.Stop();
  Agent().ResetPath();
  // OnKilled switches the aim off, so one who died in the last clip needs it back.
  Aim().SetEnabled(true);
  Aim().StartFresh();
  Rig().StartFresh();
  SetCollidersEnabled(true);

  const auto& [primary, secondary, knife] = config.weapons;
  Rig().SetPrimaryWeapon(primary);
  Rig().SetSecondaryWeapon(OrElse(secondary, team == clips::Team::Terrorist ? WeaponId::Glock18 : WeaponId::USPS));
  Rig().SetKnifeConfig(OrElse(knife, WeaponId::Bayonet));
  Rig().EquipPrimaryWeapon();
  Rig().AssignGloveSkin(config.gloveSkinId);
  hasBombDefusalKit = config.hasDiffusalKit;
}

void Actor::LateUpdate() {
  const Vec3 forward = povCamera->GetObject().Forward();
  // The height is dropped, so that the body stays upright when he looks up or down. Once the aim
  // is off, as after his death, the model keeps its last turn.
  if (Aim().IsEnabled()) model->SetRotation(LookRotation({forward.x, 0, forward.z}));
}

void Actor::SetPath(Ref<clips::Path> path) {
  Traveler().path = path;
  Traveler().ReadyForNextPath();
  GetObject().SetName(GetObject().Name() + " (on " + path->GetObject().Name() + ")");
}

// Pace, animation and eye height have to agree, so all three are set from the same type here.
void Actor::SetMovementType(MovementType movementType) {
  Agent().SetSpeed(GetMovementSpeedForMovementType(movementType));
  Rig().SetMovementType(movementType);
  Aim().SetCrouching(movementType == MovementType::Crouch);
}

float Actor::GetMovementSpeedForMovementType(MovementType movementType) const {
  switch (movementType) {
    case MovementType::Run: return _movementSpeed.running;
    case MovementType::Walk: return _movementSpeed.walking;
    case MovementType::Jump: return _movementSpeed.jumping;
    case MovementType::Crouch: return _movementSpeed.crouching;
  }
  return 0;
}

bool Actor::IsTouching(const Actor& other) const { return DistanceTo(other.GetObject().Position()) < kTouching; }

bool Actor::CanSeePastPeople(const Actor& other) const { return IsTouching(other) || SeeEachOther(Eye(), other.Eye()); }

bool Actor::CanSee(const Actor& other) const {
  if (IsTouching(other)) return true;
  // A ray doesn't hit the capsule in which it begins: neither his own, nor that of one who stands right against him.
  const std::optional<RayHit> hit =
      Physics::Raycast({Eye(), glm::normalize(other.Eye() - Eye())}, LayerMask::Of({ClipLayers::kActors}));
  // The first capsule on the ray must be the other's own. A third soldier between the two gives a
  // hit as well, but on a different object, and so blocks the view.
  return hit && &hit->collider->GetObject() == &other.GetObject() && SeeEachOther(Eye(), other.Eye());
}

void Actor::SetCollidersEnabled(bool enabled) {
  _collider->SetEnabled(enabled);
  Rig().SetCollidersEnabled(enabled);
}

void Actor::OnKilled() {
  // The weapon that he drops stays below him, and would be carried along.
  OnCombatCompleted();
  // OnCombatCompleted leaves the agent alone when no task was running, so it is switched off here
  // in any case.
  Agent().SetEnabled(false);
  Aim().SetEnabled(false);
  Rig().OnKilled();
}

void Actor::OnCombatInitialized(Ref<Actor> otherActor) {
  _coCombat.Stop();
  // Beyond 12 metres a soldier with a scope stays where he is: no task starts, and _coCombat
  // remains stopped.
  if (DistanceTo(otherActor->GetObject().Position()) > kScopeDistance && CanUseScope()) return ActivateScope();
  Random& random = Random::Shared();
  // Each draw is made on what the ones before it left: 0.3 strafe, 0.7 * 0.6 = 0.42 charge, 0.28 *
  // 0.9 = 0.252 walk on, and the last 0.028 start no task and stand.
  if (random.Fraction() < kStrafeChance)
    _coCombat = StartTask(CoStrafeStrategy(otherActor));
  else if (random.Fraction() < kChargeChance)
    _coCombat = StartTask(CoChargeStrategy(otherActor));
  else if (random.Fraction() <= kWalkOnChance)
    _coCombat = StartTask(CoContinueALittleOnPathStrategy(otherActor));
}

void Actor::OnCombatCompleted() {
  // One who took the scope, stands, or has finished his advance has no running task, and his agent
  // stays as it is.
  if (!_coCombat.IsRunning()) return;
  _coCombat.Stop();
  // Stopping CoAdvance midway skips its last line, so the agent is switched off here instead.
  Agent().SetEnabled(false);
}

Task Actor::CoStrafeStrategy(Ref<Actor> otherActor) {
  // One to four swings a second, in radians for the sine. The sine scales his speed, not his
  // place: at a peak of 2 metres a second, one swing a second spans 2 * 2 / 6.28, about 0.64
  // metres from side to side, and four a second about 0.16.
  const float frequency = Random::Shared().Range(1.f, 4.f) * 2 * std::numbers::pi_v<float>;
  // Read once and flattened, so that the turning of his aim doesn't bend the dodge.
  const Vec3 direction = GetObject().Child(0)->Right() * Vec3(1, 0, 1);
  for (;;) {
    const Vec3 place = GetObject().Position();
    Rig().SetWalkAnimationSpeed(kStrafeSpeed);
    StepAside(direction * kStrafeSpeed * Clock::DeltaTime() *
              static_cast<float>(std::sin(Clock::GameTime() * frequency)));
    // Sight can be judged only from the new place, so the step is taken first and undone if it
    // hides the two from each other.
    if (!CanSeePastPeople(*otherActor)) GetObject().SetPosition(place);
    co_await NextFrame();
  }
}

/// Along the ground where there is one, so that he dodges neither into a wall nor off a ledge.
void Actor::StepAside(Vec3 step) {
  Object& object = GetObject();
  const Vec3 from = object.Position();
  const Ref<NavMeshSurface> surface = NavMeshSurface::Current();
  if (!surface) return object.SetPosition(from + step);
  const Object& place = surface->GetObject();
  const NavMesh& ground = surface->Ground();
  // The ground is kept in the surface's own space, so points are converted on the way in and back
  // on the way out. With no ground near his feet he stays put.
  if (const std::optional<Vec3> feet = ground.Nearest(place.PointToLocal(from)))
    object.SetPosition(place.PointToWorld(ground.Walk(*feet, place.PointToLocal(from + step))));
}

Task Actor::CoChargeStrategy(Ref<Actor> otherActor) {
  // The goal is where the other stands now. It isn't renewed if he moves.
  Agent().SetDestination(otherActor->GetObject().Position());
  co_await CoAdvance(otherActor, kLongestCharge);
}

Task Actor::CoContinueALittleOnPathStrategy(Ref<Actor> otherActor) {
  // If the route doesn't go on by foot, the task ends at once and he stands.
  if (!Traveler().GoesOnByFoot()) co_return;
  Traveler().Continue();
  AimAt(otherActor->Rig().ThirdPerson().GetBodyAimTargets().head);
  co_await CoAdvance(otherActor, kLongestWalkOn);
}

/// His agent takes each step first. One that leads out of the other's sight or upon him is taken back, and was the
/// last.
Task Actor::CoAdvance(Ref<Actor> otherActor, float longestWay) {
  Agent().SetEnabled(true);
  const Vec3 start = GetObject().Position();
  // The limit is the straight distance from the start, so a winding way may be longer than
  // longestWay. `place` is renewed after a step that was kept, and so holds the last good spot to
  // return to.
  for (Vec3 place = start; DistanceTo(start) < longestWay; place = GetObject().Position()) {
    co_await NextFrame();
    if (DistanceTo(otherActor->GetObject().Position()) > kClosestApproach && CanSeePastPeople(*otherActor)) continue;
    GetObject().SetPosition(place);
    break;
  }
  Agent().SetEnabled(false);
}

}  // namespace vexa
