/*
 * Lets a tester equip each weapon of the control and set off the animations of the hands. `Start`
 * collects the weapon ids and makes a toggle for each; a toggle keeps its index into `_weaponIds`,
 * by which `Select` equips. Crouching, walking and the flourish go straight to the animator found
 * below this object.
 */
#include "game/viewer/clips/tools/TestFPVAnimation.h"

#include "engine/core/Log.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"

namespace vexa {

DESCRIBE_COMPONENT(TestFPVAnimation, Component, _weaponControl, choices, choiceTemplate, flourishButton, SetCrouching,
                   SetWalking, Flourish)

void TestFPVAnimation::Start() {
  _animator = GetObject().GetBelow<Animator>();
  for (const Ref<Template>& entry : _weaponControl->Templates()) _weaponIds.push_back(Weapon::Of(*entry).GetWeaponId());
  for (int index = 0; index < std::ssize(_weaponIds); ++index) AddChoice(index);
}

void TestFPVAnimation::AddChoice(int index) {
  const std::string name(NameOf(_weaponIds[index]));
  const Ref<Object> choice = choiceTemplate->Instantiate(choices);
  choice->SetName(name);
  for (const Ref<Label>& label : choice->GetAllBelow<Label>(Inactive::Include)) label->SetText(name);
  // Called when a toggle goes off as well, which must not equip its weapon.
  choice->Get<Toggle>()->onValueChanged.Add(this, [this, index](bool isOn) {
    if (isOn) Select(index);
  });
}

void TestFPVAnimation::Select(int index) {
  // Equipped first, because the button below depends on the weapon now in hand.
  _weaponControl->EquipWeapon(_weaponIds[index]);
  const Weapon& weapon = *_weaponControl->EquippedWeapon();
  flourishButton->SetActive(weapon.IsKnife() || weapon.IsBombC4());
}

void TestFPVAnimation::SetCrouching(bool crouching) {
  _animator->SetBool("Crouching", crouching);
  Log::Info("updating Crouch");
}

void TestFPVAnimation::SetWalking(bool walking) {
  Log::Info("updating walking");
  _animator->SetFloat("Velocity", walking ? 1 : 0);
}

void TestFPVAnimation::Flourish() { _animator->SetTrigger("WeaponFlourish"); }

}  // namespace vexa
