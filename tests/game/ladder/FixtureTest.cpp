#include "engine/core/Json.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/ladder/fixtures/FixtureDAO.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "tests/engine/support/DrivenTest.h"
#include "tests/game/support/RecordTable.h"

namespace vexa {
namespace {

using testing::FieldsAre;
using Type = Fixture::FixtureType;
using FixtureTest = DrivenTest;

Fixture FixtureOf(std::string_view text) { return Fixture::FixtureFromToken(*ParseJson(text)); }
FixtureDAO WrappedOf(std::string_view text) { return FixtureDAO(FromJsonText<FixtureDTO>(text)); }

TEST_F(FixtureTest, RecordIsSound) {
  ExpectSoundRecord<FixtureDTO>([](auto record) { FixtureDAO(record).IsMatchOlderThan48Hours(); });
}

TEST_F(FixtureTest, BothFormsReadTheSameKeys) {
  constexpr std::string_view kText =
      R"({"id": "m1", "type": "doz", "status": "live", "score": "1-0", "tournament_id": 2,
      "round": 3, "group_round": 4, "time_start": 5, "start_in": 6, "time_started": 7, "best_of": 8, "winner": 9,
      "loser": -10, "season": 11, "is_entrance": true, "team1": {"id": 9}, "team2": {"id": 12}, "team1_id": 13})";
  const auto expected =
      FieldsAre("m1", Type::DOZ, Fixture::Status::Live, "Semi-final", 2, 3, 4, 5, 6, 7, 8, 11, true, 12);
  const Fixture plain = FixtureOf(kText);
  EXPECT_THAT(std::tuple(plain.id, plain.fixtureType, plain.status, plain.fixtureName, plain.tournamentID, plain.round,
                         plain.groupRound, plain.timeStart, plain.startsIn, plain.timeStarted, plain.bestOf,
                         plain.season, plain.isEntrance, plain.team2->teamID()),
              expected);
  const FixtureDAO wrapped = WrappedOf(kText);
  EXPECT_THAT(
      std::tuple(wrapped.ID(), wrapped.type(), wrapped.status(), wrapped.name(), wrapped.tournamentID(),
                 wrapped.round(), wrapped.groupRound(), wrapped.timeStart(), wrapped.startIn(), wrapped.timeStarted(),
                 wrapped.bestOf(), wrapped.season(), wrapped.isEntrance(), wrapped.team2.teamID()),
      expected);
  EXPECT_TRUE(plain.IsWinner(9) && plain.IsLoser(-10) && plain.IsInMatch(13));
  EXPECT_FALSE(plain.IsWinner(9 + (1LL << 32)) || plain.IsInMatch(12));
}

TEST_F(FixtureTest, WithoutATypeTheFormsDifferAndWithoutTeamsNeitherFails) {
  const Fixture plain = FixtureOf(R"({"round": 1, "status": "Live", "type": null})");
  EXPECT_THAT(std::tuple(plain.fixtureType, plain.fixtureName, plain.status, plain.score, plain.team1),
              FieldsAre(Type::Ladder, "", Fixture::Status::None, std::nullopt, nullptr));
  const FixtureDAO wrapped = WrappedOf(R"({"round": 1})");
  EXPECT_THAT(std::tuple(wrapped.type(), wrapped.name(), wrapped.team1.teamID()),
              FieldsAre(Type::Major, "Champions", 0));
  EXPECT_EQ(FixtureOf(R"({"type": "Ladder"})").fixtureType, Type::Major);
}

TEST_F(FixtureTest, IsNamedByTypeAndRound) {
  const auto stage = LocalizeHelper::GetTournamentStageFullName;
  const struct {
    const char* type;
    std::vector<int> rounds;
    std::string name;
  } cases[] = {{"major", {1, 3}, stage("champions")},
               {"major", {11}, stage("legends")},
               {"major", {21}, stage("challengers")},
               {"major", {31, 34}, stage("minor_playoff")},
               {"major", {35}, stage("minor_groups")},
               {"major", {36}, stage("pre_minor")},
               {"major", {41, 46}, stage("closed_qual")},
               {"major", {51, 58}, stage("open_qual")},
               {"major", {0, 4, 10, 12, 20, 22, 30, 37, 40, 47, 50, 59}, ""},
               {"ladder", {0, 1}, "Ladder"},
               {"cup", {1}, "Cup Match"},
               {"friendly", {1}, "Friendly Match"},
               {"vuverozivar", {1}, "Final"},
               {"doz", {2}, "Bronze match"},
               {"zavez", {4}, "Quarter-final"},
               {"vureduruv", {10}, "Preliminary round"},
               {"zavez", {0, 5, 11}, ""}};
  for (const auto& [type, rounds, name] : cases)
    for (const int round : rounds)
      EXPECT_EQ(Fixture::GetMatchName(Fixture::FixtureTypeFromType(type), round), name) << type << round;
  EXPECT_EQ(Fixture::GetMatchName(Type{8}, 1), "");
  EXPECT_EQ(Fixture::GetTileStateFromStatus(Fixture::GetStatus("played")), MatchTileState::AlreadyPlayed);
  EXPECT_EQ(Fixture::GetTileStateFromStatus(Fixture::Status{3}), MatchTileState::Undecided);
}

TEST_F(FixtureTest, TakesTheLastTeamOfEachId) {
  std::vector<std::shared_ptr<Team>> teams;
  for (const char* text : {R"({"id": 1})", R"({"id": 3})", R"({"id": 1})"})
    teams.push_back(std::make_shared<Team>(FromJsonText<TeamDTO>(text)));
  Fixture fixture = FixtureOf(R"({"team1_id": 1, "team2_id": 1})");
  fixture.SetTeamsFromIDs(teams);
  EXPECT_THAT(std::tuple(fixture.team1, fixture.team2), FieldsAre(teams[2], nullptr));
}

TEST_F(FixtureTest, CountsAsWatchedByItsFlagOrByANewerMatchOfItsKind) {
  const FixtureDAO major = WrappedOf(R"({"id": "a", "type": "major", "time_started": 100})");
  const FixtureDAO ladder = WrappedOf(R"({"id": "b", "type": "ladder", "time_started": 100})");
  PlayerPrefsManager::TrySetNewestMatchInTournamentWatchedTimeStarted(Type::DOZ, 0, 99);
  EXPECT_FALSE(ladder.IsThisOrNewerMatchWatch());
  PlayerPrefsManager::TrySetNewestMatchInTournamentWatchedTimeStarted(Type::DOZ, 0, 100);
  EXPECT_TRUE(ladder.IsThisOrNewerMatchWatch() && !ladder.IsWatched());
  EXPECT_FALSE(major.IsThisOrNewerMatchWatch());
  PlayerPrefsManager::SetMatchIsWatched("a");
  EXPECT_TRUE(major.IsThisOrNewerMatchWatch());

  FixtureDAO old;
  old.GetDataTransferObject().time_start = static_cast<int>(kStartUtc) - 172'800;
  EXPECT_TRUE(old.IsMatchOlderThan48Hours());
  ++old.GetDataTransferObject().time_start;
  EXPECT_FALSE(old.IsMatchOlderThan48Hours());
}

}  // namespace
}  // namespace vexa
