/*
 * Fills the dialog for one skin: it copies the weapon's model under the holder, paints and sizes
 * it, and writes the two texts.
 */
#include "game/skins/older/Skin3DViewer.h"

#include "engine/assets/Template.h"
#include "engine/ui/Label.h"
#include "game/character/PhotoShoot.h"
#include "game/skins/Skin.h"
#include "game/skins/models/ModelReferenceScript.h"
#include "game/skins/viewer/MouseDragRotate.h"

namespace vexa {

DESCRIBE_COMPONENT(Skin3DViewer, Modal, meshConfig, modelHolder, textParent, CloseClickEvent)

constexpr float kModelScale = 125;

void Skin3DViewer::Init(const Skin& skin) {
  const Ref<Object> model = meshConfig.GetMesh(skin.weaponSubtype)->Instantiate(&modelHolder->GetObject());
  // The result is not needed, since the steps below go on with `model` itself.
  PhotoShoot::GetWeaponModelWithSkin(model, skin.name());
  model->SetLocalScale(kModelScale);
  model->SetLayerWithChildren(ModelReferenceScript::k3dModelLayer);
  // The drag component gets the model as its target, so this has to be set anew for each model.
  modelHolder->target = model;

  textParent->Child(0)->Get<Label>()->SetText(skin.name());
  textParent->Child(1)->Get<Label>()->SetText(skin.weaponSubtype);
}

}  // namespace vexa
