#include "game/tournaments/older/GroupStandingData.h"

#include "engine/core/Json.h"

namespace vexa {

GroupStandingData GroupStandingData::GroupStandingDataFromToken(const Json& row) {
  GroupStandingData standing;
  standing.ReadResults(row);
  ReadInto(standing.mapScore, row, "map_score");
  ReadInto(standing.mapScoreAgainst, row, "map_score_against");
  ReadInto(standing.roundScore, row, "round_score");
  ReadInto(standing.roundScoreAgainst, row, "round_score_against");
  standing.SetEnums();
  return standing;
}

void GroupStandingData::SetEnums() {
  using enum StandingStatus;
  using enum StandingProgress;
  constexpr struct {
    int wins, losses;
    std::array<StandingStatus, 3> marks;
    StandingProgress progress;
  } kRecords[] = {{1, 0, {Won, Undecided, Undecided}, Contender},
                  {0, 1, {Lost, Undecided, Undecided}, Contender},
                  {2, 0, {Won, Won, Undecided}, Advanced},
                  {0, 2, {Lost, Lost, Undecided}, Eliminated},
                  {1, 1, {Won, Lost, Undecided}, Contender},
                  {1, 2, {Won, Lost, Lost}, Eliminated},
                  {2, 1, {Lost, Won, Won}, Advanced}};
  for (const auto& record : kRecords) {
    if (record.wins != wins || record.losses != losses) continue;
    standingStatus = record.marks;
    standingProgress = record.progress;
  }
}

}  // namespace vexa
