#pragma once

namespace engine {

/// How released content moves along one axis: it glides between its limits, and beyond them a spring pulls it back.
/// Both are solved exactly, so one long step ends where many short ones do.
struct ScrollMotion {
  struct State {
    float position = 0, velocity = 0;
  };

  float low = 0, high = 0;
  /// The share of its speed that is left after a second; 0 for no glide.
  float speedKept = 0;
  /// A glide ends at this speed.
  float stopSpeed = 0;
  /// About how long the spring takes; 0 for a hard stop at the limits.
  float springSeconds = 0;

  State After(State state, float seconds) const;

 private:
  // Each moves on until the time is up or the other takes over, and answers the time that is left.
  float Glide(State& state, float seconds) const;
  float Spring(State& state, float seconds) const;
  bool IsBeyondLimits(const State& state) const;
};

}  // namespace engine
