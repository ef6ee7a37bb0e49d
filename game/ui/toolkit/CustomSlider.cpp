/*
 * Dresses one or two sliders with their sprites, places a dot at each inner step and keeps the
 * fill bars level with the handles. Start shows the sprites and, if the template asks for it,
 * takes the same way through Setup as callers do. Setup stores the numbers, hands the steps to the
 * scroll bar and builds the dots anew. LateUpdate then carries each slider's position over to its
 * fill bar.
 */
#include "game/ui/toolkit/CustomSlider.h"

#include "engine/core/Text.h"

namespace vexa {
namespace {

// Three steps are the fewest that leave a dot to draw between the two ends.
constexpr int kFewestTemplateSteps = 3;

void ShowSprites(const SteppedSlider& parts) {
  parts.background->SetSprite(parts.backgroundSprite);
  parts.handle->SetSprite(parts.handleSprite);
  parts.firstStepPosition->SetSprite(parts.stepSprite);
  parts.lastStepPosition->SetSprite(parts.stepSprite);
}

void ShowFill(const SteppedSlider& parts) {
  // The fill needs the bar's own share, not `Value()`, which is spread between `minValue` and
  // `maxValue`.
  if (parts.fillBar) parts.fillBar->SetFillAmount(parts.slider->Value());
}

void AddDot(const SteppedSlider& parts, int step) {
  const Object& first = parts.firstStepPosition->GetObject();
  const Object& last = parts.lastStepPosition->GetObject();
  // With 5 steps, dots 1, 2 and 3 stand at 0.25, 0.5 and 0.75 of the way. The loop in Setup calls
  // this only from 3 steps up, so the divisor is at least 2.
  const float share = float(step) / (parts.steps - 1);
  const Ref<Object> dot = first.Clone(parts.stepContainer);
  dot->SetName(Format("stepDot{0}", step));
  // Anchored between the two ends, it keeps its place among them when the slider is resized.
  dot->SetAnchors(Lerp(first.AnchorMin(), last.AnchorMin(), share), Lerp(first.AnchorMax(), last.AnchorMax(), share));
  // Only x runs between the two ends; y stays as the copy has it.
  dot->SetLocalPosition({Lerp(first.LocalPosition().x, last.LocalPosition().x, share), dot->LocalPosition().y, 0});
}

void Setup(SteppedSlider& parts, bool hasSteps, int steps, float maxValue) {
  parts.hasSteps = hasSteps;
  parts.steps = steps;
  parts.maxValue = maxValue;
  parts.slider->SetSteps(hasSteps ? steps : 0);
  // The dots are copies of the first, which has no sprite yet before the start.
  ShowSprites(parts);
  // Without this, the dots of an earlier setup would remain among the new ones.
  parts.stepContainer->DestroyChildren();
  for (int step = 1; step < steps - 1; ++step) AddDot(parts, step);
}

}  // namespace

DESCRIBE_COMPONENT(CustomSlider, Component, setupFromInspector, slider1, slider2, hasSecondSlider)

void CustomSlider::Start() {
  ShowSprites(slider1);
  if (slider2) ShowSprites(*slider2);
  LateUpdate();
  if (!setupFromInspector || slider1.steps < kFewestTemplateSteps) return;
  if (slider2 && slider2->steps < kFewestTemplateSteps) return;
  SetupSlider1(slider1.hasSteps, slider1.steps, slider1.maxValue);
  if (slider2) SetupSlider2(slider2->hasSteps, slider2->steps, slider2->maxValue);
}

void CustomSlider::LateUpdate() {
  ShowFill(slider1);
  if (slider2) ShowFill(*slider2);
}

void CustomSlider::SetupSlider1(bool hasSteps, int steps, float maxValue) { Setup(slider1, hasSteps, steps, maxValue); }

void CustomSlider::SetupSlider2(bool hasSteps, int steps, float maxValue) {
  // With no second slider this throws before anything is changed, so `hasSecondSlider` keeps its
  // value.
  Setup(slider2.value(), hasSteps, steps, maxValue);
  hasSecondSlider = true;
}

}  // namespace vexa
