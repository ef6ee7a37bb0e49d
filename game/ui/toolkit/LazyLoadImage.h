#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RawImage.h"
#include "game/Engine.h"

namespace vexa {

/// A picture that comes later, with an overlay that shows until then. It fetches nothing: its owner says when.
class LazyLoadImage : public Component {
  COMPONENT(LazyLoadImage)

 public:
  Needed<RawImage> ImageCanvas;

  /// Takes the picture away and fades the overlay in.
  void StartLoading();
  /// Shows the picture at once and fades the overlay out.
  void StopLoading(Ref<Texture> texture);
  /// The same for a texture that is in place already.
  void StopLoading();

 private:
  void Disable() override { Tween::Cancel(fade); }

  void FadeOverlay(float alpha);

  Needed<CanvasGroup> LoadingCanvas;
  TweenId fade = 0;
};

}  // namespace vexa
