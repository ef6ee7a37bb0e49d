/*
 * Looks up the skins of a weapon and hands out either the listed material itself or a copy with
 * its own wear. The lookups by weapon go through GetSkinMaterialsForWeapon, and the random picks
 * draw from the shared generator, so their order counts in a seeded run.
 */
#include "game/viewer/clips/weapons/SOWeaponSkins.h"

#include "engine/core/Random.h"

namespace vexa {

DESCRIBE(SOWeaponSkins::WeaponSkinSets, weaponType, skins)

DESCRIBE_COMPONENT(SOWeaponSkins, Component, weaponSkinSets)

namespace {

Ref<Material> Worn(const Material& skin, float wearLevel) {
  // The wear goes on a copy because the listed material is shared with everyone who got it from
  // GetRandomMaterial.
  const Ref<Material> copy = skin.Copy();
  copy->SetFloat("_WearLevel", wearLevel);
  return copy;
}

}  // namespace

int SOWeaponSkins::GetRandomIndex(const Materials& materials) {
  return Random::Shared().Range(0, static_cast<int>(materials.size()));
}

Ref<Material> SOWeaponSkins::GetRandomMaterial(const Materials& materials) {
  if (materials.empty()) return nullptr;
  return materials[GetRandomIndex(materials)];
}

SOWeaponSkins::Materials SOWeaponSkins::GetSkinMaterialsForWeapon(WeaponId weaponId) const {
  Materials found;
  for (const WeaponSkinSets& set : weaponSkinSets)
    if (set.weaponType == weaponId) found = set.skins;
  return found;
}

Ref<Material> SOWeaponSkins::GetRandomSkinMaterialForWeapon(WeaponId weaponId) const {
  return GetRandomMaterial(GetSkinMaterialsForWeapon(weaponId));
}

int SOWeaponSkins::GetRandomSkinMaterialIdForWeapon(WeaponId weaponId) const {
  return GetRandomIndex(GetSkinMaterialsForWeapon(weaponId));
}

Ref<Material> SOWeaponSkins::CreateInstance(WeaponId weaponId, int skinId, float wearLevel) const {
  // The list is a temporary that lives to the end of this statement, long enough for Worn to copy
  // the skin. A negative id becomes a huge unsigned index, so at() throws for it too.
  return Worn(*GetSkinMaterialsForWeapon(weaponId).at(skinId), wearLevel);
}

Ref<Material> SOWeaponSkins::CreateRandomInstance(WeaponId weaponId) const {
  const Ref<Material> skin = GetRandomSkinMaterialForWeapon(weaponId);
  // The wear is drawn after the skin, and not at all for a weapon without skins.
  return skin ? Worn(*skin, Random::Shared().Fraction()) : nullptr;
}

}  // namespace vexa
