#include "game/ui/framework/backgrounds/BackgroundParallax.h"

#include "engine/ui/ScrollView.h"

namespace vexa {

DESCRIBE_COMPONENT(BackgroundParallax, Component, scroller)

constexpr float kSmoothingSeconds = 0.5f;

void BackgroundParallax::Follow(Ref<ScrollView> view) {
  Tween::Cancel(smoothing);
  followed = std::move(view);
  contentHeight.reset();
  contentIsFilled = false;
  if (!followed) scroller->SetVerticalPosition(1);
}

void BackgroundParallax::Update() {
  if (!followed) return;
  // A list can be pulled beyond its ends, but the picture must not uncover the screen.
  const float position = Clamp01(followed->VerticalPosition());
  const float height = followed->Content()->Height();
  const bool resized = contentHeight && *contentHeight != height;
  contentHeight = height;

  if (!resized) {
    if (!Tween::IsRunning(smoothing)) scroller->SetVerticalPosition(position);
  } else if (std::exchange(contentIsFilled, true)) {
    GlideTo(position);
  }
}

void BackgroundParallax::GlideTo(float position) {
  Tween::Cancel(smoothing);
  smoothing = Tween::Value(this, scroller->VerticalPosition(), position, kSmoothingSeconds,
                           {scroller.Get(), &ScrollView::SetVerticalPosition});
}

}  // namespace vexa
