/*
 * Joins the controls, the picture lists and the materials of a design. Values go from the sliders
 * to the materials through ShowControls, while pictures go there straight from the asset lists.
 * The record and the logo may arrive in either order, and the pictures wait for both. GatherData
 * puts a record together again from the sliders and the current picture indexes.
 */
#include "game/identity/shirt/creator/TShirtDesigner.h"

#include "engine/draw/Renderer.h"
#include "game/character/CharacterUniformController.h"
#include "game/identity/shirt/TShirtAssetManagement.h"
#include "game/identity/shirt/creator/TShirtControls.h"

namespace vexa {

DESCRIBE_COMPONENT(TShirtDesigner, Component, controls, previewMaterial, bakeMaterials)

namespace {

/// What shows until the logo is there and a random shirt can be made.
TShirtDataObject Unfinished() {
  const TShirtPreset plain{.Colors = {.DetailColor = 0, .ShapeColor = 128, .CanvasColor = 255}};
  return plain.ToRecord({.scale = 5, .vertical = 0.5f, .horizontal = 1});
}

}  // namespace

void TShirtDesigner::Construct(std::shared_ptr<TShirtAssetManagement> assetManagement,
                               Ref<TShirtCreatorPresets> presets) {
  assets = std::move(assetManagement);
  presetTable = std::move(presets);
  materials = ShirtMaterials(bakeMaterials, previewMaterial);
  assets->AssetsReady.Add(this, &TShirtDesigner::InitializeAssets);

  controls->Construct();
  controls->onChanged.Add(this, &TShirtDesigner::ShowControls);
  controls->randomBtn->onClick.Add(this, &TShirtDesigner::Randomize);
  controls->saveBtn->onClick.Add(this, &TShirtDesigner::Save);
}

void TShirtDesigner::Dress(const Object& model) const {
  if (const Ref<Object> body = model.FindBelow("body_base"))
    body->Get<Renderer>()->SetMaterial(materials.Preview(), CharacterUniformController::T_SHIRT_MATERIAL_INDEX);
}

void TShirtDesigner::InitializeData(const std::optional<TShirtDataObject>& record) {
  controls->Show(record.value_or(Unfinished()));
  ShowControls();
  StartTask(FinishWhenReady(record));
}

void TShirtDesigner::InitializeAssets(const Ref<Texture>& logo, const Ref<Texture>& ramp) {
  // Set even when there is no logo, or FinishWhenReady would wait for ever and the shirt would get
  // no pictures.
  assetsReady = true;
  if (!logo) return;
  materials.SetLogo(logo, ramp);
  controls->logoImage->SetTexture(logo);
  controls->ShowColors(ramp);
}

Task TShirtDesigner::FinishWhenReady(std::optional<TShirtDataObject> record) {
  // Once this is over the picture lists are loaded too, as TShirtAssetManagement::Initialize loads
  // them before it asks for the logo.
  co_await Until([this] { return assetsReady; });
  if (!record) co_return Randomize();
  materials.SetPictures(*record, *assets);
}

void TShirtDesigner::Randomize() {
  const TShirtPreset& preset = presetTable->PickRandom();
  materials.SetRandomPictures(*assets);
  const int placement = Random::Shared().Range(0, static_cast<int>(kShirtLogoPlacements.size()));
  // Show ignores the record's picture indexes, so the random pictures picked above stay.
  controls->Show(preset.ToRecord(kShirtLogoPlacements.at(placement)));
}

TShirtDataObject TShirtDesigner::GatherData() const {
  TShirtDataObject record = controls->Read();
  // These are the indexes in use, not those of the loaded record: with a list of five, a record's
  // 9 is saved as 0.
  record.DetailIndex = assets->DetailIndex();
  record.ShapeAIndex = assets->ShapeAIndex();
  record.ShapeBIndex = assets->ShapeBIndex();
  return record;
}

void TShirtDesigner::ShowControls() { materials.SetValues(controls->Read()); }

}  // namespace vexa
