/*
 * Asks the content cache for a team's logo and, if that fails, has a temporary retriever draw it
 * from JSON. Both ways end in `ReceiveJSON`, which shows the picture, writes the cache file and
 * calls back. Team, target and callback travel through the closures in a `Request`, so the
 * component keeps no record of who asked.
 */
#include "game/identity/older/LogoPhotoshootController.h"

#include "engine/platform/PngFile.h"
#include "game/identity/logo/LogoRetrieverController.h"
#include "game/net/content/CDNManager.h"
#include "game/net/content/RenderedPictureName.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoPhotoshootController, Component, logoRetrieverTemplate, _fromJSON)

void LogoPhotoshootController::SetLogoFromJSON(std::int64_t teamID, Ref<RawImage> rawImage, std::string JsonString,
                                               Callback<> OnSuccess) {
  const Request request{teamID, std::move(rawImage), std::move(OnSuccess)};
  CDNManager::Instance()
      ->GetLogoTexture(RenderedPictureName::TeamIcon(teamID), true)
      .OnSuccessTexture({this, [this, request](const Ref<Texture>& picture) { ReceiveJSON(request, picture); }})
      .OnFail({this, [this, request, JsonString](const std::string&, std::int64_t) { Draw(request, JsonString); }});
}

void LogoPhotoshootController::Draw(const Request& request, const std::string& json) {
  LogUtil::Log("Error loading logo from cache");
  try {
    // At the scene's root, so that it also draws while this object is off.
    const auto retriever = logoRetrieverTemplate->Instantiate<LogoRetrieverController>();
    // `self` is tested because this component may be gone when the picture comes. The retriever is
    // cleaned up either way, but then nothing is stored and `onSuccess` isn't called.
    const auto receive = [self = Ref(this), retriever, request](const Ref<Texture>& picture, const Ref<Texture>&) {
      retriever->CleanUp();
      if (self) self->ReceiveJSON(request, picture);
    };
    retriever->GetLogo(receive, json);
  } catch (const std::exception& failure) {
    LogUtil::Log(Format("Error loading logo from JSON string   {0}", failure.what()));
    // The target keeps the texture it had, and the caller still learns that the request is over.
    request.onSuccess();
  }
}

void LogoPhotoshootController::ReceiveJSON(const Request& request, const Ref<Texture>& picture) {
  _fromJSON->SetTexture(picture);
  _fromJSON->GetObject().SetSize(Vec2(picture->Width(), picture->Height()));
  // Stored before the target is looked at, so a picture whose target is null still reaches the
  // cache.
  PngFile::Write(CDNManager::GetCachePath(RenderedPictureName::TeamIcon(request.teamID)), DeCompress(*picture));
  if (request.target) request.target->SetTexture(picture);
  request.onSuccess();
}

}  // namespace vexa
