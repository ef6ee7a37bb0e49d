#include "game/matchday/PrematchData.h"

#include "game/matchday/WinChances.h"

namespace vexa {

PrematchData PrematchData::PrematchDataFromToken(const Json& data) {
  PrematchData match;
  ReadInto(match.id, data, "id");
  match.status = Fixture::GetStatus(Read<std::string>(data, "status"));
  ReadInto(match.score, data, "score");
  ReadInto(match.round, data, "round");
  if (const auto type = Read<std::optional<std::string>>(data, "type")) {
    match.type = *type;
    match.fixtureType = Fixture::FixtureTypeFromType(*type);
    match.fixtureName = Fixture::GetMatchName(match.fixtureType, match.round);
  }
  ReadInto(match.tournamentID, data, "tournament_id");
  ReadInto(match.groupRound, data, "group_round");
  ReadInto(match.bestOf, data, "best_of");
  ReadInto(match.winner, data, "winner");
  ReadInto(match.loser, data, "loser");
  ReadInto(match.timeStart, data, "time_start");
  ReadInto(match.startIn, data, "start_in");
  ReadInto(match.timeStarted, data, "time_started");
  match.team1 = WrapIfPresent<Team>(Read<std::shared_ptr<TeamDTO>>(data, "team1"));
  match.team2 = WrapIfPresent<Team>(Read<std::shared_ptr<TeamDTO>>(data, "team2"));
  match.vetoes = WrapAll<Veto>(Read<Records<VetoDTO>>(data, "veto"));
  ReadInto(match.maps, data, "maps");
  if (const auto chances = Read<WinChances>(data, "win_chance")) {
    match.winChancesTeam1 = WinChancesOf(chances, 0);
    match.winChancesTeam2 = WinChancesOf(chances, 1);
  }
  return match;
}

}  // namespace vexa
