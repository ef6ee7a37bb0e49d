#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace engine {
class CanvasGroup;
class RawImage;
class Texture;
}  // namespace engine

namespace vexa {

struct CharacterAppearanceSettings;
class Skin;

/// Shows a picture from the photo studio in the raw image on its object. It may ask while that is off, and as often as
/// it likes: the last request wins. A picture that is freshly taken turns the object on; one from disk doesn't.
class PhotoShootRequester : public Component {
  COMPONENT(PhotoShootRequester)

 public:
  // Each blanks the image and asks the studio.
  /// For the weapon in this skin and its wear.
  void Init(const Skin& skin);
  /// For this player's head and shoulders.
  void Init(const CharacterAppearanceSettings& characterSetting);
  /// Withdraws the request; the image stays blank.
  void CancelPhotoShoot();
  /// Whether it has asked, and neither got a picture nor cancelled since.
  bool IsWaiting() const { return isWaiting; }

  const Ref<Texture>& GetTexture() const { return texture; }
  /// Fades a finished picture in, in place of one that it waits for.
  void SetTexture(Ref<Texture> picture);
  const Ref<Texture>& GetRenderTexture() const { return _renderTexture; }
  /// The same for one that was just taken, which the subscribers get too. Given none, the image stays as it is.
  void SetRenderTexture(Ref<Texture> picture);
  /// Blanks the image, and forgets its picture and the subscribers.
  void ReleaseRenderTexture();
  void AddRenderTextureSubscriber(Ref<PhotoShootRequester> subscriber);
  /// A quicker fade of what the image shows.
  void FadeInTexture();

  /// The picture is of a skin whose textures didn't all come, so that another one may look different.
  bool isMakeshift = false;

  /// Fades out when a picture comes.
  Optional<CanvasGroup> spinner;

 private:
  Ref<RawImage> rawImage() const;
  void BeginWaiting();
  void Blank();
  void Show(Ref<Texture> picture);
  void FadeIn(float imageSeconds, float spinnerSeconds);

  std::vector<TweenId> tweenIDs;
  std::vector<Ref<PhotoShootRequester>> subscribedRequesters;
  Ref<Texture> texture, _renderTexture;
  bool isWaiting = false;
};

}  // namespace vexa
