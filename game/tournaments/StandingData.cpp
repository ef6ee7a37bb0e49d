#include "game/tournaments/StandingData.h"

#include "engine/core/Json.h"
#include "game/squad/Team.h"

namespace vexa {

void StandingData::SetTeamFromID(std::span<const std::shared_ptr<Team>> teams) {
  for (const std::shared_ptr<Team>& candidate : teams)
    if (candidate->teamID() == teamID) team = candidate;
}

void StandingData::ReadResults(const Json& row) {
  ReadInto(wins, row, "wins");
  ReadInto(losses, row, "losses");
  ReadInto(matches, row, "matches");
  ReadInto(teamID, row, "team_id");
}

Minor64TStandingData Minor64TStandingData::Minor64TStandingDataFromToken(const Json& row) {
  Minor64TStandingData standing;
  standing.ReadResults(row);
  ReadInto(standing.roundScore, row, "round_score");
  ReadInto(standing.roundScoreAgainst, row, "round_score_against");
  return standing;
}

SwissStandingData SwissStandingData::SwissStandingDataFromToken(const Json& row) {
  SwissStandingData standing;
  standing.ReadResults(row);
  ReadInto(standing.roundWins, row, "round_score");
  ReadInto(standing.roundLosses, row, "round_score_against");
  if (standing.wins >= 3)
    standing.standingProgress = StandingProgress::Advanced;
  else if (standing.losses >= 3)
    standing.standingProgress = StandingProgress::Eliminated;
  return standing;
}

}  // namespace vexa
