#include "engine/ui/ScrollMotion.h"

#include <algorithm>
#include <cmath>

namespace engine {

ScrollMotion::State ScrollMotion::After(State state, float seconds) const {
  do seconds = IsBeyondLimits(state) ? Spring(state, seconds) : Glide(state, seconds);
  while (seconds > 0);
  return state;
}

bool ScrollMotion::IsBeyondLimits(const State& state) const {
  if (state.velocity < 0 ? state.position <= low : state.position < low) return true;
  return state.velocity > 0 ? state.position >= high : state.position > high;
}

float ScrollMotion::Glide(State& state, float seconds) const {
  const float speed = std::abs(state.velocity), slowest = std::max(stopSpeed, 1.f);
  if (speedKept <= 0 || speed <= slowest) {
    state.velocity = 0;
    return 0;
  }

  // The speed falls by `friction` for each unit travelled.
  const float friction = -std::log(std::min(speedKept, 0.999f));
  const float endSpeed = std::max(speed * std::exp(-friction * seconds), slowest);
  const float limit = state.velocity > 0 ? high : low;
  const float speedAtLimit = speed - friction * std::abs(limit - state.position);
  if (speedAtLimit > endSpeed) {
    state = {limit, std::copysign(speedAtLimit, state.velocity)};
    return seconds - std::log(speed / speedAtLimit) / friction;
  }
  state.position += std::copysign(speed - endSpeed, state.velocity) / friction;
  state.velocity = endSpeed > slowest ? std::copysign(endSpeed, state.velocity) : 0;
  return 0;
}

float ScrollMotion::Spring(State& state, float seconds) const {
  const float limit = std::clamp(state.position, low, high);
  if (springSeconds <= 0) {
    state = {limit, 0};
    return 0;
  }

  // Critically damped: the distance from the limit is (offset + rate t) e^(-stiffness t).
  const float stiffness = 2 / springSeconds;
  const float offset = state.position - limit, rate = state.velocity + stiffness * offset;
  if (const float crossing = offset * rate < 0 ? -offset / rate : seconds; crossing < seconds) {
    state = {limit, rate * std::exp(-stiffness * crossing)};
    return seconds - crossing;
  }
  const float decay = std::exp(-stiffness * seconds), distance = (offset + rate * seconds) * decay;
  state = {limit + distance, rate * decay - stiffness * distance};
  constexpr float kRestingDistance = 0.5f, kRestingSpeed = 10;
  if (std::abs(distance) < kRestingDistance && std::abs(state.velocity) < kRestingSpeed) state = {limit, 0};
  return 0;
}

}  // namespace engine
