#pragma once

#include <algorithm>

#include "game/Engine.h"

namespace vexa {

/// How far the organisation has come within its level.
struct LevelProgress {
  LevelProgress(int xp, int levelXP, int nextLevelXP)
      : gained(static_cast<float>(xp) - static_cast<float>(levelXP)),
        needed(static_cast<float>(nextLevelXP) - static_cast<float>(levelXP)) {}

  /// The share of the bar to fill, always within 0 and 1. A level that needs nothing is full once it is reached.
  float Fill() const {
    if (needed <= 0) return gained >= 0 ? 1 : 0;
    return std::clamp(gained / needed, 0.0f, 1.0f);
  }

  float gained;
  float needed;
};

}  // namespace vexa
