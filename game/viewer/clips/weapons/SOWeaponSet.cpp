/*
 * Checks that the templates of a weapon set stand in the list for their kind and logs each one
 * that doesn't; the lists themselves stay as they are.
 */
#include "game/viewer/clips/weapons/SOWeaponSet.h"

#include "engine/core/Log.h"
#include "game/viewer/clips/weapons/Weapon.h"

namespace vexa {

DESCRIBE(AvailableWeapons, primary, secondary, knives)

DESCRIBE_COMPONENT(SOWeaponSet, Component, weapons)

void SOWeaponSet::Validate() const {
  // The test comes in as a member pointer, so one loop serves all three lists. An entry without a
  // Weapon on its root makes Weapon::Of throw, which ends the whole check.
  const auto check = [this](const WeaponTemplates& list, bool (Weapon::*belongs)() const, const char* complaint) {
    for (const Ref<Template>& entry : list)
      if (!(Weapon::Of(*entry).*belongs)()) Log::Error("Weapon " + entry->Name() + complaint + GetObject().Name());
  };
  check(weapons.knives, &Weapon::IsKnife, " is not a knife. Is added to knife list in ");
  check(weapons.secondary, &Weapon::IsPistol, " is not a pistol. Is added to pistol list in ");
  check(weapons.primary, &Weapon::IsPrimaryWeapon, " is not a primary weapon. Is added to primary list in ");
}

}  // namespace vexa
