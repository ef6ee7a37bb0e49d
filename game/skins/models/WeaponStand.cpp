/*
 * Puts a weapon's model under `modelparent` and switches on the one shadow that its placement
 * names.
 */
#include "game/skins/models/WeaponStand.h"

#include "game/skins/models/ModelReferenceScript.h"
#include "game/skins/models/WeaponPlacement.h"

namespace vexa {

DESCRIBE_COMPONENT(WeaponStand, Component, modelparent, bigShadowMesh, smallShadowMesh, blobShadowMesh)

void WeaponStand::Show(const Ref<ModelReferenceScript>& model, std::string_view weaponSubtype) {
  // Must come before `SetParent`, or the new model would be destroyed with the old children. It
  // also hides the shadow of the weapon before.
  Clear();
  model->GetObject().SetParent(modelparent);
  model->Stand();

  using enum WeaponPlacement::Shadow;
  const WeaponPlacement::Shadow shadow = WeaponPlacement::Of(weaponSubtype).shadow;
  (shadow == Big ? bigShadowMesh : shadow == Small ? smallShadowMesh : blobShadowMesh)->SetActive(true);
}

void WeaponStand::Clear() {
  modelparent->DestroyChildren();
  for (const Ref<Object>& shadow : {bigShadowMesh, smallShadowMesh, blobShadowMesh}) shadow->SetActive(false);
}

}  // namespace vexa
