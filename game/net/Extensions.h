#pragma once

#include <cmath>
#include <concepts>

#include "game/Engine.h"

namespace vexa {

class Extensions {
 public:
  /// Runs `action(element)` or `action(element, position)` on each element in order; positions count from 0.
  template <class Sequence, class Action>
  static void ForEach(Sequence&& sequence, Action action) {
    [[maybe_unused]] int position = 0;
    for (auto&& element : sequence) {
      if constexpr (std::invocable<Action&, decltype(element), int>)
        action(element, position++);
      else
        action(element);
    }
  }

  /// Turns counter-clockwise.
  static Vec2 Rotate(Vec2 vector, float degrees) {
    const float radians = degrees * 0.017453292f;
    const float sine = std::sin(radians), cosine = std::cos(radians);
    return {vector.x * cosine - vector.y * sine, vector.x * sine + vector.y * cosine};
  }
};

}  // namespace vexa
