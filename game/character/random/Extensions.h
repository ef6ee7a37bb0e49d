#pragma once

#include "engine/core/Random.h"
#include "game/Engine.h"

namespace vexa::character {

class Extensions {
 public:
  /// With a generator of its own, so that what follows from the shared one's seed stays as it is.
  static void Shuffle(auto& list) { rng().Shuffle(list); }

 private:
  /// Seeded from the clock at its first use.
  static Random& rng();
};

}  // namespace vexa::character
