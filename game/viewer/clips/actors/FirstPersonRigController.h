#pragma once

#include "game/viewer/clips/actors/MovementType.h"
#include "game/viewer/clips/weapons/WeaponControl.h"

namespace engine {
class NavMeshAgent;
class RenderTexture;
}  // namespace engine

namespace vexa {

class FirstPersonUIController;

/// What the viewpoint sees: the world through one camera, and his hands and weapon over it through another.
/// Its object is active only on the viewpoint.
class FirstPersonRigController : public Component {
  COMPONENT(FirstPersonRigController)

 public:
  void SetPovMode(bool isPovModeActive);
  /// Leaves nothing of the last clip: no weapon, no open scope, no defuse.
  void StartFresh();
  void SetFirstPersonCamerasRenderTexture(const Ref<RenderTexture>& renderTexture);
  void SetMovementType(MovementType movementType);
  void SetGloveSkin(const Ref<Material>& material);
  void OnKilled();

  /// Another weapon closes the scope.
  void EquipWeapon(WeaponId weaponId);
  void SetEquippedWeaponSkin(const Ref<Material>& material) { Weapons().SetEquippedWeaponMaterial(material); }
  void FireWeapon() { Weapons().Fire(); }
  double GetNextFireTime() const { return Weapons().GetNextFireTime(); }
  bool HasEquippedWeaponWithCrosshair() const { return Weapons().HasEquippedWeaponCrosshair(); }
  /// Twirls the knife, or arms the bomb.
  void DoWeaponFlurish();
  void DefuseBomb(float difuseTimeInSeconds);

  bool CanUseScope() const { return Weapons().CanUseScope(); }
  bool IsScoped() const { return _isScoped; }
  void ActivateScope();
  void DeactivateScope();
  void ToggleScope() { _isScoped ? DeactivateScope() : ActivateScope(); }

  WeaponControl& Weapons() const { return *_firstPersonWeaponControl; }
  FirstPersonUIController& Overlay() const;

 private:
  void Wake() override;
  void Update() override;
  void Disable() override;

  Needed<Camera> _environmentCamera, _gunCamera;
  Needed<Object> _hands;
  Optional<Animator> _animator;
  Needed<FirstPersonUIController> _firstPersonUIController;
  Needed<WeaponControl> _firstPersonWeaponControl;
  Optional<Renderer> _gloveMesh;

  /// Read when the scope opens, since an actor is set up before he wakes.
  float _defaultCameraFieldOfView = 0;
  bool _isScoped = false;
  Ref<NavMeshAgent> _navMeshAgent;
};

}  // namespace vexa
