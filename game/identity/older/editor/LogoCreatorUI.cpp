/*
 * Hands the view and the data part to the carousels and turns button clicks into saves, resets and
 * random draws. Reset and randomize only raise a record; the carousels answer it by setting the
 * view, and a save reads the view back.
 */
#include "game/identity/older/editor/LogoCreatorUI.h"

#include "engine/ui/Canvas.h"
#include "game/identity/older/editor/LogoDataManagement.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoCreatorUI, Component, randomizeOnly, _preview, _saveBtn, _resetBtn, _randomBtn, _randomMBtn)

void LogoCreatorUI::Construct(Ref<LogoDataManagement> dataManagement,
                              const std::shared_ptr<LogoAssetManagement>& assets, const Ref<LogoView>& view) {
  _logoDataManagement = std::move(dataManagement);
  view->GetObject().SetParent(_preview);
  // Inactive ones count too, because a hidden carousel still has to put its part of a record into
  // the view.
  _carousels = GetObject().GetAllBelow<Carousel>(Inactive::Include);
  for (const Ref<Carousel>& carousel : _carousels) carousel->Construct(view, *_logoDataManagement, assets);
}

void LogoCreatorUI::Initialize() {
  // Each mode touches only its own buttons, since the others may be missing from the template.
  if (randomizeOnly) {
    _randomMBtn->Setup("Buttons/Randomize", {this, &LogoCreatorUI::Randomize});
  } else {
    _saveBtn->onClick.Add(this, &LogoCreatorUI::Save);
    _resetBtn->onClick.Add(this, &LogoCreatorUI::Reset);
    _randomBtn->onClick.Add(this, &LogoCreatorUI::Randomize);
  }
  for (const Ref<Carousel>& carousel : _carousels) carousel->Initialize();
}

void LogoCreatorUI::SetShown(bool shown) {
  for (const Ref<Canvas>& canvas : GetObject().GetAllBelow<Canvas>()) canvas->SetEnabled(shown);
}

void LogoCreatorUI::Save() { _logoDataManagement->SaveLogoData(); }

void LogoCreatorUI::Reset() { _logoDataManagement->ImportNullData(); }

void LogoCreatorUI::Randomize() {
  _logoDataManagement->ImportRandomData();
  // The save reads the view, so the carousels must have taken in the random record by now.
  if (randomizeOnly) Save();
}

}  // namespace vexa
