#pragma once

#include <cstdint>
#include <utility>

#include "engine/core/Clock.h"

namespace engine {

/// Spreads a burst of work over frames: `co_await Until([&] { return quota.TakeTurn(); })`.
class FrameQuota {
 public:
  explicit FrameQuota(int turnsAFrame) : turnsAFrame_(turnsAFrame) {}

  /// False when this frame's turns are used up.
  bool TakeTurn() {
    if (std::exchange(frame_, Clock::Frame()) != Clock::Frame()) taken_ = 0;
    return ++taken_ <= turnsAFrame_;
  }

 private:
  int turnsAFrame_;
  int taken_ = 0;
  std::int64_t frame_ = -1;
};

}  // namespace engine
