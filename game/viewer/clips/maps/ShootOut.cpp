// How a `DynamicGuardEncounter` plays a shot: the approach, the exchange of fire, and the fall.

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/ui/Image.h"
#include "game/viewer/clips/actors/Actor.h"
#include "game/viewer/clips/actors/ClipLayers.h"
#include "game/viewer/clips/maps/ClipCast.h"
#include "game/viewer/clips/maps/DynamicGuardEncounter.h"

namespace vexa {
namespace {

constexpr Vec3 kUp(0, 1, 0);
constexpr float kTurnSeconds = 0.125f, kLongestExchange = 2.25f, kHitChance = 0.66f;
constexpr float kScopeAfterShot = 0.8f;
constexpr float kRagdollLift = 0.2f;
constexpr float kHeadshotPush = 37.5f, kHeadshotTorsoPush = 20, kViewpointPush = 40, kEnemyPush = 10;
constexpr float kDeathCameraSeconds = 1.5f, kDeathCameraJump = 1, kDeathCameraRise = 2, kBelowCeiling = 0.3f;

BodyAimTargets BodyOf(const Actor& actor) { return actor.Rig().ThirdPerson().GetBodyAimTargets(); }

void Engage(Actor& attacker, const Actor& theOneBeingAttacked) {
  attacker.Aim().QuickAimAt(BodyOf(theOneBeingAttacked).head);
}

void StandStill(Actor& winner, Actor& defeated) {
  defeated.OnCombatCompleted();
  winner.OnCombatCompleted();
}

bool HasWalkedAllOfHisRoute(const Actor& actor) {
  const Ref<WaypointElement> reached = actor.Traveler().GetLastWaypointElement();
  return reached && reached->GetObject().SiblingIndex() + 1 == reached->GetObject().Parent()->ChildCount() &&
         !actor.Agent().HasDestination();
}

void GoAfter(Actor& hunter, const Actor& prey) {
  hunter.SetMovementType(MovementType::Run);
  hunter.Agent().SetDestination(prey.GetObject().Position());
  hunter.AimAt(BodyOf(prey).head);
}

/// Only the viewpoint has to aim: nobody can tell with the others.
bool IsActorAimingAtOtherActor(const Actor& actor, const Actor& other) {
  if (actor.IsThirdPerson() || actor.IsTouching(other)) return true;
  const Object& eye = actor.povCamera->GetObject();
  const std::vector<RayHit> hits =
      Physics::RaycastAll({eye.Position(), eye.Forward()}, LayerMask::Of({ClipLayers::kActors}));
  return std::ranges::any_of(hits, [&](const RayHit& hit) { return &hit.collider->GetObject() == &other.GetObject(); });
}

/// Whether he shot, if he has the other in his sights.
bool Shoot(Actor& actor, const Actor& other, bool pastPeople = false) {
  if (!actor.Rig().Weapons().CanFire()) return false;
  const bool isFree = pastPeople ? actor.CanSeePastPeople(other) : actor.CanSee(other);
  return isFree && IsActorAimingAtOtherActor(actor, other) && actor.FireWeapon();
}

bool Hits() { return Random::Shared().Fraction() < kHitChance; }

void Push(const Actor& defeated, const Actor& winner, bool headshot) {
  const Vec3 direction =
      glm::normalize(defeated.GetObject().Child(0)->Position() - kUp - winner.GetObject().Child(0)->Position());
  const auto [head, torso] = BodyOf(defeated);
  RigidBody& trunk = *torso->GetInParents<RigidBody>();
  if (!headshot) return trunk.AddImpulse(direction * (defeated.IsThirdPerson() ? kEnemyPush : kViewpointPush));
  head->GetInParents<RigidBody>()->AddImpulse(direction * kHeadshotPush);
  trunk.AddImpulse((direction + kUp) * kHeadshotTorsoPush);
}

/// The way from `from` to `to`, as far as no roof or wall is in it.
Vec3 ShortOfScenery(Vec3 from, Vec3 to) {
  const Vec3 direction = glm::normalize(to - from);
  const std::optional<RayHit> hit = Physics::Raycast({from, direction}, LayerMask::Of({ClipLayers::kScenery}));
  if (!hit) return to;
  const float room = std::max(glm::distance(from, hit->point) - kBelowCeiling, 0.f);
  return from + direction * std::min(room, glm::distance(from, to));
}

}  // namespace

Task DynamicGuardEncounter::ConsumeShootingDamageAction(ShootingDamageAction dmgAction) {
  const bool isOwnShot = dmgAction.playerId == _matchClip.povId;
  const bool isAtViewpoint = dmgAction.targetId == _matchClip.povId;
  if (isOwnShot == isAtViewpoint) co_return;
  const Ref<Actor> enemy = FindActorById(isOwnShot ? dmgAction.targetId : dmgAction.playerId);
  if (!IsStanding(enemy) || !IsStanding(_povActor)) co_return;
  co_await CoTraversePathAndLookForNextEnemy(enemy);
  co_await CoEngageEnemy(dmgAction, enemy);
}

Task DynamicGuardEncounter::CoTraversePathAndLookForNextEnemy(Ref<Actor> enemy) {
  if (_povActor->Rig().FirstPerson().IsScoped()) {
    // He sees whom he shot from afar fall. Else he would walk all the rest of his lane with the scope at his eye.
    co_await Seconds(kScopeAfterShot);
    _povActor->DeativateScope();
  }
  Ref<Actor> walker;
  do {
    // Who is busy with the bomb stays there, and is found.
    const bool isFound = _isPovActorPerformingKeyEvent;
    const Ref<Actor> seeker = isFound ? enemy : _povActor, sought = isFound ? _povActor : enemy;
    if (std::exchange(walker, seeker) != seeker) {
      SetWalking(*walker, true);
      // Up to his next waypoint he keeps his eyes on whom he fought, and sees him fall.
      const Ref<Object> watched = walker->Aim().Target();
      walker->Traveler().Continue();
      if (watched) walker->AimAt(watched);
    }
    co_await NextFrame();
    // A mate may stand in the way for good, or a fight may have carried either of them out of sight.
    if (HasWalkedAllOfHisRoute(*walker)) GoAfter(*walker, *sought);
    // On the way only a jump takes the agent from him. He would carry on through a fight that began in mid-air.
  } while (!walker->Agent().IsEnabled() || !_povActor->CanSee(*enemy));
  co_await EndOfFrame();
}

Task DynamicGuardEncounter::CoEngageEnemy(ShootingDamageAction dmgAction, Ref<Actor> enemy) {
  const bool enemyLoses = dmgAction.targetId == enemy->GetPlayerId();
  const Ref<Actor> winner = enemyLoses ? _povActor : enemy, defeated = enemyLoses ? enemy : _povActor;
  if (enemyLoses) BreakOffKeyEvent();
  co_await CoTurnOnEachOther(enemy);
  for (const Ref<Actor>& fighter : {winner, defeated}) fighter->Rig().Weapons().FillMagazine();
  if (defeated == enemy || !_isPovActorPerformingKeyEvent) defeated->OnCombatInitialized(winner);
  winner->OnCombatInitialized(defeated);
  // A kill takes a shot, however little life is left.
  co_await CoExchangeFire(winner, defeated, std::max(dmgAction.damage, dmgAction.kill ? 1 : 0));
  StandStill(*winner, *defeated);

  if (dmgAction.kill) co_await CoDie(defeated, winner, dmgAction.headshot);
  co_await NextFrame();
}

Task DynamicGuardEncounter::CoTurnOnEachOther(Ref<Actor> enemy) {
  SetWalking(*_povActor, false);
  SetWalking(*enemy, false);
  if (!_isPovActorPerformingKeyEvent) Engage(*_povActor, *enemy);
  Engage(*enemy, *_povActor);
  co_await Seconds(kTurnSeconds);
}

Task DynamicGuardEncounter::CoExchangeFire(Ref<Actor> winner, Ref<Actor> defeated, int damage) {
  const double end = Clock::GameTime() + kLongestExchange;
  for (float damageLeft = static_cast<float>(damage); damageLeft > 0;) {
    if (!winner->CanSeePastPeople(*defeated)) {
      const Ref<Actor> enemy = winner == _povActor ? defeated : winner;
      StandStill(*winner, *defeated);
      co_await CoTraversePathAndLookForNextEnemy(enemy);
      co_await CoTurnOnEachOther(enemy);
    }
    // The last shot decides, and nobody but walls can stop it. A mate might stand in the way for good, and on a slow
    // device the viewpoint's aim might never catch up with one who dodges.
    const bool isLast = Clock::GameTime() > end;
    if (isLast) StandStill(*winner, *defeated);
    if (Shoot(*winner, *defeated, isLast) && (isLast || Hits()))
      damageLeft -= isLast ? damageLeft : winner->Rig().Weapons().GetTotalBaseDamage();
    // Firing the bomb would lay it, and a plant that is shot down has failed.
    if (defeated->GetEquippedWeaponId() != WeaponId::Bomb && Shoot(*defeated, *winner)) Hits();
    if (damageLeft > 0) co_await NextFrame();
  }
}

Task DynamicGuardEncounter::CoDie(Ref<Actor> defeated, Ref<Actor> winner, bool headshot) {
  Object& camera = defeated->povCamera->GetObject();
  cast->Detach(camera);
  fallen.push_back(defeated);
  defeated->Capsule().SetEnabled(false);
  defeated->OnKilled();

  RagdollController& ragdoll = defeated->Rig().Ragdoll();
  Object& body = ragdoll.GetObject();
  const Ref<Object> formerParent = body.Parent();
  cast->Detach(body);
  formerParent->SetActive(false);
  body.SetLocalPosition(body.LocalPosition() + kUp * kRagdollLift);
  ragdoll.SetRagdollEnabled(true);
  Push(*defeated, *winner, headshot);
  winner->AimAt(winner == _povActor ? BodyOf(*defeated).torso : nullptr);
  if (defeated != _povActor) co_return cast->screen.onDeath();

  defeated->Rig().DeactivateScope();
  if (cast->screen.crosshair) cast->screen.crosshair->SetEnabled(false);
  co_await CoDeathCamera(&camera, BodyOf(*defeated).torso);
}

Task DynamicGuardEncounter::CoDeathCamera(Ref<Object> camera, Ref<Object> torso) {
  const Vec3 eye = camera->Position();
  const Vec3 target = ShortOfScenery(eye, camera->PointToWorld(kUp * kDeathCameraRise));
  camera->SetPosition(ShortOfScenery(eye, eye + kUp * kDeathCameraJump));
  Vec3 velocity(0);
  for (const double end = Clock::GameTime() + kDeathCameraSeconds; Clock::GameTime() < end;) {
    Vec3 place = camera->Position();
    for (int axis = 0; axis < 3; ++axis)
      place[axis] = SmoothDamp(place[axis], target[axis], velocity[axis], kDeathCameraSeconds, Clock::DeltaTime());
    camera->SetPosition(place);
    // He looks almost straight down, where the world's up would spin the picture.
    const Quat look = LookRotation(torso->Position() - place, camera->Up() + camera->Forward());
    camera->SetRotation(glm::slerp(camera->Rotation(), look, static_cast<float>(Clock::GameTime() / end)));
    co_await NextFrame();
  }
}

}  // namespace vexa
