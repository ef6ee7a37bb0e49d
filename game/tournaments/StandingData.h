#pragma once

#include "game/Engine.h"

namespace vexa {

class Team;

/// What every row of a table tells.
struct StandingData {
  /// Takes the last team that has `teamID`, if there is one.
  void SetTeamFromID(std::span<const std::shared_ptr<Team>> teams);

  int teamID = 0;
  int wins = 0;
  int losses = 0;
  int matches = 0;
  std::shared_ptr<Team> team;  ///< null when the reply doesn't list it

 protected:
  void ReadResults(const Json& row);
};

/// A row of a round-robin group.
struct Minor64TStandingData : StandingData {
  static Minor64TStandingData Minor64TStandingDataFromToken(const Json& row);

  int roundScore = 0;
  int roundScoreAgainst = 0;
};

/// A row of a Swiss table, where three wins advance and three losses eliminate.
struct SwissStandingData : StandingData {
  MEMBER_ENUM(StandingProgress, Advanced, Eliminated, Contender);

  static SwissStandingData SwissStandingDataFromToken(const Json& row);

  int roundWins = 0;
  int roundLosses = 0;
  StandingProgress standingProgress = StandingProgress::Contender;
};

}  // namespace vexa
