// How a `DynamicGuardEncounter` plays a plant and a defuse. One that fails goes on beside the shot that ends it.

#include <algorithm>

#include "engine/core/Log.h"
#include "game/viewer/clips/actors/Actor.h"
#include "game/viewer/clips/actors/ClipLayers.h"
#include "game/viewer/clips/actors/FirstPersonUIController.h"
#include "game/viewer/clips/maps/DynamicGuardEncounter.h"

namespace vexa {
namespace {

constexpr float kCrouching = 0.2f, kDrawingBomb = 0.4f, kArming = 3, kLaying = 1;
constexpr float kDefuseWithKit = 5, kDefuseWithoutKit = 10;
// The longest failed plant lasts as long as crouching, drawing and arming together: 0.2 + 0.4 + 3
// = 3.6.
constexpr float kShortestAttempt = 0.1f, kLongestFailedPlant = 3.6f;
// An offset along the map's axes; the random turn of the bomb doesn't affect it.
constexpr Vec3 kBesideBombPlace(0.5f, 0, 0);

/// Where on the floor the bomb belongs; none when his route has no bomb spot.
Ref<Object> BombPlaceOf(const Actor& actor) {
  const Ref<WaypointElement> spot = actor.Traveler().FindFirstWaypointWhereBombCanBePlanted();
  // The place is the spot's first child. A spot without children counts as no spot, which callers
  // see as null.
  return spot && spot->GetObject().ChildCount() > 0 ? spot->GetObject().Child(0) : nullptr;
}

float DefuseTimeOf(const Actor& defuser) { return defuser.HasBombDefusalKit() ? kDefuseWithKit : kDefuseWithoutKit; }

}  // namespace

// Needs the actors of the clip to be chosen already, as it finds the place through the defuser's
// route.
void DynamicGuardEncounter::PreplaceBombIfRequired() {
  const auto found = std::ranges::find_if(_matchClip.actions, [](const ClipAction& action) {
    return std::holds_alternative<TryDiffuseBombAction>(action);
  });
  // A clip without a defuse has no bomb lying about from the start. With several, the first one
  // decides, and one bomb is laid.
  if (found == _matchClip.actions.end()) return;
  const Ref<Actor> defuser = FindActorForBomb(std::get<TryDiffuseBombAction>(*found).playerId, clips::Team::Counter);
  if (!defuser) return;
  const Quat yaw = AngleAxis(Random::Shared().Range(0.f, 360.f), {0, 1, 0});
  InstantiateEncounterObject(*_bombC4Template, BombPlaceOf(*defuser)->Position() + kBesideBombPlace, yaw)
      ->SetLayerWithChildren(ClipLayers::kActors);
}

/// None for one who is missing, or whose route has no bomb spot.
Ref<Actor> DynamicGuardEncounter::FindActorForBomb(int playerId, clips::Team team) const {
  const Ref<Actor> actor = FindActorByIdAndTeam(playerId, team);
  if (!actor) Log::Error("Did not find actor to place bomb");
  // Whoever gets an actor from here may use his bomb place without testing it again.
  return actor && BombPlaceOf(*actor) ? actor : nullptr;
}

// Serves planter and defuser alike. It has no time limit, so it returns only when he has reached
// the spot.
Task DynamicGuardEncounter::CoTraversePathAndLookForBombPlacement(Ref<Actor> actor) {
  SetWalking(*actor, true);
  actor->Traveler().Continue();
  while (!actor->CanPlaceBomb()) co_await NextFrame();
  // He may have gone after an enemy since he was there.
  const Ref<WaypointElement> spot = actor->Traveler().FindFirstWaypointWhereBombCanBePlanted();
  actor->Agent().SetDestination(spot->GetObject().Position());
  while (actor->Agent().HasDestination()) co_await NextFrame();
  // Off again, so that neither the route nor the agent moves him while he works on the bomb.
  SetWalking(*actor, false);
}

Task DynamicGuardEncounter::ConsumePlantBomb(TryPlantBombAction action) {
  const Ref<Actor> planter = FindActorForBomb(action.playerId, clips::Team::Terrorist);
  // Also covers the null of a planter who wasn't found; the action is then passed over and the
  // clip goes on.
  if (!IsStanding(planter)) co_return;
  co_await CoTraversePathAndLookForBombPlacement(planter);
  if (!action.isSuccesful) {
    // Started as a task of its own and not awaited, so that the next action can begin while he is
    // still arming. The bomb is never laid on this path.
    failingKeyEvent = StartTask(CoHandleArmBomb(planter));
    co_await Seconds(Random::Shared().Range(kShortestAttempt, kLongestFailedPlant));
    co_return;
  }
  // Remembered before arming, which puts the bomb in his hands.
  const WeaponId formerWeapon = planter->GetEquippedWeaponId();
  co_await CoHandleArmBomb(planter);
  co_await CoHandlePlaceBomb(planter);
  // With nothing more to do he needs no gun back.
  if (HasMoreActions()) planter->EquipWeapon(formerWeapon);
}

Task DynamicGuardEncounter::CoHandleArmBomb(Ref<Actor> planter) {
  // Stays set through arming and laying; it is cleared once the bomb is laid, by BreakOffKeyEvent
  // or by CleanUp.
  _isPovActorPerformingKeyEvent = true;
  // The bomb is laid where he looks.
  planter->AimAt(BombPlaceOf(*planter), planter->Aim().quickAimSpeed);
  co_await NextFrame();
  planter->SetMovementType(MovementType::Crouch);
  co_await Seconds(kCrouching);
  // In a failed attempt the shot may already have felled him, and a fallen man mustn't draw the
  // bomb.
  if (!IsStanding(planter)) co_return;
  planter->EquipWeapon(WeaponId::Bomb);
  co_await Seconds(kDrawingBomb);
  planter->PlantBomb();
  co_await Seconds(kArming);
}

Task DynamicGuardEncounter::CoHandlePlaceBomb(Ref<Actor> planter) {
  // The bomb is the weapon in hand by now, so firing is what lays it.
  planter->FireWeapon();
  co_await Seconds(kLaying);
  _isPovActorPerformingKeyEvent = false;
  SetWalking(*planter, true);
}

Task DynamicGuardEncounter::ConsumeDiffuseBombAction(TryDiffuseBombAction action) {
  const Ref<Actor> defuser = FindActorForBomb(action.playerId, clips::Team::Counter);
  if (!IsStanding(defuser)) co_return;
  co_await CoTraversePathAndLookForBombPlacement(defuser);
  // A success holds up the following actions for the whole defuse, 5 seconds with a kit and 10
  // without.
  if (action.isSuccesful) co_return co_await CoDefuseBomb(defuser);
  failingKeyEvent = StartTask(CoDefuseBomb(defuser));
  // At most half of the defuse passes before the next action: up to 2.5 seconds with a kit, up to
  // 5 without.
  co_await Seconds(Random::Shared().Range(kShortestAttempt, DefuseTimeOf(*defuser) / 2));
}

Task DynamicGuardEncounter::CoDefuseBomb(Ref<Actor> defuser) {
  _isPovActorPerformingKeyEvent = true;
  defuser->AimAt(BombPlaceOf(*defuser));
  defuser->DefuseBomb(DefuseTimeOf(*defuser));
  // The display runs in a task of its own; this wait takes the same time, which keeps the two
  // together.
  co_await Seconds(DefuseTimeOf(*defuser));
  _isPovActorPerformingKeyEvent = false;
  // He may have fallen while the defuse ran on, and then he must stay where he lies.
  if (IsStanding(defuser)) SetWalking(*defuser, true);
}

/// For a fight that the viewpoint wins, he needs his gun.
void DynamicGuardEncounter::BreakOffKeyEvent() {
  // Takes and clears the flag in one step, so a second call, or one without a plant or defuse
  // under way, changes nothing.
  if (!std::exchange(_isPovActorPerformingKeyEvent, false)) return;
  // Stopped before he changes weapons, or the arming would go on and could put the bomb back in
  // his hands.
  failingKeyEvent.Stop();
  // The defuse display is not part of the stopped task and has to be broken off by itself.
  _povActor->Rig().FirstPerson().Overlay().StartFresh();
  // A defuser, or a planter who was stopped before he drew the bomb, still has his own weapon in
  // hand.
  if (_povActor->GetEquippedWeaponId() == WeaponId::Bomb) _povActor->Rig().EquipPrimaryWeapon();
}

}  // namespace vexa
