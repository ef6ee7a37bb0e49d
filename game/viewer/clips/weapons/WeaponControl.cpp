/*
 * Keeps the weapon of one view of an actor: it makes the weapon from its template under the proper
 * hand, passes shots on to it, and moves it between the hand and the world. EquipWeapon sets the
 * weapon, its parent and the id for the animator, on which the other methods rely. DropWeapon and
 * PutDown detach the weapon but keep the reference, so that Disable can bring it back. While it
 * fires, the weapon calls back into ShowShot, Eye and PutDown.
 */
#include "game/viewer/clips/weapons/WeaponControl.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/navigation/NavMeshAgent.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/viewer/clips/actors/ClipLayers.h"

namespace vexa {

DESCRIBE_COMPONENT(WeaponControl, Component, isTerrorist, isFirstPerson, _mainHandWeaponParent, _offHandWeaponParent,
                   _animator, weaponTemplates)

namespace {

constexpr float kAnimatorDelay = 0.1f;
constexpr Vec3 kDropTorque{5, 0, 0};
constexpr float kDroppedMass = 3;

}  // namespace

void WeaponControl::EquipWeapon(WeaponId weaponId) {
  if (Holds(weaponId)) return;
  const auto found = std::ranges::find(weaponTemplates, weaponId,
                                       [](const Ref<Template>& entry) { return Weapon::Of(*entry).GetWeaponId(); });
  if (found == weaponTemplates.end()) {
    LogUtil::Log("HUH", runThisInt);
    return Log::Error(Format("Weapon {0} is not in the template list", NameOf(weaponId)));
  }

  Unequip();
  // Kept in a field because RunThis comes later and takes no argument. If another weapon is
  // equipped within the delay, both calls read the newer id.
  runThisInt = static_cast<int>(weaponId);
  weaponParent = Weapon::Of(**found).IsEquippedInMainHand() ? _mainHandWeaponParent : _offHandWeaponParent;
  _equippedWeapon = (*found)->Instantiate<Weapon>(weaponParent);
  // Start and the shots of the weapon ask its holder for side and view, so the link is made right
  // away.
  _equippedWeapon->weaponControl = this;
  SetLayerRecursively(_equippedWeapon->GetObject(), weaponParent->Layer());
  Tween::Call(this, kAnimatorDelay, {this, &WeaponControl::RunThis});

  // The hands wait out of sight until they have been told what they hold.
  if (!isFirstPerson || !_animator) return;
  // A trigger still set from the previous weapon would otherwise act on the new one.
  _animator->ResetTrigger("WeaponFlourish");
  _animator->ResetTrigger("Shot");
  _animator->Play("changing");
}

void WeaponControl::Unequip() {
  if (_equippedWeapon) _equippedWeapon->GetObject().Destroy();
}

void WeaponControl::RunThis() {
  if (!_animator) return;
  _animator->SetInteger("WeaponId", runThisInt);
  _animator->SetBool("LongGun", _equippedWeapon && _equippedWeapon->IsPrimaryWeapon());
}

bool WeaponControl::Fire() {
  if (_equippedWeapon) return _equippedWeapon->Fire();
  Log::Error("Equipped Weapon is null, cannot fire");
  return false;
}

void WeaponControl::FillMagazine() {
  if (_equippedWeapon) _equippedWeapon->FillMagazine();
}

void WeaponControl::SetEquippedWeaponMaterial(const Ref<Material>& material) {
  if (_equippedWeapon) _equippedWeapon->SetMaterial(material);
}

void WeaponControl::SetFirstPersonEnvironmentCamTransform(const Ref<Object>& camera) {
  if (_equippedWeapon) _equippedWeapon->SetEnvironemntCamTransform(camera);
}

void WeaponControl::DropWeapon() {
  // A body in rbTemp means that the weapon has already been dropped, so a second call does
  // nothing.
  if (!_equippedWeapon || rbTemp) return;
  Object& weapon = _equippedWeapon->GetObject();
  // Leaves the rig two levels up and keeps its place in the world, so the fall begins where the
  // hand held it.
  weapon.SetParent(GetObject().Parent()->Parent(), Keep::World);
  // Without an enabled collider the body would have nothing to land on the ground with.
  weapon.Get<Collider>()->SetEnabled(true);
  rbTemp = weapon.Add<RigidBody>();
  rbTemp->SetMass(kDroppedMass);
  rbTemp->SetObstacles(LayerMask::Of({ClipLayers::kScenery}));
  rbTemp->AddTorqueImpulse(kDropTorque);
}

Ref<Camera> WeaponControl::Eye() const {
  const Object& rig = GetObject();
  // LayBomb takes a missing camera as a reason to leave the bomb in the hand, so an incomplete rig
  // answers none instead of failing.
  if (rig.ChildCount() == 0 || rig.Child(0)->ChildCount() == 0) return nullptr;
  return rig.Child(0)->Child(0)->GetBelow<Camera>();
}

void WeaponControl::ShowShot() {
  if (isFirstPerson && _animator) _animator->SetTrigger("Shot");
}

void WeaponControl::PutDown() {
  const Ref<NavMeshAgent> actor = GetObject().GetInParents<NavMeshAgent>();
  Object& weapon = _equippedWeapon->GetObject();
  // Goes beside the actor and not below it, so the bomb stays where it lies when the actor walks
  // on. Without a NavMeshAgent above, it goes beside this object.
  weapon.SetParent((actor ? actor->GetObject() : GetObject()).Parent(), Keep::World);
  SetLayerRecursively(weapon, ClipLayers::kBodies);
  if (isFirstPerson && _animator) _animator->Play("empty");
}

void WeaponControl::Disable() {
  if (!_equippedWeapon) return;
  // With the hand gone there is nowhere to put the weapon back, so it is destroyed.
  if (!weaponParent) return Unequip();
  // Otherwise physics would go on moving the weapon after it is back in the hand.
  if (rbTemp) rbTemp->Destroy();
  Object& weapon = _equippedWeapon->GetObject();
  if (weapon.Parent() != weaponParent) weapon.SetParent(weaponParent);
  weapon.SetLocalPosition(Vec3(0));
  weapon.SetLocalEuler(Vec3(0));
  // Undoes the layer that PutDown gave to a laid bomb.
  SetLayerRecursively(weapon, weaponParent->Layer());
}

}  // namespace vexa
