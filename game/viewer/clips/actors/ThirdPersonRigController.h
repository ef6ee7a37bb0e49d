#pragma once

#include "game/viewer/clips/actors/MovementType.h"
#include "game/viewer/clips/weapons/WeaponControl.h"

namespace engine {
class NavMeshAgent;
}

namespace vexa {

/// Where others aim, and what a fall pushes: the body of each is on it or the nearest above.
struct BodyAimTargets {
  Ref<Object> head, torso;
};

/// The soldier as others see him, also through walls.
class ThirdPersonRigController : public Component {
  COMPONENT(ThirdPersonRigController)

 public:
  /// The viewpoint doesn't see his own body.
  void SetPovMode(bool isPovModeActive) { ShowModel(!isPovModeActive); }
  void ShowModel(bool showModel);
  void ShowXRay() { SetOutline(outlineMat); }
  void DisableXRay() { SetOutline(nullptr); }
  /// Applies the last `ShowModel` once more, when the frame has ended.
  Task HideSomeModels();
  /// The body is shown, still outlined, and drops its weapon.
  void OnKilled();

  /// For one frame, and for steps from side to side that his agent knows nothing of.
  void SetWalkAnimationSpeed(float speed);
  void SetMovementType(MovementType movementType);

  void EquipWeapon(WeaponId weaponId) { Weapons().EquipWeapon(weaponId); }
  void FireWeapon() { Weapons().Fire(); }
  double GetNextFireTime() const { return Weapons().GetNextFireTime(); }
  void SetEquippedWeaponSkin(const Ref<Material>& material) { Weapons().SetEquippedWeaponMaterial(material); }

  BodyAimTargets GetBodyAimTargets() const { return {head, torso}; }
  WeaponControl& Weapons() const { return *_thirdPersonWeaponControl; }

  /// Those that the last `ShowModel` found.
  std::vector<Ref<Renderer>> renderers;

 private:
  void Start() override;
  void Update() override;
  void LateUpdate() override;

  void SetOutline(const Ref<Material>& material);

  Needed<Object> _thirdPersonModel;
  Needed<Animator> _animator;
  Needed<Object> head, torso, hips, spine;
  /// His trunk leans with it.
  Needed<Object> aim;
  Needed<WeaponControl> _thirdPersonWeaponControl;
  Needed<Material> outlineMat;

  Ref<NavMeshAgent> _navMeshAgent;
  bool showModalBool = false;
  /// Degrees by which his legs turn from his aim, to step where he goes.
  float hipTurn = 0;
  bool goesBackwards = false;
};

}  // namespace vexa
