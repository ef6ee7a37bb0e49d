/*
 * Changes the home team's squad through the server's calls and checks what the later replies and
 * the stored team show. The fixture copies the team before a test does anything, and tests take
 * ids and expected values from that copy. Most changes go through a helper that sends them twice
 * and compares the standing after each, which works because the clock stands still in between.
 * Refused calls are held against one standing taken beforehand. The tests on names, viewers and
 * star candidates repeat a draw many times instead, since one draw would prove little.
 */
#include <gmock/gmock.h>

#include <set>

#include "server/world/Transfers.h"
#include "tests/server/ServerTest.h"

namespace server {
namespace {

using testing::Contains;
using testing::Not;

class SquadPathsTest : public ServerTest {
 protected:
  static std::string Text(Id id) { return std::to_string(id); }

  /// Twice, as from a game that was closed before the reply came: both succeed, and the second changes nothing.
  void Do(const std::string& path, const Fields& fields) {
    // `at` throws when the reply has no data, so a call that fails outright ends the test here.
    EXPECT_EQ(Data(path, fields).at("success"), true) << path;
    const Json once = Standing();
    EXPECT_EQ(Data(path, fields).at("success"), true) << path;
    EXPECT_EQ(Standing(), once) << path;
  }
  // An array of two replies. The overview is kept whole, so what stands beside its `data` is
  // compared as well.
  Json Standing() { return {Reply("player/get-player-overview"), Data("tactics/get-tactics")}; }
  Json PlayerRecord(Id id) { return Data("player/get-player", {{"player_id", Text(id)}}).at("player"); }

  // Both sides of each map are checked, since a swap has to reach all the stored placements and
  // not just the line-up.
  void ExpectOnEveryMap(Id comer, Id leaver) {
    const Team team = Home();
    EXPECT_EQ(team.LineUp().size(), 5);
    for (const MapTactics& map : team.tactics) {
      for (const auto& side : {map.attackers, map.defenders}) {
        EXPECT_THAT(side, Contains(comer));
        EXPECT_THAT(side, Not(Contains(leaver)));
      }
    }
  }

  // The base has already added the team when this copy is made. It must stay declared above the
  // two players, which are initialised from it. Index 1 plays in the line-up and index 6 sits on
  // the bench.
  const Team before = Home();
  const Player regular = before.players.at(1), reserve = before.players.at(6);
};

TEST_F(SquadPathsTest, WhoMovesUpPlaysFromTheNextMatchOn) {
  const auto create = [&] {
    return Fields{{"match_id", Data("ladder/create-match").at("match_id").get<std::string>()}};
  };
  // Searches the whole text of the match for the id, wherever in the reply it may stand.
  const auto names = [&](const Json& match, Id id) { return match.dump().find(Text(id)) != std::string::npos; };
  const Fields played = create();
  Data("match/play", played);
  // Created before the swap but played after it, so it shows that the five are chosen when a match
  // is played, not when it is made.
  const Fields waiting = create();

  Do("player/swap-players-in-out", {{"player_in", Text(reserve.id)}, {"player_out", Text(regular.id)}});

  ExpectOnEveryMap(reserve.id, regular.id);
  const Json next = Data("match/play", waiting).at("match"), last = Data("match/get-info", played).at("match");
  EXPECT_TRUE(names(next, reserve.id));
  EXPECT_FALSE(names(next, regular.id));
  EXPECT_TRUE(names(last, regular.id));
  EXPECT_FALSE(names(last, reserve.id));
}

TEST_F(SquadPathsTest, ASoldPlayerPaysOnceFreesHisSkinsAndRetires) {
  // Gives the sale a skin to free; the wearer's id must be back at 0 afterwards.
  ChangeHome([&](Team& team) { team.skins.front().playerId = reserve.id; });

  Do("transfer/sell-player", {{"player_id", Text(reserve.id)}});

  // The price is added once although the sale was sent twice.
  EXPECT_EQ(Home().cash, before.cash + reserve.SellValue());
  EXPECT_EQ(Home().players.size(), 7);
  EXPECT_EQ(Home().skins.front().playerId, 0);
  // The sale took place at kStart, so this is the last second of the thirty days in which the
  // player stays active.
  time = kStart + 30 * kDay - 1;
  EXPECT_EQ(PlayerRecord(reserve.id).at("team"), nullptr);
  EXPECT_EQ(PlayerRecord(reserve.id).at("status"), "active");
  time = kStart + 30 * kDay;
  EXPECT_EQ(PlayerRecord(reserve.id).at("status"), "retired");
}

TEST_F(SquadPathsTest, RefusesWhatWouldBreakTheSquad) {
  const Team other = server.Snapshot().teams.back();
  const std::string stranger = Text(other.players.back().id);
  // A regular may not be sold, whoever comes in must be an own reserve, and a star is chosen by a
  // number from 1 to 3, so 0 and 4 fail.
  const std::pair<std::string, Fields> calls[] = {
      {"transfer/sell-player", {{"player_id", Text(regular.id)}}},
      {"transfer/sell-player", {{"player_id", stranger}}},
      {"player/swap-players-in-out", {{"player_in", Text(before.players[0].id)}, {"player_out", Text(regular.id)}}},
      {"player/swap-players-in-out", {{"player_in", Text(reserve.id)}, {"player_out", Text(reserve.id)}}},
      {"player/swap-players-in-out", {{"player_in", stranger}, {"player_out", Text(regular.id)}}},
      {"player/set-streaming", {{"player_id", stranger}, {"streaming", "1"}}},
      {"player/unset-skin", {{"skin_id", Text(other.skins.front().id)}}},
      {"tutorial/select-star-player", {{"player", "0"}}},
      {"tutorial/select-star-player", {{"player", "4"}}}};
  // Taken once for all calls, so a change by one of them would show in its own comparison.
  const Json standing = Standing();
  for (const auto& [path, fields] : calls) {
    EXPECT_EQ(Data(path, fields).at("success"), false) << path;
    EXPECT_EQ(Standing(), standing) << path;
  }
}

TEST_F(SquadPathsTest, FreeAgentsAndYouthsBearNoTeamMatesName) {
  // A copy, so `team` points into it and the server's world is left alone.
  World world = server.Snapshot();
  Team& team = *world.FindTeam(homeId);
  const auto expectNew = [&](const Player& newcomer) {
    for (const Player& player : team.players) {
      EXPECT_NE(player.firstName, newcomer.firstName);
      EXPECT_NE(player.lastName, newcomer.lastName);
    }
  };
  // Sixty days bring many newcomers, as a clash of names on a single day could be missed by luck.
  for (int day = 0; day < 60; ++day) {
    const Time now = kStart + day * kDay;
    for (const FreeAgentOffer& offer : FreeAgentsOf(world, team, now)) expectNew(offer.thing);
    expectNew(Academy::WithNextYouth(world, team, now).youth);
  }
}

TEST_F(SquadPathsTest, TheNextTrainingFollowsTheSwitch) {
  Do("player/set-streaming", {{"player_id", Text(before.players[0].id)}, {"streaming", "1"}});
  Do("player/set-streaming", {{"player_id", Text(before.players[5].id)}, {"streaming", "0"}});
  const Json results = Data("training/run-team-training").at("results");
  // Results stand in the order of the players, so 0 and 5 are the two switched above.
  EXPECT_EQ(results[0].at("type"), "streaming");
  EXPECT_EQ(results[5].at("type"), "training");
}

TEST_F(SquadPathsTest, EachStreamHasItsOwnNumberOfViewers) {
  constexpr int kStreams = 20;
  // One token for each stream lets all of them run at the same moment, so the clock cannot be what
  // tells the numbers apart.
  ChangeHome([](Team& team) {
    team.players.front().isStreaming = true;
    team.trainingTokens.Add(kStreams, kStart);
  });
  std::set<int> viewers;
  for (int stream = 0; stream < kStreams; ++stream)
    viewers.insert(Data("training/run-team-training").at("results")[0].at("views_added").get<int>());
  // More than 15 of the 20 must differ; a few equal draws are allowed.
  EXPECT_GT(viewers.size(), kStreams * 3 / 4);
}

TEST_F(SquadPathsTest, TakesASkinOff) {
  ChangeHome([&](Team& team) { team.skins.front().playerId = reserve.id; });
  Do("player/unset-skin", {{"skin_id", Text(before.skins.front().id)}});
  EXPECT_EQ(PlayerRecord(reserve.id).at("equipment").at("skins"), Json::array());
}

TEST_F(SquadPathsTest, TheStarReplacesTheWeakestOnceAndComesLastOfTheFive) {
  // Found before the call, because afterwards this player has left the team.
  const Id weakest = std::ranges::min(before.LineUp(), {}, &Player::Strength)->id;
  // The list counts from 0 and the call from 1, so entry 1 is chosen with "2".
  const Id star = Data("tutorial/get-star-players").at("players")[1].at("id");

  Do("tutorial/select-star-player", {{"player", "2"}});
  // A second choice, of another star, must change nothing, as the checks below still expect the
  // first.
  Data("tutorial/select-star-player", {{"player", "3"}});

  ExpectOnEveryMap(star, weakest);
  EXPECT_EQ(Home().LineUp().back()->id, star);
  EXPECT_EQ(Home().cash, before.cash);
  EXPECT_EQ(PlayerRecord(weakest).at("team"), nullptr);
}

TEST_F(SquadPathsTest, EveryTeamsCandidatesAreBestAsRiflerSniperAndSupport) {
  const std::string_view roles[] = {"rif", "sni", "sup"};
  // Each token adds a team of its own, so 63 sets of candidates are checked.
  for (int team = 1; team < 64; ++team) {
    const std::string token = "token " + std::to_string(team);
    server.AddTeam(token);
    const Json players = Json::parse(server.Ask("tutorial/get-star-players", {{"token", token}}))["data"]["players"];
    for (std::size_t place = 0; place < std::size(roles); ++place) {
      // Place 0 must be strictly better as "rif" than in the other roles, place 1 as "sni" and
      // place 2 as "sup".
      const Json& values = players.at(place).at("roles");
      for (const auto& [role, value] : values.items())
        if (role != roles[place]) EXPECT_LT(value, values.at(std::string(roles[place]))) << token << " " << role;
    }
  }
}

TEST_F(SquadPathsTest, TurnsTheTopPercentageRoundForAnotherTeam) {
  const std::string asked = Text(regular.id);
  server.AddTeam("rival");
  const Json seen = Json::parse(server.Ask("player/get-player", {{"token", "rival"}, {"player_id", asked}}));
  const double own = PlayerRecord(regular.id)["equipment"]["top_percent"];
  // A player in the top 30 percent for his own team is shown as 70 to the rival.
  EXPECT_NEAR(seen["data"]["player"]["equipment"]["top_percent"].get<double>(), 100 - own, 1e-6);
}

}  // namespace
}  // namespace server
