#pragma once

#include "game/viewer/MatchTypes.h"

namespace vexa {

ENUM(MapRoundTypes, Normal, Overtime, Final);

/// One team in one round.
struct TeamRoundStatus {
  int MembersKilled = 0;
  RoundTypes RoundType = RoundTypes::None;  ///< how it won; `None` when it lost
  Color TeamColor;                          ///< of the side it played
};

struct RoundStatus {
  int RoundNumber = 0;  ///< from 1
  TeamRoundStatus MainTeam, OpposingTeam;
};

/// The map's score after a group of rounds.
struct MapRoundStatus {
  MapRoundTypes RoundType = MapRoundTypes::Normal;
  int MainTeamRoundsWon = 0;
  int OpposingTeamRoundsWon = 0;
};

/// A half or a block of overtime, round by round.
struct MapRoundStats {
  MapRoundStatus Status;
  std::vector<RoundStatus> Rounds;
};

}  // namespace vexa
