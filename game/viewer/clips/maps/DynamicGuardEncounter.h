#pragma once

#include "engine/core/Random.h"
#include "game/viewer/clips/MatchClip.h"
#include "game/viewer/clips/maps/Encounter.h"
#include "game/viewer/clips/maps/SpawnLocations.h"

namespace vexa {

class Actor;
struct SpawnOrder;

/// The viewpoint walks down a lane, and meets his enemies at their posts one after the other. Nothing in a clip has a
/// time: its actions are played in turn, each for as long as its walk and its fight take. One that can't be played,
/// as between two others or with somebody who is missing or dead, is passed over.
class DynamicGuardEncounter : public Encounter {
  COMPONENT(DynamicGuardEncounter)

 public:
  void Prepare() override;
  /// Seeds the shared generator. Only a clip that runs to its end gives the old state back.
  void Prepare(const MatchClip& matchClip) override;
  void LoadTeam(Ref<ClipCast> mapCast) override { cast = std::move(mapCast); }
  void StartEncounter(Completed onEncounterCompleteCallback) override;
  bool HasActiveFirstPersonActor() const override { return bool(_povActor); }
  void SetFirstPersonCamerasRenderTexture(const Ref<RenderTexture>& renderTexture) override;
  void CleanUp() override;

  /// None, with an error, for a player who isn't in the clip.
  Ref<Actor> FindActorById(int playerId) const;

  /// Fills in the effects' places and the route counts of `support`, and logs what is missing.
  void Validate();

  SpawnLocations _allSpawnLocations;
  Optional<Object> _molotovLocation;
  Optional<Object> _smokeLocation;

 private:
  using Actors = std::vector<Ref<Actor>>;

  Actors InitializeActors(const Actors& spawned, const std::vector<ActorStartConfig>& configs, clips::Team team);
  SpawnOrder ParseSpawnOrder() const;
  void PlaceMolotovAndSmoke();
  Ref<Object> InstantiateEncounterObject(const Template& original, Vec3 position, Quat rotation);
  Task CoHandleEncounter(Completed callback);
  Task ConsumeActions();
  bool HasMoreActions() const { return _matchClipActionIndex + 1 < _matchClip.actions.size(); }
  Ref<Actor> FindActorByIdAndTeam(int playerId, clips::Team team) const;
  bool IsStanding(const Ref<Actor>& actor) const;
  static void SetWalking(Actor& actor, bool walking);

  // In ShootOut.cpp.
  Task ConsumeShootingDamageAction(ShootingDamageAction dmgAction);
  Task CoTraversePathAndLookForNextEnemy(Ref<Actor> enemy);
  Task CoEngageEnemy(ShootingDamageAction dmgAction, Ref<Actor> enemy);
  Task CoTurnOnEachOther(Ref<Actor> enemy);
  Task CoExchangeFire(Ref<Actor> winner, Ref<Actor> defeated, int damage);
  Task CoDie(Ref<Actor> defeated, Ref<Actor> winner, bool headshot);
  Task CoDeathCamera(Ref<Object> camera, Ref<Object> torso);

  // In BombActions.cpp.
  void PreplaceBombIfRequired();
  Ref<Actor> FindActorForBomb(int playerId, clips::Team team) const;
  Task CoTraversePathAndLookForBombPlacement(Ref<Actor> actor);
  Task ConsumePlantBomb(TryPlantBombAction action);
  Task CoHandleArmBomb(Ref<Actor> planter);
  Task CoHandlePlaceBomb(Ref<Actor> planter);
  Task ConsumeDiffuseBombAction(TryDiffuseBombAction action);
  Task CoDefuseBomb(Ref<Actor> defuser);
  void BreakOffKeyEvent();

  Needed<Template> _bombC4Template, _smokeFxTemplate, _molotovFxTemplate;

  Ref<ClipCast> cast;
  MatchClip _matchClip;
  std::size_t _matchClipActionIndex = 0;
  Actors _activeCounterTerrorists, _activeTerrorists, fallen;
  Ref<Actor> _povActor;
  std::vector<Ref<Object>> _encounterObjects;
  /// A plant or a defuse is under way, by whomever.
  bool _isPovActorPerformingKeyEvent = false;
  /// One that fails.
  TaskHandle failingKeyEvent;
  Random _oldRandomState{0};
};

}  // namespace vexa
