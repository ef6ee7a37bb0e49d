#include "game/matchday/tactics/AutoSetPlayerClass.h"

#include <algorithm>

namespace vexa {

std::vector<AutoSetPlayerClass> AutoSetPlayerClass::PlaceGreedily(std::vector<AutoSetPlayerClass> candidates) {
  std::vector<AutoSetPlayerClass> placed;
  while (!candidates.empty()) {
    const AutoSetPlayerClass best = *std::ranges::max_element(candidates, {}, &AutoSetPlayerClass::strength);
    placed.push_back(best);
    std::erase_if(candidates, [&](const AutoSetPlayerClass& other) {
      return other.playerID == best.playerID || other.mapPosition == best.mapPosition;
    });
  }
  std::ranges::sort(placed, {}, &AutoSetPlayerClass::mapPosition);
  return placed;
}

}  // namespace vexa
