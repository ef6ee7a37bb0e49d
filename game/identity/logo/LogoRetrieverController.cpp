/*
 * Hands out a logo together with its ramp. Without a record it reads the player's own files within
 * the call; with one it lays the record out in a single offscreen view at the end of the frame.
 * `Wake` builds the asset lists and then the view that shares them, so it has to run before the
 * first request.
 */
#include "game/identity/logo/LogoRetrieverController.h"

#include "engine/assets/Assets.h"
#include "game/identity/logo/LogoOffscreenView.h"
#include "game/identity/logo/OwnLogo.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoRetrieverController, Component, _logoSettings, textTemplate, offscreenViewTemplate)

// Not in `Start`: owners ask in the call in which they make it.
void LogoRetrieverController::Wake() {
  _logoSettings.OwnFiles().MakeFolder();
  _logoAssetManagement = std::make_shared<LogoAssetManagement>();
  _logoAssetManagement->Initialize(_logoSettings);
  _logoOffscreenView = LogoOffscreenView::Create(*offscreenViewTemplate, *textTemplate, GetObject(),
                                                 _logoAssetManagement, _logoSettings);
}

void LogoRetrieverController::GetLogo(OnLogo callback, std::optional<std::string> json) {
  if (!json) return callback(GetPlayerLogo(), GetPlayerRamp());
  StartTask(ParseData(std::move(*json), std::move(callback)));
}

// Both parameters are values, since they are used after the wait, when the caller's own may be
// gone.
Task LogoRetrieverController::ParseData(std::string json, OnLogo callback) {
  co_await EndOfFrame();
  // Laid out only now, so that two requests of one frame each get their own logo.
  _logoOffscreenView->ShowOrPlaceholder(LogoDataObject::Parse(json));
  // Nothing waits between layout, picture and ramp, so no other request can change the shared view
  // in between.
  callback(_logoOffscreenView->TakePicture(), _logoOffscreenView->ShownRamp());
}

Ref<Texture> LogoRetrieverController::GetPlayerLogo() const { return ReadOwnLogo(_logoSettings); }

Ref<Texture> LogoRetrieverController::GetPlayerRamp() const {
  const std::optional<LogoDataObject> record = _logoSettings.OwnFiles().ReadRecord<LogoDataObject>();
  // -1 stands for a missing record and fails the range check below. With 10 colours, 0 to 9 pass,
  // while 10 gets the blank ramp instead of reaching `GetSprite`, which throws outside the list.
  const int ramp = record ? record->GradientData.Ramp : -1;
  if (ramp < 0 || ramp >= _logoAssetManagement->AssetCount(LogoLayer::Colours)) return MissingOwnRamp();
  return _logoAssetManagement->GetSprite(LogoLayer::Colours, ramp)->GetTexture();
}

void LogoRetrieverController::CleanUp() {
  GetObject().Destroy();
  Assets::ReleaseUnused();
}

}  // namespace vexa
