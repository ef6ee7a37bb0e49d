#pragma once

#include "engine/core/Random.h"
#include "game/Engine.h"

namespace vexa {

/// While it lives, the shared generator runs from this seed; afterwards it goes on as if nothing had been drawn.
class SeededRandom {
 public:
  explicit SeededRandom(std::int64_t seed) { Random::Shared().Seed(seed); }
  ~SeededRandom() { Random::Shared() = before; }
  SeededRandom(const SeededRandom&) = delete;
  SeededRandom& operator=(const SeededRandom&) = delete;

 private:
  Random before = Random::Shared();
};

}  // namespace vexa
