#pragma once

#include <string>

#include "game/Engine.h"

namespace vexa {

/// One statistic of both teams. Its name is the key of its title.
struct TeamStatComparer {
  /// The main team's share of the sum; half when both have nothing.
  float compareStatValue() const {
    const float sum = MainTeamStat + OpposingTeamStat;
    return sum == 0 ? 0.5f : MainTeamStat / sum;
  }

  std::string StatName;
  float MainTeamStat = 0, OpposingTeamStat = 0;
  bool IsPercentage = false;
};

}  // namespace vexa
