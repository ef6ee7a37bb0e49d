#include <gmock/gmock.h>

#include <set>

#include "server/world/Circuit.h"
#include "tests/server/ServerTest.h"

namespace server {
namespace {

using testing::ElementsAre;

using Competitions = ServerTest;

void ExpectStagePlayedOut(const World& world, const Tournament& tournament, std::size_t stage) {
  const StageFormat& format = tournament.format->stages[stage];
  std::set<std::set<Id>> pairs;
  std::size_t matches = 0;
  for (const std::vector<Id>& round : tournament.stages[stage].rounds) {
    std::set<Id> playing;
    for (const Id id : round) {
      const Match& match = world.matches.at(id);
      ASSERT_TRUE(match.result);
      for (const Id team : match.teams) EXPECT_TRUE(playing.insert(team).second) << "plays twice in a round";
      pairs.insert({match.teams[0], match.teams[1]});
      ++matches;
    }
  }
  if (format.kind != StageFormat::Kind::Swiss) EXPECT_EQ(pairs.size(), matches);

  std::map<int, int> throughByGroup;
  for (const Standing& row : Ranking(world, tournament, stage)) {
    const bool isThrough = tournament.StageOf(row.team) > stage;
    throughByGroup[row.group] += isThrough;
    if (format.kind == StageFormat::Kind::Swiss) EXPECT_EQ(isThrough ? row.wins : row.losses, 3);
    if (format.kind == StageFormat::Kind::Groups) EXPECT_EQ(row.wins + row.losses, 3);
    if (format.kind == StageFormat::Kind::Knockout) EXPECT_LE(row.losses, 1);
  }
  if (format.kind == StageFormat::Kind::Groups)
    for (const auto& [group, through] : throughByGroup) EXPECT_EQ(through, 2);
}

TEST_F(Competitions, EveryFormatIsPlayedToItsEndUnderIdsOfItsOwn) {
  World world = server.Snapshot();
  EXPECT_TRUE(world.matches.empty()) << "starting a server must not cost a match";
  for (const int week : {0, 1, 2}) CurrentSecondary(world, world.teams[0], kStart + week * 7 * kDay);
  TournamentsOf(world, world.teams[0], kStart);

  std::set<std::string_view> types;
  std::set<Id> ids;
  const auto expectNew = [&](Id id) { EXPECT_TRUE(id > world.teams.back().id && ids.insert(id).second) << id; };
  for (Tournament& tournament : world.tournaments) {
    SCOPED_TRACE(tournament.format->type);
    types.insert(tournament.format->type);
    Advance(world, tournament, tournament.season.End());
    ASSERT_TRUE(tournament.isOver);
    for (std::size_t stage = 0; stage < tournament.stages.size(); ++stage)
      ExpectStagePlayedOut(world, tournament, stage);

    std::map<int, Id> byPlace;
    expectNew(tournament.id);
    for (const Id team : tournament.Entrants()) {
      byPlace[PlaceOf(world, tournament, team).value()] = team;
      expectNew(tournament.PrizeId(team));
      EXPECT_EQ(StatusOf(world, tournament, team) == "eliminated", byPlace[1] != team);
    }
    EXPECT_EQ(byPlace.size(), tournament.Entrants().size());
    for (const Id id : tournament.stages.back().rounds.back()) {
      const Match& decider = world.matches.at(id);  // the final is round 1, the bronze match round 2
      EXPECT_EQ(byPlace[2 * decider.round - 1], decider.Winner());
      EXPECT_EQ(byPlace[2 * decider.round], decider.Loser());
    }
  }
  for (const auto& [id, match] : world.matches)
    for (const Id own : {id, match.RewardId(0), match.RewardId(1)}) expectNew(own);
  EXPECT_THAT(types, ElementsAre("doz", "major", "vureduruv", "vuverozivar", "zavez"));
}

TEST_F(Competitions, StagesOfTheMajorFollowTheClock) {
  ChangeHome([](Team& team) {
    for (Player& player : team.players) player.skills.fill(0);
    for (Card& card : team.cards) card.level = 1;
  });
  const auto stage = [&](const char* key) { return Data("major/get-stage", {{"stage", key}}); };
  EXPECT_EQ(stage("open_qual")["status"], "prequalified");
  EXPECT_EQ(stage("minor_groups")["status"], "active");
  EXPECT_EQ(stage("minor_groups")["table"].size(), 4);
  EXPECT_EQ(stage("minor_groups")["matches"].size(), 6);
  EXPECT_EQ(stage("legends")["status"], "not_drawn");
  const Json status = Data("major/get-status");
  ASSERT_EQ(status["stages"].size(), 6);

  server.Wind(status["stages"][5]["time"].get<double>() - kStart);
  EXPECT_EQ(stage("minor_groups")["status"], "eliminated");
  EXPECT_EQ(stage("legends")["status"], "not_qualified");
  EXPECT_EQ(stage("legends")["table"].size(), 16);
  const Json bracket = stage("champions")["rounds"];
  ASSERT_EQ(bracket.size(), 2);
  EXPECT_EQ(bracket[1]["matches"][0]["team2_id"], bracket[0]["matches"][1]["winner"]);
  EXPECT_EQ(Data("team/get-home")["major_status"]["current_stage"], "minor_groups");

  server.Wind(Data("major/get-status")["next_major_start_in"]);
  EXPECT_EQ(Data("major/get-status")["major_id"], status["major_id"].get<int>() + 1);
  EXPECT_EQ(Data("major/get-status")["team"]["status"], "active");
}

TEST_F(Competitions, LadderRewardsAreClaimedInOrderAndAWholeTierOnceItIsLeft) {
  ChangeHome([](Team& team) { team.ladder.points = 645; });
  const auto flags = [&](const char* key) {
    std::string marks;
    const Json ladder = Data("ladder/get-ladder");
    for (const Json& reward : ladder["rewards"]) marks += reward[key] ? 'x' : '-';
    return marks;
  };
  EXPECT_EQ(flags("claimed") + flags("claimable"), "x-----x---");
  EXPECT_FALSE(Data("ladder/claim-tier-rewards")["success"]);
  EXPECT_TRUE(Data("ladder/claim-reward")["success"]);
  EXPECT_FALSE(Data("ladder/claim-reward")["success"]);

  ChangeHome([](Team& team) { team.ladder.points = 720; });
  EXPECT_EQ(Data("ladder/get-ladder")["claimable_tier"]["tier"], 6);
  const Team before = Home();
  EXPECT_TRUE(Data("ladder/claim-tier-rewards")["success"]);
  EXPECT_EQ(Home().keys, before.keys + 2);
  EXPECT_EQ(Home().skins.size(), before.skins.size() + 1);
  EXPECT_FALSE(Data("ladder/get-ladder").contains("claimable_tier"));
  EXPECT_EQ(flags("claimable"), "x----");
}

TEST_F(Competitions, TheRankingShowsTheOwnTeamWhereverItStands) {
  for (const int points : {0, 800, 9000}) {
    ChangeHome([&](Team& team) { team.ladder.points = points; });
    const Json ranking = Data("ladder/get-rank");
    int lastRank = 0, own = 0;
    for (const char* run : {"global_top", "global_bottom"}) {
      for (const Json& row : ranking[run]) {
        EXPECT_GT(row["global_rank"], std::exchange(lastRank, row["global_rank"]));
        own += row["is_selected_team"] && row["team"]["id"] == homeId;
      }
    }
    EXPECT_EQ(own, 1) << points;
  }
}

}  // namespace
}  // namespace server
