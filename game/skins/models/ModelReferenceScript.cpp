/*
 * Builds a weapon model inside a wrapper object and dresses it with a skin. Create loads the
 * model, FitModel centres and sizes it for kFrame, and SetSkinMaterial and SetWear change its
 * look. The fit counts on the wrapper later getting the scale and x that FitToWidth sets. The
 * wrapper starts inactive; Stand places it and turns it on.
 */
#include "game/skins/models/ModelReferenceScript.h"

#include "engine/assets/Assets.h"
#include "engine/core/Text.h"
#include "engine/draw/Material.h"
#include "engine/draw/Model.h"
#include "engine/draw/Texture.h"
#include "game/net/KeyTable.h"
#include "game/skins/Skin.h"
#include "game/skins/models/WeaponPlacement.h"

namespace vexa {

DESCRIBE_COMPONENT(ModelReferenceScript, Component, meshRenderer, bareMaterial, scale, x)

namespace {

constexpr std::string_view kFallbackWeapon = "AK47";
constexpr Vec3 kSideView{0, 90, 0};

std::string ModelPath(std::string_view weaponSubtype) { return "models/weapons/" + ToLower(weaponSubtype); }

/// Around a renderer's mesh, in the space of `frame`.
Bounds BoundsIn(const Object& frame, MeshRenderer& renderer) {
  const Bounds local = renderer.LocalBounds();
  std::array<Vec3, 8> corners;
  // Rotation can move the extremes to other corners, so all eight are converted before a new box
  // is drawn around them.
  for (int corner = 0; corner < std::ssize(corners); ++corner)
    corners[corner] = frame.PointToLocal(renderer.GetObject().PointToWorld(local.Corner(corner)));
  return Bounds::Around(corners);
}

}  // namespace

Ref<ModelReferenceScript> ModelReferenceScript::Create(std::string_view weaponSubtype, const Ref<Object>& parent) {
  // The name is replaced before the placement is looked up, so the fallback model gets its own
  // placement.
  if (!Assets::Locate(ModelPath(weaponSubtype) + ".glb")) weaponSubtype = kFallbackWeapon;
  const WeaponPlacement placement = WeaponPlacement::Of(weaponSubtype);

  // It is measured before it gets its parent, which may be scaled to nothing.
  const Ref<Object> object = Object::Create(std::string(weaponSubtype));
  object->SetActive(false);
  const Ref<ModelReferenceScript> wrapper = object->Add<ModelReferenceScript>();
  // Both values must be set before FitModel, which divides by scale, so scale must not be 0.
  wrapper->scale = placement.scale;
  wrapper->x = placement.x;
  wrapper->FitModel(*Model::Load(ModelPath(weaponSubtype))->Instantiate(object));
  object->SetParent(parent);
  if (parent) object->SetLayerWithChildren(parent->Layer());
  return wrapper;
}

Ref<ModelReferenceScript> ModelReferenceScript::Create(const Skin& skin, const Ref<Material>& material) {
  const Ref<ModelReferenceScript> wrapper = Create(skin.weaponSubtype, nullptr);
  wrapper->SetSkinMaterial(material);
  wrapper->SetWear(skin.wearQualityName());
  return wrapper;
}

void ModelReferenceScript::FitModel(Object& model) {
  meshRenderer = model.GetBelow<MeshRenderer>();
  bareMaterial = meshRenderer->SharedMaterial();
  model.SetLocalEuler(kSideView);

  const Bounds bounds = BoundsIn(GetObject(), *meshRenderer);
  const Vec2 room = kFrame / Vec2(bounds.Size());
  // The tighter direction decides, so the side view fits the frame and keeps its proportions.
  const float fit = std::min(room.x, room.y) / scale;
  model.SetLocalScale(fit);
  // This cancels the offset that FitToWidth adds. With scale 2 and x 3 the model is shifted by
  // -1.5; the wrapper doubles that to -3 and adds 3, so the mesh centre lands on 0.
  model.SetLocalPosition(-bounds.Center() * fit - Vec3(x / scale, 0, 0));
}

float ModelReferenceScript::WearLevelOf(std::string_view wearQuality) {
  constexpr KeyRow<float> kLevels[] = {{"fn", 0}, {"mw", 0.25f}, {"ft", 0.5f}, {"ww", 0.75f}};
  return MeaningOf(kLevels, wearQuality, 1);
}

void ModelReferenceScript::SetSkinMaterial(const Ref<Material>& material) {
  meshRenderer->SetMaterial(material);
  const Ref<Material> own = meshRenderer->OwnMaterial();
  if (!own || !bareMaterial) return;
  // The skin of an unknown weapon has no default pictures.
  for (const char* picture : {"_Diffuse", "_Normals", "_Mask"})
    if (!own->GetTexture(picture)) own->SetTexture(picture, bareMaterial->GetTexture(picture));
  // Unlike the three pictures above, these two values are overwritten even if the skin's material
  // has its own.
  own->SetTexture("_MatcapTexture", bareMaterial->GetTexture("_MatcapTexture"));
  own->SetFloat("_Gloss", bareMaterial->GetFloat("_Gloss"));
}

void ModelReferenceScript::SetWear(std::string_view wearQuality) {
  meshRenderer->OwnMaterial()->SetFloat("_WearLevel", WearLevelOf(wearQuality));
}

void ModelReferenceScript::Stand() {
  FitToWidth(kFrame.x);
  GetObject().SetLayerWithChildren(k3dModelLayer);
  SetActive(true);
}

// Scale and offset change by the same share, so the mesh centre stays on the parent's origin at
// any width.
void ModelReferenceScript::FitToWidth(float width) {
  const float share = width / kFrame.x;
  GetObject().SetLocalEuler(Vec3(0));
  GetObject().SetLocalScale(scale * share);
  GetObject().SetLocalPosition({x * share, 0, 0});
}

}  // namespace vexa
