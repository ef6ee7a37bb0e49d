#pragma once

#include "game/ladder/fixtures/Fixture.h"
#include "game/matchday/Veto.h"
#include "game/squad/Team.h"

namespace vexa {

/// The older, flat form of `PreMatchDAO`, in which every key may be missing.
struct PrematchData {
  static PrematchData PrematchDataFromToken(const Json& data);

  // First what a match that is put together by hand needs, so that these can be given in braces.
  std::optional<Team> team1 = {}, team2 = {};
  Fixture::FixtureType fixtureType = Fixture::FixtureType::Ladder;
  std::vector<std::string> maps = {};
  std::vector<int> winChancesTeam1 = {}, winChancesTeam2 = {};
  std::vector<Veto> vetoes = {};

  std::string id = {}, type = {}, score = {}, fixtureName = {};
  int tournamentID = 0, round = 0, groupRound = 0, bestOf = 0, winner = 0, loser = 0;
  std::int64_t timeStart = 0, startIn = 0, timeStarted = 0;
  Fixture::Status status = Fixture::Status::None;
};

}  // namespace vexa
