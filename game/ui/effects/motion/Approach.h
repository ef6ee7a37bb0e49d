#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Object.h"
#include "game/Engine.h"

namespace vexa {

/// A movement that slows as it arrives: for 30 frames, each frame covers a share of what is left of the way.
struct Approach {
  static constexpr int kFrames = 30;
  static constexpr float kSpeed = 10;

  /// This frame's share.
  static float Share(float speed = kSpeed) { return Clamp01(Clock::DeltaTime() * speed); }
  /// One frame of it, towards the local position of a sibling.
  static void Step(Object& moved, const Object& target, float speed = kSpeed) {
    moved.SetLocalPosition(Lerp(moved.LocalPosition(), target.LocalPosition(), Share(speed)));
  }
  /// All of it.
  static Task Move(Ref<Object> moved, Ref<Object> target) {
    for (int frame = 0; frame < kFrames; ++frame) {
      co_await EndOfFrame();
      Step(*moved, *target);
    }
  }
};

}  // namespace vexa
