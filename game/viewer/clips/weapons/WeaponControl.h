#pragma once

#include "game/viewer/clips/weapons/SOWeaponSet.h"
#include "game/viewer/clips/weapons/Weapon.h"

namespace engine {
class Animator;
class RigidBody;
}  // namespace engine

namespace vexa {

/// Makes, fires and drops the weapon of one view of an actor. Turning it off brings a dropped weapon or a laid bomb
/// back into the hand.
class WeaponControl : public Component {
  COMPONENT(WeaponControl)

 public:
  static void SetLayerRecursively(Object& object, int layer) { object.SetLayerWithChildren(layer); }

  /// The weapon that is in hand already stays as it is. So it does, with an error, for one that has no template.
  void EquipWeapon(WeaponId weaponId);
  /// Destroys the weapon in hand.
  void Unequip();
  const Ref<Weapon>& EquippedWeapon() const { return _equippedWeapon; }
  bool Holds(WeaponId weaponId) const { return _equippedWeapon && _equippedWeapon->GetWeaponId() == weaponId; }
  const WeaponTemplates& Templates() const { return weaponTemplates; }

  /// Answers whether a shot was fired.
  bool Fire();
  bool CanFire() const { return _equippedWeapon && _equippedWeapon->CanFire(); }
  void FillMagazine();
  double GetNextFireTime() const { return _equippedWeapon->GetNextFireTime(); }
  float GetTotalBaseDamage() const { return _equippedWeapon->GetTotalBaseDamage(); }

  bool CanUseScope() const { return _equippedWeapon && _equippedWeapon->CanUseScope(); }
  float GetFieldOfViewWhenScoped() const { return _equippedWeapon ? _equippedWeapon->GetFieldOfVieWhenScoped() : 0; }
  bool IsEquippedWeaponSniperRifle() const { return _equippedWeapon && _equippedWeapon->IsSniperRifle(); }
  bool HasEquippedWeaponCrosshair() const { return !IsEquippedWeaponSniperRifle(); }

  void SetEquippedWeaponMaterial(const Ref<Material>& material);
  void SetFirstPersonEnvironmentCamTransform(const Ref<Object>& camera);
  /// Lets it tumble to the ground.
  void DropWeapon();

  // For the weapon in hand.
  /// The camera by which a bomb is laid; none in the view from outside.
  Ref<Camera> Eye() const;
  void ShowShot();
  /// Hands the weapon over to the world around the actor.
  void PutDown();

  bool isTerrorist = false;
  bool isFirstPerson = false;

 private:
  void Disable() override;

  void RunThis();

  Needed<Object> _mainHandWeaponParent, _offHandWeaponParent;
  Optional<Animator> _animator;
  WeaponTemplates weaponTemplates;

  Ref<Weapon> _equippedWeapon;
  Ref<Object> weaponParent;
  Ref<RigidBody> rbTemp;
  int runThisInt = 0;
};

}  // namespace vexa
