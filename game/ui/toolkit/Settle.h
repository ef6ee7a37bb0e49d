#pragma once

#include <cmath>
#include <numbers>

#include "engine/core/Clock.h"
#include "engine/core/Math.h"
#include "game/Engine.h"

namespace vexa {

/// One frame of the spring by which paged slides and their active dot come to rest.
inline float SettleStep(float from, float to) {
  constexpr float LERP_SPEED = 5;
  const float t = Clamp01(Clock::RealDeltaTime() * LERP_SPEED);
  const float swing = std::sin(t * std::numbers::pi_v<float> * (0.2f + 2.5f * t * t * t)) * std::pow(1 - t, 2.2f);
  return from + (to - from) * (swing + t) * (1 + 1.2f * (1 - t));
}

inline bool HasSettled(float value, float target) { return std::round(value) == std::round(target); }

}  // namespace vexa
