/*
 * Connects the designer to the record on the device and puts its preview on two models. DataReady
 * leads to InitializeData, which shows the record and arranges a save. A tap on the random button
 * changes the shirt and arranges another.
 */
#include "game/identity/shirt/creator/TShirtModelView.h"

#include "engine/motion/Tween.h"
#include "game/identity/shirt/creator/TShirtDataManagement.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(TShirtModelView, TShirtDesigner, randomMBtn, frontModel, backModel, frontPoint, backPoint)

namespace {

constexpr float kSaveDelay = 0.2f;

void Stand(Object& model, const Object& point) {
  model.SetPosition(point.Position());
  model.SetRotation(point.Rotation());
}

}  // namespace

void TShirtModelView::Construct(Ref<TShirtDataManagement> dataManagement,
                                std::shared_ptr<TShirtAssetManagement> assetManagement,
                                Ref<TShirtCreatorPresets> presets) {
  // The base makes the preview material, so Dress has nothing to put on the models until this has
  // run.
  TShirtDesigner::Construct(std::move(assetManagement), std::move(presets));
  data = std::move(dataManagement);
  data->DataReady.Add(this, &TShirtModelView::InitializeData);
  Dress(*frontModel);
  Dress(*backModel);
}

void TShirtModelView::InitializeData(const std::optional<TShirtDataObject>& record) {
  // This only starts the delay. Save reads the sliders and the picture indexes when it ends, by
  // which time the record is shown.
  SaveSoon();
  TShirtDesigner::InitializeData(record);
  // A view without this button also leaves the models where they stand.
  if (!randomMBtn) return;
  const auto randomizeAndSave = [this] {
    Randomize();
    SaveSoon();
  };
  randomMBtn->Setup("Buttons/Randomize", {this, randomizeAndSave});
  PlaceTshirtModels();
}

void TShirtModelView::PlaceTshirtModels() {
  Stand(*frontModel, *frontPoint);
  Stand(*backModel, *backPoint);
}

// A delayed call comes after the frame's tasks: however long the first frame takes, the shirt is finished by then.
void TShirtModelView::SaveSoon() { Tween::Call(this, kSaveDelay, {this, &TShirtModelView::Save}); }

void TShirtModelView::Save() { data->SaveTShirtData(GatherData(), Materials()); }

}  // namespace vexa
