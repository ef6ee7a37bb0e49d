#pragma once

#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace vexa {

/// The arc on which a spark flies to a new piece of furniture. In metres, and shaped for a room near the origin.
struct RevealFlight {
  /// Between one spark's start and the next, and between a spark's appearing and its start.
  static constexpr float kStaggerSeconds = 0.15f;

  RevealFlight(Vec3 start, Vec3 end)
      : start(start),
        mid((end + start) / 2.f + Vec3(0, 0.25f, 0)),
        end(end),
        startControl((mid + start) / 2.f - Vec3(0, 0.2f, 0)),
        endControl((mid.x + end.x) / 2, mid.y + end.y - 0.1f, (mid.z + end.z) / 2) {}

  TweenId Fly(const Ref<Object>& spark, float seconds) const {
    return Tween::AlongSpline(spark, {startControl, start, mid, end, endControl}, seconds)
        .With(Ease::InOutSine)
        .After(kStaggerSeconds);
  }

  Vec3 start, mid, end, startControl, endControl;
};

}  // namespace vexa
