/*
 * Supplies the generator behind Shuffle, held through PerApp and apart from the shared one.
 */
#include "game/character/random/Extensions.h"

#include "engine/core/App.h"
#include "engine/core/Clock.h"

namespace vexa::character {

Random& Extensions::rng() {
  struct Generator {
    Random random{Clock::UnixSeconds()};
  };
  return PerApp<Generator>().random;
}

}  // namespace vexa::character
