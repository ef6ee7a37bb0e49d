/*
 * Moves a label's number to a target at an even pace, a little in each update. CountUp only sets
 * the course; Update does the writing for as long as `counting` is on.
 */
#include "game/ui/toolkit/CountTextUp.h"

#include "engine/core/Clock.h"
#include "engine/core/Text.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(CountTextUp, Component, roundToInt, duration, CountUp, ResetCounter)

void CountTextUp::CountUp(float newValue) {
  // A new count takes over from the value reached so far: called at 40 on the way to 100, it goes
  // on from 40 without a jump.
  startValue = currentValue;
  targetValue = newValue;
  progress = 0;
  counting = true;
}

void CountTextUp::ResetCounter() {
  counting = false;
  startValue = targetValue = currentValue = progress = 0;
}

void CountTextUp::Update() {
  if (!counting) return;
  // A duration of 0 or less finishes in a single step.
  progress += duration > 0 ? Clock::DeltaTime() / duration : 1;
  counting = progress < 1 - Clock::kTolerance;
  currentValue = counting ? Lerp(startValue, targetValue, progress) : targetValue;
  Get<Label>()->SetText(FormatFixed(currentValue, roundToInt ? 0 : 1));
}

}  // namespace vexa
