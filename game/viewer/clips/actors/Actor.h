#pragma once

#include "engine/draw/Camera.h"
#include "engine/physics/Collider.h"
#include "game/viewer/clips/actors/AimController.h"
#include "game/viewer/clips/actors/PlayerIdentity.h"
#include "game/viewer/clips/actors/RigController.h"
#include "game/viewer/clips/routes/PathTraveler.h"

namespace vexa {

/// Metres a second.
struct MovementSpeed {
  float running = 0, walking = 0, crouching = 0, jumping = 0;
};

/// One of the ten soldiers who act out a clip. The encounter borrows him, sets him up and drives him; his own are only
/// the ways in which he behaves in a fight. His object stands at his feet.
class Actor : public RouteWalker {
  COMPONENT(Actor)

 public:
  /// Works while he is off, and draws nothing from the generator. Who has no pistol or knife gets his side's.
  void Initialize(const ActorStartConfig& config, clips::Team team, bool isUsingFirstPersonView);
  int GetPlayerId() const { return _playerIdentity->PlayerId(); }
  clips::Team GetTeam() const { return _playerIdentity->Team(); }
  bool IsThirdPerson() const override { return !Rig().IsPovModeActive(); }
  bool HasBombDefusalKit() const { return hasBombDefusalKit; }

  void SetPath(Ref<clips::Path> path) override;
  void SetMovementType(MovementType movementType) override;
  float GetMovementSpeedForMovementType(MovementType movementType) const;

  /// None releases the aim.
  void AimAt(Ref<Object> target, float speed) override { Aim().AimAt(std::move(target), speed); }
  void AimAt(Ref<Object> target) { Aim().AimAt(std::move(target)); }
  /// Whether the two see each other's head and chest, wherever they look.
  bool CanSee(const Actor& other) const;
  /// The same for who could look through people.
  bool CanSeePastPeople(const Actor& other) const;
  /// So close that no ray can tell whether he sees or aims at the other.
  bool IsTouching(const Actor& other) const;
  /// His capsule and his ragdoll's.
  void SetCollidersEnabled(bool enabled);

  void EquipWeapon(WeaponId weaponId) { Rig().EquipWeapon(weaponId); }
  WeaponId GetEquippedWeaponId() const { return Rig().GetEquippedWeaponId(); }
  /// Answers whether a shot was fired.
  bool FireWeapon() { return Rig().FireWeapon(); }
  double GetNextFireTime() const { return Rig().GetNextFireTime(); }
  void ActivateScope() override { Rig().ActivateScope(); }
  void DeativateScope() { Rig().DeactivateScope(); }
  bool CanUseScope() const { return Rig().CanUseScope(); }

  bool CanPlaceBomb() const { return Traveler().CanBombBePlacedAtCurrentWaypoint(); }
  void PlantBomb() { Rig().PlantBomb(); }
  void DefuseBomb(float difuseTimeInSeconds) { Rig().DefuseBomb(difuseTimeInSeconds); }

  /// From afar he takes the scope if he has one. Else he dodges, charges, walks on or stands, as the generator says,
  /// but never out of the other's sight.
  void OnCombatInitialized(Ref<Actor> otherActor);
  /// He stops where he is.
  void OnCombatCompleted();
  void OnKilled();

  RigController& Rig() const { return *_rigController; }
  AimController& Aim() const { return *_aimController; }
  PathTraveler& Traveler() const { return *_pathTraveler; }
  NavMeshAgent& Agent() const { return *_pathTraveler->agent; }
  Collider& Capsule() const { return *_collider; }

  Needed<Camera> povCamera;

 private:
  void LateUpdate() override;

  Task CoStrafeStrategy(Ref<Actor> otherActor);
  Task CoChargeStrategy(Ref<Actor> otherActor);
  Task CoContinueALittleOnPathStrategy(Ref<Actor> otherActor);
  Task CoAdvance(Ref<Actor> otherActor, float longestWay);
  void StepAside(Vec3 step);
  Vec3 Eye() const { return povCamera->GetObject().Position(); }
  float DistanceTo(Vec3 point) const { return glm::distance(GetObject().Position(), point); }

  Needed<PlayerIdentity> _playerIdentity;
  Needed<RigController> _rigController;
  Needed<PathTraveler> _pathTraveler;
  MovementSpeed _movementSpeed;
  Needed<AimController> _aimController;
  Needed<Collider> _collider;
  /// Turns with his eye.
  Needed<Object> model;

  bool hasBombDefusalKit = false;
  TaskHandle _coCombat;
};

}  // namespace vexa
