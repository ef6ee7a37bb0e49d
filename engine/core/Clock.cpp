/*
 * Holds the frame's times still between calls of `Advance`, so code within a frame reads one
 * moment. `Begin` resets them, `Advance` adds a frame's length, and `NextFixedStep`, repeated
 * until it returns false, then lets fixed steps catch up with game time.
 */
#include "engine/core/Clock.h"

#include <atomic>
#include <cmath>
#include <ctime>

namespace engine {
namespace {

// Outside `Clock`, because an atomic member would rule out the assignment in `Begin`.
std::atomic<double> utcNow = 0;

}  // namespace

Clock& Clock::Current() {
  static Clock clock;
  return clock;
}

float Clock::DeltaTime() { return static_cast<float>(Current().inFixedStep_ ? kFixedStep : Current().deltaTime_); }
float Clock::RealDeltaTime() { return static_cast<float>(Current().realDeltaTime_); }
double Clock::GameTime() { return Current().gameTime_; }
double Clock::FixedTime() { return Current().fixedSteps_ * kFixedStep; }
double Clock::RealTime() { return Current().realTime_; }
std::int64_t Clock::Frame() { return Current().frame_; }
double Clock::Utc() { return utcNow; }
std::int64_t Clock::UnixSeconds() { return static_cast<std::int64_t>(std::floor(Utc() + kTolerance)); }

int Clock::LocalOffset(std::int64_t unixSeconds) {
  tzset();
  const std::time_t moment = unixSeconds;
  std::tm local{};
  return localtime_r(&moment, &local) ? static_cast<int>(local.tm_gmtoff) : 0;
}

void Clock::Begin(double utc) {
  *this = Clock();
  utcNow = utcAtStart_ = utc;
}

void Clock::Advance(double seconds, bool paused) {
  realDeltaTime_ = seconds;
  realTime_ += seconds;
  utcNow = utcAtStart_ + realTime_;
  deltaTime_ = paused ? 0 : seconds;
  gameTime_ += deltaTime_;
  if (!paused) ++frame_;
}

bool Clock::NextFixedStep() {
  // With game time at 0.05, steps 0.02 and 0.04 are entered; 0.06 waits for a later frame, and
  // `DeltaTime` gives the frame's length again.
  inFixedStep_ = (fixedSteps_ + 1) * kFixedStep <= gameTime_ + kTolerance;
  if (inFixedStep_) ++fixedSteps_;
  return inFixedStep_;
}

}  // namespace engine
