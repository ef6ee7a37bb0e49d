#pragma once

#include <cstdint>
#include <utility>

namespace engine {

/// A generator whose run follows from its seed, the same on every device. A copy is its whole state: assign it back to
/// restore.
class Random {
 public:
  explicit Random(std::int64_t seed) { Seed(seed); }

  /// The game's shared one. Clips and faces repeat from its seed, so the engine never draws from it.
  /// It begins from the clock.
  static Random& Shared();

  void Seed(std::int64_t seed);
  /// From `low` up to but not including `high`; `low` when they are equal.
  int Range(int low, int high);
  /// Both ends included.
  float Range(float low, float high);
  /// 0 to 1, both included.
  float Fraction();

  template <class List>
  void Shuffle(List& list) {
    for (int last = static_cast<int>(list.size()) - 1; last > 0; --last)
      std::swap(list[last], list[Range(0, last + 1)]);
  }

 private:
  std::uint64_t Next();

  std::uint64_t state_ = 0;
};

}  // namespace engine
