#include "game/ui/toolkit/SwitchUIElement.h"

namespace vexa {
namespace {

constexpr int kSlideFrames = 30;

}  // namespace

DESCRIBE_COMPONENT(SwitchUIElement, Component, baseToggle, background, dotTransform, dotOnXPosition, dotOffXPosition,
                   onSprite, offSprite, OnValueChanged)

/// The dot can't slide while the switch is hidden, so it catches up here.
void SwitchUIElement::Enable() {
  on = baseToggle->IsOn();
  ShowAtOnce();
}

void SwitchUIElement::Init(Callback<void(int, int)> callback, bool startOn, int id, int i) {
  callbackMethod = std::move(callback);
  on = startOn;
  playerID = id;
  index = i;
  baseToggle->SetOn(startOn);
  ShowAtOnce();
}

void SwitchUIElement::OnValueChanged(bool newValue) {
  // Setting the toggle comes back here.
  if (baseToggle->IsOn() != newValue) return baseToggle->SetOn(newValue);
  on = newValue;
  callbackMethod(playerID, index);
  ShowBackground();
  slide.Stop();
  if (IsActiveAndEnabled()) slide = StartTask(SlideDot());
}

void SwitchUIElement::ShowAtOnce() {
  slide.Stop();
  ShowBackground();
  dotTransform->SetLocalPosition(DotTarget());
}

Vec3 SwitchUIElement::DotTarget() const {
  return {on ? dotOnXPosition : dotOffXPosition, dotTransform->LocalPosition().y, 0};
}

Task SwitchUIElement::SlideDot() {
  for (int step = 1; step <= kSlideFrames; ++step) {
    dotTransform->SetLocalPosition(Lerp(dotTransform->LocalPosition(), DotTarget(), float(step) / kSlideFrames));
    co_await NextFrame();
  }
}

}  // namespace vexa
