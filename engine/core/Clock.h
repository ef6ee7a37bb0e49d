#pragma once

#include <cstdint>

namespace engine {

/// The app's one clock. All times are seconds, and hold still for the length of a frame.
class Clock {
 public:
  static constexpr double kFixedStep = 0.02;
  /// A moment counts as reached this much early, so that three frames of 1/30 s are the 0.1 s they are meant to be.
  static constexpr double kTolerance = 1e-5;

  /// The game time since the last frame; within a fixed step, the step's length.
  static float DeltaTime();
  /// The real time since the last frame.
  static float RealDeltaTime();
  /// Since the app began, without the time it was paused.
  static double GameTime();
  /// The game time of the latest fixed step.
  static double FixedTime();
  /// Since the app began.
  static double RealTime();
  /// Counts from 1; 0 before the first frame.
  static std::int64_t Frame();

  /// Since 1970, UTC. Safe on any thread, and between apps, where it is the time at which the last one ended.
  static double Utc();
  static std::int64_t UnixSeconds();
  /// What to add to UTC at that moment for the device's local time (the environment's TZ).
  static int LocalOffset(std::int64_t unixSeconds);

 private:
  friend class App;

  static Clock& Current();
  void Begin(double utc);
  void Advance(double seconds, bool paused);
  /// Enters the next fixed step if one is due.
  bool NextFixedStep();

  double deltaTime_ = 0, realDeltaTime_ = 0, gameTime_ = 0, realTime_ = 0, utcAtStart_ = 0;
  std::int64_t frame_ = 0, fixedSteps_ = 0;
  bool inFixedStep_ = false;
};

}  // namespace engine
