#pragma once

#include <optional>
#include <vector>

#include "engine/motion/Tween.h"
#include "game/ui/framework/PageState.h"

namespace engine {
class Canvas;
class CanvasGroup;
class Image;
class Label;
class RawImage;
class Sprite;
class Texture;
}  // namespace engine

namespace vexa {

class BombTimer;

/// The full-screen load screen, reached through `PageManager::loadingSpinner`: a ticking bomb over changing tips, or
/// two logos before a match. When it outlasts its time-out it raises the page-load error.
class LoadSpinner : public Component {
  COMPONENT(LoadSpinner)

 public:
  void Show();
  void ShowWithoutTimeout();
  void ShowWithVS(Ref<Texture> leftLogoTexture, Ref<Texture> rightLogoTexture, bool timeout = true);
  /// Shows it and ignores every `Hide` until `StopInfiniteTest`.
  void ShowInfinite();
  void StopInfiniteTest() { dontAllowHide = false; }
  void Hide(bool instant = false);
  /// The Home button's action.
  void GoHome();

  /// In either form, and until its fade has ended.
  bool IsLoadScreenShown() const;
  /// The same of the bomb form alone.
  bool IsBombShown() const { return shown; }

  void SetBackgroundSprite(Ref<Sprite> sprite);
  void SetBackgroundImageHeight(float rectHeight);

  /// In seconds of real time.
  float LoadingTimeout = 10;

 private:
  bool shown = false;
  bool dontAllowHide = false;
};

}  // namespace vexa
