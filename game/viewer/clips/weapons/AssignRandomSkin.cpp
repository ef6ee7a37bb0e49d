/*
 * Asks the skin set for a random material by the weapon's id; if it has none to give, the renderer
 * keeps the material it had.
 */
#include "game/viewer/clips/weapons/AssignRandomSkin.h"

#include "game/viewer/clips/weapons/SOWeaponSkins.h"

namespace vexa {

DESCRIBE_COMPONENT(AssignRandomSkin, Component, weapon, skinSets, meshRenderer, AssignRandomMaterial)

void AssignRandomSkin::AssignRandomMaterial() {
  const Ref<Weapon> dressed = weapon ? Ref<Weapon>(weapon) : GetObject().GetBelow<Weapon>();
  if (const Ref<Material> skin = skinSets->Get<SOWeaponSkins>()->CreateRandomInstance(dressed->GetWeaponId()))
    meshRenderer->SetMaterial(skin);
}

}  // namespace vexa
