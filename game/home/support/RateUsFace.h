#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "game/Engine.h"

namespace vexa {

/// One of the five faces of the rating, and the light behind the chosen one.
class RateUsFace : public Component {
  COMPONENT(RateUsFace)

 public:
  void Show() { Fade(face, faceFade, alphaMax); }
  /// With its highlight.
  void Hide();
  void ShowHighlight() { Fade(highlight, highlightFade, alphaMax); }
  void HideHighlight() { Fade(highlight, highlightFade, 0); }

 private:
  static void Fade(const Ref<Image>& picture, TweenId& fade, float alpha);

  Needed<Image> face, highlight;
  float alphaMax = 1;

  TweenId faceFade = 0, highlightFade = 0;
};

}  // namespace vexa
