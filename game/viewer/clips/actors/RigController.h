#pragma once

#include "game/viewer/clips/actors/FirstPersonRigController.h"
#include "game/viewer/clips/actors/RagdollController.h"
#include "game/viewer/clips/actors/ThirdPersonRigController.h"

namespace engine {
class Image;
}

namespace vexa {

/// Passes what an actor does on to his two views, each of which holds its own copy of the weapon.
class RigController : public Component {
  COMPONENT(RigController)

 public:
  void SetPovMode(bool isPovModeActive);
  bool IsPovModeActive() const { return _isPovModeActive; }
  /// Actors are used again and again: this leaves nothing of the last clip.
  void StartFresh();
  void SetFirstPersonCamerasRenderTexture(const Ref<RenderTexture>& renderTexture);
  /// The page's images, for when he is the viewpoint.
  void SetOverlayImages(Ref<Image> scope, Ref<Image> crosshair);

  void SetPrimaryWeapon(WeaponConfig config) { primary = std::move(config); }
  void SetSecondaryWeapon(WeaponConfig config) { secondary = std::move(config); }
  void SetKnifeConfig(WeaponConfig config) { knife = std::move(config); }
  void EquipWeapon(WeaponId weaponId);
  /// With its skin, as soon as that has come and if the weapon is still in hand.
  void EquipWeapon(const WeaponConfig& config);
  /// The secondary one for who has no other.
  void EquipPrimaryWeapon() { EquipWeapon(primary.weaponId == WeaponId::None ? secondary : primary); }
  void EquipKnife() { EquipWeapon(knife); }
  WeaponId GetEquippedWeaponId() const { return _equippedWeaponId; }
  void AssignGloveSkin(int gloveSkinId);
  /// One of the skins that ship with the app, with any wear.
  void AssignRandomWeaponSkin(WeaponId weaponId);

  bool FireWeapon() { return Weapons().Fire(); }
  double GetNextFireTime() const { return Weapons().GetNextFireTime(); }
  void DoKnifeFlourish() { FirstPerson().DoWeaponFlurish(); }
  void PlantBomb() { FirstPerson().DoWeaponFlurish(); }
  void DefuseBomb(float difuseTimeInSeconds) { FirstPerson().DefuseBomb(difuseTimeInSeconds); }

  void ActivateScope();
  void DeactivateScope() { FirstPerson().DeactivateScope(); }
  bool CanUseScope() const { return FirstPerson().CanUseScope(); }

  void SetMovementType(MovementType movementType);
  void SetWalkAnimationSpeed(float speed) { ThirdPerson().SetWalkAnimationSpeed(speed); }
  void SetCollidersEnabled(bool enabled) { Ragdoll().SetCollidersEnabled(enabled); }
  void OnKilled();

  FirstPersonRigController& FirstPerson() const { return *_firstPersonRigController; }
  ThirdPersonRigController& ThirdPerson() const { return *_thirdPersonRigController; }
  RagdollController& Ragdoll() const { return *_ragdollController; }
  /// Of the view in which he is seen.
  WeaponControl& Weapons() const { return _isPovModeActive ? FirstPerson().Weapons() : ThirdPerson().Weapons(); }

 private:
  void SetEquippedWeaponSkin(const Ref<Material>& material);

  Needed<FirstPersonRigController> _firstPersonRigController;
  Needed<ThirdPersonRigController> _thirdPersonRigController;
  Needed<RagdollController> _ragdollController;
  /// They have the `SOWeaponSkins` and the `SOGloveSkinSet`.
  Needed<Template> _weaponSkins, _gloveSkins;

  WeaponConfig primary, secondary, knife;
  bool _isPovModeActive = false;
  WeaponId _equippedWeaponId = WeaponId::None;
};

}  // namespace vexa
