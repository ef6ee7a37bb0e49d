#pragma once

#include <array>

#include "game/tournaments/StandingData.h"

namespace vexa {

/// A row of a group of four, where two wins advance and two losses eliminate.
struct GroupStandingData : StandingData {
  MEMBER_ENUM(StandingStatus, Won, Lost, Undecided);
  MEMBER_ENUM(StandingProgress, Advanced, Eliminated, Contender);

  static GroupStandingData GroupStandingDataFromToken(const Json& row);

  /// They follow from the two counts alone, not from the order of the results.
  std::array<StandingStatus, 3> standingStatus = {StandingStatus::Undecided, StandingStatus::Undecided,
                                                  StandingStatus::Undecided};
  StandingProgress standingProgress = StandingProgress::Contender;
  int mapScore = 0, mapScoreAgainst = 0;
  int roundScore = 0, roundScoreAgainst = 0;

 private:
  void SetEnums();
};

}  // namespace vexa
