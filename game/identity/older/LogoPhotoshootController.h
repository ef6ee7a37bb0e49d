#pragma once

#include "engine/assets/Template.h"
#include "engine/draw/Texture.h"
#include "engine/ui/RawImage.h"
#include "game/Engine.h"

namespace vexa {

class LogoRetrieverController;

/// Shows a team's logo from a cache file that goes by the id alone, or else draws and stores it. Screens use
/// `LogoShootRequester` instead.
class LogoPhotoshootController : public Component {
  COMPONENT(LogoPhotoshootController)

 public:
  /// A copy whose pixels are at hand.
  static Ref<Texture> DeCompress(Texture& source) { return Make<Texture>(source.ReadPixels()); }

  /// `OnSuccess` comes in a later frame, also when nothing could be drawn.
  void SetLogoFromJSON(std::int64_t teamID, Ref<RawImage> rawImage, std::string JsonString, Callback<> OnSuccess);

 private:
  struct Request {
    std::int64_t teamID;
    Ref<RawImage> target;
    Callback<> onSuccess;
  };

  void Draw(const Request& request, const std::string& json);
  void ReceiveJSON(const Request& request, const Ref<Texture>& picture);

  Needed<Template> logoRetrieverTemplate;
  Needed<RawImage> _fromJSON;
};

}  // namespace vexa
