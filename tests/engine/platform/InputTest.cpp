#include "engine/platform/Input.h"

#include <gmock/gmock.h>

#include "engine/core/App.h"
#include "engine/core/Text.h"

namespace engine {
namespace {

using enum InputEvent::Kind;

std::string FingersNow() {
  constexpr const char* kPhases[] = {"began", "moved", "still", "ended"};
  std::vector<std::string> fingers;
  for (const Finger& finger : Input::Fingers())
    fingers.push_back(
        Format("{0} {1} at {2} by {3}", finger.id, kPhases[int(finger.phase)], finger.position.x, finger.movement.x));
  return Join(fingers, ", ");
}

TEST(Input, EveryBeginningAndEndOfAFingerIsSeenForOneFrame) {
  const auto at = [](InputEvent::Kind kind, float x, int finger = 0) { return InputEvent{kind, finger, {x, 0}}; };
  const struct {
    std::vector<InputEvent> pushed;
    const char* seen;
  } frames[] = {
      {{at(FingerMove, 5)}, ""},
      {{at(FingerDown, 10)}, "0 began at 10 by 0"},
      {{}, "0 still at 10 by 0"},
      {{at(FingerMove, 12), at(FingerMove, 15), at(FingerDown, 50, 1)}, "0 moved at 15 by 5, 1 began at 50 by 0"},
      {{at(FingerUp, 16), at(FingerUp, 50, 1)}, "0 ended at 16 by 1, 1 ended at 50 by 0"},
      {{at(FingerDown, 20), at(FingerUp, 20), at(FingerDown, 30), at(FingerUp, 30)}, "0 began at 20 by 0"},
      {{}, "0 ended at 20 by 0"},
      {{}, "0 began at 30 by 0"},
      {{}, "0 ended at 30 by 0"},
      {{}, ""},
  };
  App app;
  for (const auto& frame : frames) {
    for (const InputEvent& event : frame.pushed) Input::Push(event);
    app.Step();
    EXPECT_EQ(FingersNow(), frame.seen);
    EXPECT_EQ(Input::Events().size(), frame.pushed.size());
  }
}

TEST(Input, AKeyPressedWithinOneFrameCountsBothWaysAndARepeatDoesNot) {
  App app;
  Input::Push({.kind = KeyDown, .key = "escape"});
  Input::Push({.kind = KeyUp, .key = "escape"});
  Input::Push({.kind = KeyDown, .key = "a"});
  EXPECT_FALSE(Input::KeyDown("escape"));
  app.Step();
  EXPECT_TRUE(Input::KeyDown("escape") && Input::KeyUp("escape") && !Input::IsKeyHeld("escape"));

  Input::Push({.kind = KeyDown, .key = "a", .repeat = true});
  app.Step();
  EXPECT_FALSE(Input::KeyDown("a") || Input::KeyUp("escape"));
  EXPECT_TRUE(Input::IsKeyHeld("a"));
}

TEST(Input, WhatComesDuringAPauseWaitsForItsEnd) {
  App app;
  app.SetPaused(true);
  Input::Push({.kind = KeyUp, .key = "backspace"});
  app.Run(1);
  app.SetPaused(false);
  app.Step();
  EXPECT_TRUE(Input::KeyUp("backspace"));
}

}  // namespace
}  // namespace engine
