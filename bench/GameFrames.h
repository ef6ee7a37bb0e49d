#pragma once

#include <GLES3/gl3.h>

#include <chrono>

#include "engine/draw/Screen.h"
#include "engine/platform/Memory.h"
#include "tests/game/support/RunningGame.h"

namespace vexa {

using Milliseconds = std::chrono::duration<double, std::milli>;

/// Its wall time.
inline double DrawFrame(RunningGame& game) {
  const auto start = std::chrono::steady_clock::now();
  game.driver.WaitFrames();
  Screen::Draw();
  glFinish();
  return Milliseconds(std::chrono::steady_clock::now() - start).count();
}

/// The time of the frame loop's own thread, which leaves out waiting for the server, the workers and the renderer.
inline double ThreadMilliseconds() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
}

inline double ResidentMegabytes() { return static_cast<double>(Memory::ResidentBytes()) / (1 << 20); }

}  // namespace vexa
