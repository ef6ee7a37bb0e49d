#include "game/home/support/RateUsFace.h"

namespace vexa {

DESCRIBE_COMPONENT(RateUsFace, Component, face, highlight, alphaMax)

constexpr float kFadeSeconds = 0.2f;

void RateUsFace::Hide() {
  Fade(face, faceFade, 0);
  HideHighlight();
}

void RateUsFace::Fade(const Ref<Image>& picture, TweenId& fade, float alpha) {
  Tween::Cancel(fade);
  fade = Tween::Tint(picture, picture->GetColor().WithAlpha(alpha), kFadeSeconds);
}

}  // namespace vexa
