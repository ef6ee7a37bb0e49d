/*
 * Runs the defuse display down as a task, one step a frame, and ends when the time is up. The text
 * and the bar show the same remaining time.
 */
#include "game/viewer/clips/actors/UIDefuseBomb.h"

#include "engine/core/Clock.h"
#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

namespace vexa {

DESCRIBE_COMPONENT(UIDefuseBomb, Component, _defuseProgressSlider, timeLeftText)

Task UIDefuseBomb::CoDefuse(float durationToDefuseInSeconds) {
  _defuseProgressSlider->SetMaxValue(durationToDefuseInSeconds);
  _defuseProgressSlider->SetValue(durationToDefuseInSeconds);
  // A duration of zero or less skips the loop and leaves the text as it was.
  for (float elapsed = 0; elapsed < durationToDefuseInSeconds;) {
    elapsed += Clock::DeltaTime();
    // The last frame mostly overshoots: with 0.01 left and a frame of 0.02 this gives 0 and not
    // -0.01.
    const float remaining = std::max(durationToDefuseInSeconds - elapsed, 0.f);
    timeLeftText->SetText(FormatFixed(remaining, 1));
    _defuseProgressSlider->SetValue(remaining);
    co_await NextFrame();
  }
}

}  // namespace vexa
