#pragma once

#include "engine/core/Random.h"
#include "game/Engine.h"

namespace vexa {

/// Of a weight in percent, unless told otherwise.
struct Range {
  /// From the shared generator, both ends included.
  float GetRandomValue() const { return Random::Shared().Range(min, max); }

  float min = 0;
  float max = 100;
};
DESCRIBE(Range, min, max)

struct Range01 : Range {
  Range01() : Range{0, 1} {}
};
DESCRIBE_FROM(Range01, Range)

/// A place in the list, from the shared generator.
int RandomIndexIn(const auto& list) { return Random::Shared().Range(0, static_cast<int>(std::size(list))); }

}  // namespace vexa
