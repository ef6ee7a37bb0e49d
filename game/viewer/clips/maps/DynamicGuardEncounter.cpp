/*
 * Plays a match clip with actors borrowed from the map's cast. Prepare must come first: it seeds
 * the random numbers, picks and places the actors and sets out bomb, smoke and fire.
 * StartEncounter then sets everyone walking and works through the clip's actions one by one, each
 * awaited before the next. CleanUp gives the actors back and empties the state, so the same
 * encounter can be prepared again. The two lists of active actors and the viewpoint are what all
 * these steps share.
 */
#include "game/viewer/clips/maps/DynamicGuardEncounter.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/viewer/clips/actors/Actor.h"
#include "game/viewer/clips/actors/FirstPersonUIController.h"
#include "game/viewer/clips/maps/ClipCast.h"
#include "game/viewer/clips/maps/ClipHighlight.h"
#include "game/viewer/clips/maps/SpawnOrder.h"

namespace vexa {

DESCRIBE_COMPONENT(DynamicGuardEncounter, Encounter, _bombC4Template, _smokeFxTemplate, _molotovFxTemplate,
                   _allSpawnLocations, _molotovLocation, _smokeLocation)

namespace {

constexpr float kBeforeKnife = 0.5f, kBeforeFlourish = 0.5f, kFlourish = 0.4f, kEnding = 2;

}  // namespace

// With a highlight in which no override is set, so the demo clip is free to choose everything but
// what the highlight itself randomizes.
void DynamicGuardEncounter::Prepare() { Prepare(GenerateFakeMatchClip(ClipHighlight())); }

void DynamicGuardEncounter::Prepare(const MatchClip& matchClip) {
  LogUtil::Log("Preparing " + GetObject().Name());
  // A restore from the last clip may still be running, and would send off the actors that are
  // borrowed below.
  cast->FinishSetBack();
  _matchClip = matchClip;
  // Saved before the seeding and put back when the clip has ended, so that a clip's fixed seed
  // doesn't make the rest of the program repeat itself.
  _oldRandomState = Random::Shared();
  Random::Shared().Seed(matchClip.seed);

  // Both sides are needed before the spawn order is read, because that looks the actors up in
  // these lists.
  _activeCounterTerrorists = InitializeActors(cast->spawnedActorsCT, matchClip.ct, clips::Team::Counter);
  _activeTerrorists = InitializeActors(cast->spawnedActorsT, matchClip.t, clips::Team::Terrorist);
  // Whoever finds no place leaves the clip. Later searches for him return null, and the actions of
  // a plant or defuse then pass him over.
  for (const Ref<Actor>& unplaced : ParseSpawnOrder().PlaceActorsOnLocations(_allSpawnLocations)) {
    std::erase(_activeCounterTerrorists, unplaced);
    std::erase(_activeTerrorists, unplaced);
  }
  // Comes after the placing, so that a defuser without a place brings no bomb.
  PreplaceBombIfRequired();
  PlaceMolotovAndSmoke();
}

DynamicGuardEncounter::Actors DynamicGuardEncounter::InitializeActors(const Actors& spawned,
                                                                      const std::vector<ActorStartConfig>& configs,
                                                                      clips::Team team) {
  Actors actors;
  for (const ActorStartConfig& config : configs) {
    // The size is read before the new entry is added, so the first config gets actor 0. More
    // configs than the cast has actors on a side would make at() throw.
    const Ref<Actor> actor = actors.emplace_back(spawned.at(actors.size()));
    // The first match wins: should the id turn up again, that actor is initialized as an ordinary
    // one.
    const bool isViewpoint = config.playerId == _matchClip.povId && !_povActor;
    actor->Initialize(config, team, isViewpoint);
    if (!isViewpoint) continue;
    actor->Rig().SetOverlayImages(cast->screen.scope, cast->screen.crosshair);
    _povActor = actor;
  }
  return actors;
}

// Ranks the actors for the places: first those who shoot or die, in the order of the actions, then
// everybody else. In a clip where 7 kills 3, a bomb is planted and 7 kills 4, the order starts
// with 7 and 3, and 4 is marked as coming after the key event.
SpawnOrder DynamicGuardEncounter::ParseSpawnOrder() const {
  SpawnOrder order;
  bool afterKeyEvent = false;
  // The viewpoint is never marked as late, since the clip is seen through his eyes from its start.
  const auto add = [&](const Ref<Actor>& actor) { order.Add(actor, afterKeyEvent && actor != _povActor); };
  for (const ClipAction& action : _matchClip.actions) {
    // Once set it stays set, so all shots behind the first plant or defuse count as late.
    afterKeyEvent |=
        std::holds_alternative<TryPlantBombAction>(action) || std::holds_alternative<TryDiffuseBombAction>(action);
    const auto* shot = std::get_if<ShootingDamageAction>(&action);
    if (!shot) continue;
    add(FindActorById(shot->playerId));
    // A target who is merely hit gets no rank of his own from this shot.
    if (shot->kill) add(FindActorById(shot->targetId));
  }
  // Adds the remaining actors with the flag as the loop left it, so in a clip with a plant or
  // defuse they count as late.
  std::ranges::for_each(_activeCounterTerrorists, add);
  std::ranges::for_each(_activeTerrorists, add);
  return order;
}

void DynamicGuardEncounter::PlaceMolotovAndSmoke() {
  const auto place = [&](GrenadeEffect effect, const Template& original, const Ref<Object>& location) {
    // An effect that the clip lists twice is still placed once, and a map without the location
    // goes without it.
    if (location && std::ranges::count(_matchClip.grenades, effect))
      InstantiateEncounterObject(original, location->Position(), location->Rotation());
  };
  place(GrenadeEffect::Smoke, *_smokeFxTemplate, _smokeLocation);
  place(GrenadeEffect::Molotov, *_molotovFxTemplate, _molotovLocation);
}

Ref<Object> DynamicGuardEncounter::InstantiateEncounterObject(const Template& original, Vec3 position, Quat rotation) {
  // Held below the cast, so it goes with the map, and listed here, so that CleanUp can remove it
  // sooner.
  const Ref<Object> object = _encounterObjects.emplace_back(original.Instantiate(&cast->GetObject()));
  object->SetPosition(position);
  object->SetRotation(rotation);
  return object;
}

void DynamicGuardEncounter::StartEncounter(Completed onEncounterCompleteCallback) {
  StartTask(CoHandleEncounter(std::move(onEncounterCompleteCallback)));
}

Task DynamicGuardEncounter::CoHandleEncounter(Completed callback) {
  for (const Actors* side : {&_activeCounterTerrorists, &_activeTerrorists})
    for (const Ref<Actor>& actor : *side) {
      // The agents are switched on here and not in Prepare, so a prepared clip can wait before
      // anybody sets off.
      actor->Agent().SetEnabled(true);
      actor->Traveler().Traverse();
    }
  co_await ConsumeActions();
  co_await Seconds(kEnding);
  // After the last action, because the actions draw their pauses from the seeded numbers.
  Random::Shared() = _oldRandomState;
  // With a callback, the clean-up is left to whoever gets it. CleanUp stops all tasks, this one
  // included, so nothing may follow it here.
  callback ? callback(this) : CleanUp();
}

Task DynamicGuardEncounter::ConsumeActions() {
  // The index is a member and stays on the running action through all its waits; CleanUp sets it
  // back to 0.
  for (; _matchClipActionIndex < _matchClip.actions.size(); ++_matchClipActionIndex) {
    // A copy, so that the pointers below don't depend on the clip's own list. An action holds one
    // kind, so at most one of the three lines acts.
    const ClipAction action = _matchClip.actions[_matchClipActionIndex];
    if (const auto* shot = std::get_if<ShootingDamageAction>(&action)) co_await ConsumeShootingDamageAction(*shot);
    if (const auto* plant = std::get_if<TryPlantBombAction>(&action)) co_await ConsumePlantBomb(*plant);
    if (const auto* defuse = std::get_if<TryDiffuseBombAction>(&action)) co_await ConsumeDiffuseBombAction(*defuse);
  }
  // A viewpoint who has fallen, or was never found, has no closing scene. Otherwise it takes 0.5 +
  // 0.5 + 0.4 = 1.4 seconds before the ending begins.
  if (!IsStanding(_povActor)) co_return;
  co_await Seconds(kBeforeKnife);
  _povActor->Rig().EquipKnife();
  co_await Seconds(kBeforeFlourish);
  _povActor->Rig().DoKnifeFlourish();
  co_await Seconds(kFlourish);
}

void DynamicGuardEncounter::SetFirstPersonCamerasRenderTexture(const Ref<RenderTexture>& renderTexture) {
  // Has an effect only between Prepare and CleanUp, while there is a viewpoint.
  if (_povActor) _povActor->Rig().SetFirstPersonCamerasRenderTexture(renderTexture);
}

void DynamicGuardEncounter::CleanUp() {
  // First of all, so that no action goes on with actors that are being given back.
  StopAllTasks();
  if (const Ref<Actor> viewpoint = std::exchange(_povActor, nullptr)) {
    // The restore takes seconds, in which nobody should pay for a picture that isn't shown.
    viewpoint->povCamera->SetActive(false);
    // The images are shared, so he lets go of them before another actor becomes the viewpoint.
    viewpoint->Rig().FirstPerson().Overlay().SetImages(nullptr, nullptr);
  }
  // Runs as a task of the cast, so it isn't touched by the stop above and can outlast this
  // encounter's part.
  cast->TriggerSetBack();
  _activeCounterTerrorists.clear();
  _activeTerrorists.clear();
  fallen.clear();
  // The list is emptied before the objects go, so nothing is destroyed twice if CleanUp is called
  // again.
  for (const Ref<Object>& object : std::exchange(_encounterObjects, {})) object->Destroy();
  _isPovActorPerformingKeyEvent = false;
  _matchClip = {};
  _matchClipActionIndex = 0;
}

// Null for an id that neither side of the clip has, and also for one whose actor got no place;
// both cases are logged.
Ref<Actor> DynamicGuardEncounter::FindActorById(int playerId) const {
  const clips::Team team = _matchClip.GetTeam(playerId);
  if (team != clips::Team::None) return FindActorByIdAndTeam(playerId, team);
  Log::Error(Format("No team found for player with id {0}", playerId));
  return nullptr;
}

Ref<Actor> DynamicGuardEncounter::FindActorByIdAndTeam(int playerId, clips::Team team) const {
  for (const Ref<Actor>& actor : team == clips::Team::Counter ? _activeCounterTerrorists : _activeTerrorists)
    if (actor->GetPlayerId() == playerId) return actor;
  Log::Error(Format("Did not find player with id {0} on team {1}", playerId, NameOf(team)));
  return nullptr;
}

bool DynamicGuardEncounter::IsStanding(const Ref<Actor>& actor) const {
  // A fallen actor's object can still be active, so the list of the fallen is asked as well.
  return actor && actor->IsActive() && !std::ranges::count(fallen, actor);
}

// Agent and route are switched together, as one without the other would leave him half in motion.
void DynamicGuardEncounter::SetWalking(Actor& actor, bool walking) {
  actor.Agent().SetEnabled(walking);
  actor.Traveler().SetEnabled(walking);
}

void DynamicGuardEncounter::Validate() {
  // Looked up by path only where nothing has been assigned, so a location chosen by hand is kept.
  if (!_molotovLocation) _molotovLocation = GetObject().Find("Grenade Effects/Molotov");
  if (!_smokeLocation) _smokeLocation = GetObject().Find("Grenade Effects/Smoke");
  const auto& [area, counterTerrorists, terrorists] = _allSpawnLocations;
  if (counterTerrorists.paths.empty())
    Log::Error("_allSpawnLocations.counterTerrorists.paths is null on " + GetObject().Name());
  // The supported numbers follow from the places themselves: one actor for each path before a
  // plant or defuse, and one for each late location after it. Without paths the count is simply 0.
  support.ctCountBeforeKeyEvent = static_cast<int>(counterTerrorists.paths.size());
  support.ctCountAfterKeyEvent = static_cast<int>(counterTerrorists.spawnLocationsAfterKeyEvent.size());
  support.tCountBeforeKeyEvent = static_cast<int>(terrorists.paths.size());
  support.tCountAfterKeyEvent = static_cast<int>(terrorists.spawnLocationsAfterKeyEvent.size());
}

}  // namespace vexa
