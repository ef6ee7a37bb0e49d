#pragma once

#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/ui/RawImage.h"
#include "game/Engine.h"

namespace engine {
class RenderTexture;
}

namespace vexa {

class PhotoShootRequester;
class TeamBase;

/// Shows a team's logo in a raw image: `<object size="64"><RawImage/><LogoShootRequester/></object>`.
///
/// Its last request wins, so a list may reuse it at any time. It may ask while it is off; the delivery turns its own
/// object on.
class LogoShootRequester : public Component {
  COMPONENT(LogoShootRequester)

 public:
  /// Blanks the raw image on its object until the logo comes, a frame later at the earliest.
  void Init(std::string logoAsJsonString, const TeamBase& teamData, bool fadeIn = true);
  /// The same with the image and the fade that it has.
  void SetTexture(std::string logoAsJsonString, const TeamBase& teamData);

  /// The last picture that was delivered.
  const Ref<Texture>& GetTexture() const { return texture; }
  /// Delivers a picture.
  void SetTexture(Ref<Texture> picture);

  // A picture that is still being drawn into, which subscribers show too.
  Ref<RenderTexture> GetRenderTexture() const;
  void SetRenderTexture(Ref<RenderTexture> renderTexture);
  void ReleaseRenderTexture();
  void AddRenderTextureSubscriber(Ref<PhotoShootRequester> subscriber);
  Vec2 CustomRenderSize() const { return _customRenderSize; }
  void SetCustomRenderSize(Vec2 size);

  /// The one on its own object, unless the template names another.
  Needed<RawImage> rawImage;
  bool fadeIn = true;
  bool useCustomRenderSize = false;

 private:
  friend class LogoShoot;

  void Blank();
  void Show(Ref<Texture> picture, bool fades);

  Ref<Texture> texture;
  Ref<RenderTexture> _renderTexture;
  std::vector<Ref<PhotoShootRequester>> subscribedRequesters;
  Vec2 _customRenderSize{0};
  TweenId fade = 0;
  /// Counts its requests: only the one with this number is still wanted.
  int lastRequest = 0;
};

}  // namespace vexa
