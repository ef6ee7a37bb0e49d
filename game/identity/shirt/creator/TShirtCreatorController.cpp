/*
 * Builds the parts of the shirt editor below its own object and connects them in Start. The view
 * listens for two events: the saved record, raised during Start, and the logo, asked for at the
 * end of the frame.
 */
#include "game/identity/shirt/creator/TShirtCreatorController.h"

#include "game/identity/logo/LogoRetrieverController.h"
#include "game/identity/shirt/BakeDown.h"
#include "game/identity/shirt/TShirtAssetManagement.h"
#include "game/identity/shirt/creator/TShirtDataManagement.h"
#include "game/identity/shirt/creator/TShirtModelView.h"

namespace vexa {

DESCRIBE_COMPONENT(TShirtCreatorController, Component, randomizeOnly, tShirtSettings, presets, fullViewTemplate,
                   randomizeOnlyViewTemplate, logoRetrieverTemplate, bakeTemplate)

void TShirtCreatorController::Start() {
  const Ref<Object> holder = &GetObject();
  assetManagement = std::make_shared<TShirtAssetManagement>();
  const auto view =
      (randomizeOnly ? randomizeOnlyViewTemplate : fullViewTemplate)->Instantiate<TShirtModelView>(holder);
  const auto dataManagement = Object::Create("TShirtDataManagement", holder)->Add<TShirtDataManagement>();
  const auto bakeDown = bakeTemplate->Instantiate<BakeDown>(holder);

  assetManagement->Construct(logoRetrieverTemplate->Instantiate<LogoRetrieverController>(holder), tShirtSettings);
  dataManagement->Construct(tShirtSettings, bakeDown);
  // The view must be listening before dataManagement->Initialize below, which raises DataReady
  // inside the call.
  view->Construct(dataManagement, assetManagement, presets);
  StartTask(AskForLogo());
  dataManagement->Initialize();
  // The bake can get its size last, since the record's arrival only arranges a save 0.2 s later,
  // and nothing is baked before a save.
  bakeDown->Initialize(tShirtSettings.TextureSize());
}

Task TShirtCreatorController::AskForLogo() {
  co_await EndOfFrame();
  assetManagement->Initialize();
}

void TShirtCreatorController::CleanUp() {
  GetObject().Destroy();
  Assets::ReleaseUnused();
}

}  // namespace vexa
