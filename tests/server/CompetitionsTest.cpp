#include <gmock/gmock.h>

#include <set>

#include "server/world/competitions/Circuit.h"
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
  EXPECT_EQ(pairs.size(), matches) << "two teams meet twice";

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
    for (const Id team : tournament.entrants) {
      if (!tournament.StageOf(team)) continue;  // too weak for the major
      byPlace[PlaceOf(world, tournament, team).value()] = team;
      expectNew(tournament.PrizeId(team));
      EXPECT_EQ(PlacingOf(world, tournament, team, tournament.season.End()).status == "eliminated", byPlace[1] != team);
    }
    EXPECT_EQ(byPlace.size(), std::min<std::size_t>(tournament.entrants.size(), 76));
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

class LadderRewards : public Competitions {
 protected:
  void SetPoints(int points) {
    ChangeHome([&](Team& team) { team.ladder.points = team.ladder.seasonHigh = points; });
  }
  /// x for what is claimed, ! for what can be.
  static std::string Marks(const Json& rewards) {
    std::string marks;
    for (const Json& reward : rewards) marks += reward["claimed"] ? 'x' : reward["claimable"] ? '!' : '-';
    return marks;
  }
  Json Ladder() { return Data("ladder/get-ladder"); }
  Json ClaimTier(int season) {
    return Data("ladder/claim-tier-rewards", {{"season", std::to_string(season)}})["reward"];
  }
};

TEST_F(LadderRewards, AreClaimedInOrderAndAWholeTierOnceItIsLeft) {
  SetPoints(635);
  EXPECT_EQ(Marks(Ladder()["rewards"]), "xx!-------");
  const int season = Ladder()["season"]["season"];
  EXPECT_EQ(ClaimTier(season), nullptr);
  EXPECT_TRUE(Data("ladder/claim-reward")["success"]);
  EXPECT_FALSE(Data("ladder/claim-reward")["success"]);

  SetPoints(720);
  const Json slots = Ladder()["claimable_tier"]["rewards"];
  EXPECT_EQ(Marks(slots), "xxx!!!!!!!");
  EXPECT_EQ(ClaimTier(season + 1), nullptr);
  const Json groups = ClaimTier(season);
  ASSERT_EQ(groups.size(), 7);
  for (std::size_t slot = 3; slot < 10; ++slot) {
    const bool isCrate = slot == 4 || slot == 9;
    EXPECT_EQ(groups[slot - 3].value("is_crate", false), isCrate) << slot;
    if (!isCrate) EXPECT_EQ(groups[slot - 3]["rewards"], Json::array({slots[slot]["reward"]})) << slot;
  }
  EXPECT_EQ(Marks(Ladder()["rewards"]), "!!--------");

  // Falling and rising again opens nothing anew.
  const auto cash = Home().cash;
  SetPoints(640);
  EXPECT_EQ(Marks(Ladder()["rewards"]), "xxxxxxxxxx");
  EXPECT_FALSE(Data("ladder/claim-reward")["success"]);
  SetPoints(705);
  EXPECT_EQ(ClaimTier(season), nullptr);
  EXPECT_EQ(Home().cash, cash);
}

TEST_F(LadderRewards, ASeasonsEndDropsThePlayersTeamAndKeepsItsUnclaimedRewards) {
  SetPoints(635);
  const Json season = Ladder()["season"];
  SetPoints(845);
  const std::int64_t cash = Home().cash;
  server.Wind(season["end_in"]);

  const Json ladder = Ladder();
  EXPECT_EQ(Home().cash, cash + 2500 + 2700) << "of its own tier, which isn't full";
  EXPECT_EQ(ladder["rating"]["season_high_rating"], 445);
  EXPECT_EQ(Marks(ladder["rewards"]) + Marks(ladder["rewards_next_tier"]), "xxxx----------------");
  EXPECT_EQ(ClaimTier(ladder["season"]["season"]), nullptr);
  for (const auto& [tier, groups] : {std::pair(6, 8), std::pair(7, 10)}) {
    EXPECT_EQ(Ladder()["claimable_tier"]["tier"], tier);
    EXPECT_EQ(Ladder()["claimable_tier"]["season"], season["season"]);
    EXPECT_EQ(ClaimTier(season["season"]).size(), groups);
  }
  EXPECT_FALSE(Ladder().contains("claimable_tier"));
  SetPoints(610);
  EXPECT_EQ(ClaimTier(ladder["season"]["season"]).size(), 6);
}

TEST_F(LadderRewards, TheBestOfAllSeasonsCountsForTheAchievement) {
  const auto promotions = [&] {
    const Json all = Data("team/get-achievements", {{"team_id", std::to_string(homeId)}})["achievements"];
    return std::ranges::find(all, "up_rising", [](const Json& one) { return one["type"]; })->at("current_value");
  };
  ChangeHome([](Team& team) { team.ladder = {}; });
  EXPECT_EQ(promotions(), 0);
  SetPoints(1650);
  EXPECT_EQ(promotions(), 15);
  server.Wind(200 * kDay);
  EXPECT_EQ(promotions(), 15);
  EXPECT_LT(Home().ladder.Tier(), 8);
}

TEST_F(LadderRewards, ALetterTellsEachSeasonsEndThatCostPoints) {
  const auto letters = [&] {
    std::vector<Time> times;
    const Json inbox = Data("message/get-messages", {{"offset", "0"}, {"limit", "50"}});
    for (const Json& message : inbox["messages"])
      if (message["type"] == "staff" && message["message_type"] == 18) times.push_back(message["time"]);
    return times;
  };
  SetPoints(845);
  const Season first = LadderSeason(server.Snapshot(), kStart);
  server.Wind(first.End() + first.length - kStart + 5 * kHour);
  EXPECT_THAT(letters(), ElementsAre(first.End() + first.length, first.End()));
  SetPoints(LadderStanding::kLowestPoints);
  server.Wind(first.length);
  EXPECT_EQ(letters().size(), 2) << "nothing was lost";
}

TEST_F(LadderRewards, AFullTopTierOutlastsItsSeason) {
  SetPoints(1705);
  const Json season = Ladder()["season"];
  SetPoints(1850);
  server.Wind(season["end_in"]);

  EXPECT_EQ(Ladder()["claimable_tier"]["tier"], 17);
  EXPECT_EQ(ClaimTier(season["season"]).size(), 10);
  EXPECT_EQ(Home().ladder.Tier(), 14);
}

TEST_F(LadderRewards, NobodyFallsBelowTheFirstTier) {
  server.Change([](World& world) {
    for (Team& team : world.teams) team.ladder = {};
  });
  EXPECT_FALSE(Ladder().contains("claimable_tier"));
  EXPECT_EQ(Ladder()["rating"]["season_high_rating"], 0);
  EXPECT_EQ(Data("ladder/get-rank")["global_top"][0]["rating"], 0);
  Data("match/play", {{"match_id", Data("ladder/create-match")["match_id"]}});
  for (const Team& team : server.Snapshot().teams) EXPECT_EQ(team.ladder.Tier(), 1);
}

TEST_F(Competitions, TheRankingShowsTheOwnTeamWhereverItStands) {
  for (const int points : {0, 800, 9000}) {
    ChangeHome([&](Team& team) { team.ladder.points = points; });
    const Json ranking = Data("ladder/get-rank");
    int lastRank = 0, lastRating = 1 << 20, own = 0;
    for (const char* run : {"global_top", "global_bottom"}) {
      for (const Json& row : ranking[run]) {
        EXPECT_GT(row["global_rank"], std::exchange(lastRank, row["global_rank"]));
        EXPECT_LE(row["rating"], std::exchange(lastRating, row["rating"]));
        own += row["is_selected_team"] && row["team"]["id"] == homeId;
      }
    }
    EXPECT_EQ(own, 1) << points;
  }
}

}  // namespace
}  // namespace server
