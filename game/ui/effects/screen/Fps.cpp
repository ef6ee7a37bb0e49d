/*
 * Puts up an overlay from a template while enabled, and runs a task that writes the measured rate
 * into its label.
 */
#include "game/ui/effects/screen/Fps.h"

#include <cmath>

#include "engine/assets/Template.h"
#include "engine/core/Clock.h"
#include "engine/core/Text.h"

namespace vexa {

DESCRIBE_COMPONENT(Fps, Component, frequency)

void Fps::Enable() {
  overlay = Template::Load("Scene/FpsOverlay")->Instantiate();
  measuring = StartTask(Measure(overlay->GetBelow<Label>()));
}

void Fps::Disable() {
  // Stopped first, so that the task can't write to a destroyed label.
  measuring.Stop();
  if (overlay) overlay->Destroy();
}

Task Fps::Measure(Ref<Label> label) {
  for (;;) {
    const std::int64_t firstFrame = Clock::Frame();
    const double began = Clock::RealTime();
    co_await Seconds(frequency);
    // Divides by the time that really passed, not by frequency: 61 frames in 1.02 seconds show 60.
    label->SetText(Format("FPS: {0}", std::lrint((Clock::Frame() - firstFrame) / (Clock::RealTime() - began))));
  }
}

}  // namespace vexa
