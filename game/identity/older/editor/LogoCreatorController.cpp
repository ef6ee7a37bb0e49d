/*
 * Builds the logo editor from templates below its own object, connects data, view and screen, and
 * then just forwards calls to them. `randomizeOnly` is read once, in `Start`, to choose the
 * screen's template and shrink the view. The other methods use parts that `Start` creates, so they
 * must not be called before it.
 */
#include "game/identity/older/editor/LogoCreatorController.h"

#include "game/identity/older/editor/LogoCreatorUI.h"
#include "game/identity/older/editor/LogoDataManagement.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoCreatorController, Component, randomizeOnly, _logoSettings, _presets, editorTemplate,
                   randomizeOnlyTemplate, viewTemplate, textTemplate)

void LogoCreatorController::Start() {
  const Ref<Object> holder = &GetObject();
  const auto assets = std::make_shared<LogoAssetManagement>();
  _logoDataManagement = Object::Create("LogoDataManagement", holder)->Add<LogoDataManagement>();
  _logoView = viewTemplate->Instantiate<LogoView>(holder);
  const Ref<LogoTextSetup> textSetup = textTemplate->Instantiate<LogoTextSetup>(holder);
  _logoCreatorUI = (randomizeOnly ? randomizeOnlyTemplate : editorTemplate)->Instantiate<LogoCreatorUI>(holder);
  if (randomizeOnly) _logoView->GetObject().SetLocalScale(0.75f);

  // All parts are connected before the assets are initialized: the data part listens for
  // `AssetsReady`, and the carousels for `DataReady`, from their `Construct` on. An event raised
  // earlier would not reach them.
  _logoDataManagement->Construct(_logoSettings, _logoView, _presets, assets);
  _logoView->Construct(textSetup, assets, _logoSettings);
  _logoCreatorUI->Construct(_logoDataManagement, assets, _logoView);
  assets->Initialize(_logoSettings);
  _logoCreatorUI->Initialize();
}

void LogoCreatorController::HideCanvas() { _logoCreatorUI->SetShown(false); }

void LogoCreatorController::ShowCanvas() { _logoCreatorUI->SetShown(true); }

void LogoCreatorController::GetSpriteIlluIndex(int index) { _logoView->ShowEntry(LogoLayer::Illustrations, index); }

void LogoCreatorController::UpdateLogoData() { _logoDataManagement->SaveLogoData(); }

// Read from the view, so it includes changes that haven't been saved.
std::string LogoCreatorController::RetrieveJson() const { return ToJsonText(_logoView->GatherData()); }

void LogoCreatorController::CleanUp() {
  GetObject().Destroy();
  Assets::ReleaseUnused();
}

}  // namespace vexa
