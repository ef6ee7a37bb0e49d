#include "engine/platform/WindowLoop.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <thread>

#include "engine/core/App.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/WindowEvents.h"

namespace engine {
namespace {

/// A longer gap between two frames means that the machine slept or the process was stopped.
constexpr double kLongestFrame = 10;

/// Unlike the standard library's steady clock, this one goes on while the machine sleeps.
double Now() {
  timespec now;
  clock_gettime(CLOCK_BOOTTIME, &now);
  return now.tv_sec + now.tv_nsec / 1e9;
}

/// Runs a frame that comes now.
void Advance(App& app, double& lastFrame) {
  const double now = Now(), seconds = now - std::exchange(lastFrame, now);
  const bool wasAway = seconds > kLongestFrame && !app.IsPaused();
  if (wasAway) AppEvents::SetPaused(true);
  app.Step(seconds);
  if (wasAway) AppEvents::SetPaused(false);
}

}  // namespace

void RunInWindow() {
  App& app = App::Current();
  double lastFrame = Now();
  double due = lastFrame;
  WindowEvents events([&] { Advance(app, lastFrame); });
  for (events.Pump(); !AppEvents::IsQuitting(); events.Pump()) {
    Advance(app, lastFrame);
    // Counting from when the frame was due keeps the rate exact; one that ran late isn't made up for.
    due = std::max(due + 1.0 / app.TargetFrameRate(), Now());
    std::this_thread::sleep_for(std::chrono::duration<double>(due - Now()));
  }
}

}  // namespace engine
