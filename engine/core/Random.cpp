/*
 * Turns the words from Next into whole numbers and fractions; each draw moves the state one step,
 * even for an empty range.
 */
#include "engine/core/Random.h"

#include "engine/core/App.h"
#include "engine/core/Math.h"

namespace engine {

Random& Random::Shared() {
  struct FromClock : Random {
    FromClock() : Random(static_cast<std::int64_t>(Clock::Utc() * 1000)) {}
  };
  return PerApp<FromClock>();
}

void Random::Seed(std::int64_t seed) { state_ = static_cast<std::uint64_t>(seed); }

// SplitMix64: one word of state, and neighbouring seeds give unrelated runs.
std::uint64_t Random::Next() {
  std::uint64_t mixed = state_ += 0x9E3779B97F4A7C15;
  mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
  mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
  return mixed ^ mixed >> 31;
}

int Random::Range(int low, int high) {
  // Taken in 64 bits, as the difference can overflow an int. The upper half of the draw then
  // scales it: halfway through, a span of 6 gives 3. Range(5, 2) counts down and gives 5, 4 or 3.
  const std::int64_t span = std::int64_t{high} - low;
  const auto distance = static_cast<std::int64_t>((Next() >> 32) * static_cast<std::uint64_t>(std::abs(span)) >> 32);
  return static_cast<int>(span < 0 ? low - distance : low + distance);
}

float Random::Range(float low, float high) { return Lerp(low, high, Fraction()); }

float Random::Fraction() { return static_cast<float>(Next() >> 40) / 0xFFFFFF; }

}  // namespace engine
