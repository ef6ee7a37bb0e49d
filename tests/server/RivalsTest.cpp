#include <map>

#include "server/world/competitions/Ladder.h"
#include "tests/server/ServerTest.h"

namespace server {
namespace {

/// The teams that nobody plays.
class Rivals : public ServerTest {
 protected:
  /// From the weakest to the best.
  std::vector<Team> Sorted() const {
    const World world = server.Snapshot();
    std::vector<Team> teams(world.teams.begin(), world.teams.end());
    std::erase_if(teams, [&](const Team& team) { return team.id == homeId; });
    std::ranges::sort(teams, {}, &Team::Strength);
    return teams;
  }

  const Season season = LadderSeason(server.Snapshot(), kStart);
};

TEST_F(Rivals, TrainWithEachSeasonAndKeepTheLadderAlive) {
  const std::vector<Team> before = Sorted();
  server.Wind(season.End() - kStart - 1);
  Reply("ladder/get-ladder");
  EXPECT_EQ(Sorted().back().Strength(), before.back().Strength()) << "the season isn't over";

  server.Wind(1 + 5 * season.length);
  const Json ranking = Data("ladder/get-rank")["global_top"];
  EXPECT_NEAR(ranking[0]["rating"], 1660, 60);
  const std::vector<Team> after = Sorted();
  EXPECT_NEAR(after.front().Strength(), before.front().Strength(), 1) << "a new team must find its match";
  EXPECT_GT(after.back().Strength(), 97);
  for (std::size_t rank = 10; rank < after.size(); ++rank)
    EXPECT_GT(after[rank].ladder.points, after[rank - 10].ladder.points) << rank;

  Reply("ladder/get-ladder");
  EXPECT_EQ(Sorted().back().Strength(), after.back().Strength()) << "they train once a season";
}

TEST_F(Rivals, OfAnOldSaveCatchUpAtOnce) {
  server.Wind(season.End() + 5 * season.length - kStart);
  const std::vector<Team> untrained = Sorted();
  Reply("ladder/get-ladder");
  const std::vector<Team> trained = Sorted();
  server.Change([&](World& world) {
    world.ladderSeasonsTrained = 0;
    for (const Team& team : untrained) {
      *world.FindTeam(team.id) = team;
      world.FindTeam(team.id)->ladder = {};
    }
  });
  Reply("ladder/get-ladder");
  EXPECT_EQ(Sorted().back().Strength(), trained.back().Strength());
  EXPECT_GT(Sorted().back().ladder.points, 1700);
}

TEST_F(Rivals, PassOneAnotherFromDayToDayHoweverOftenSomebodyLooks) {
  SampleServer seldomAsked({.clock = [this] { return time.load(); }});
  seldomAsked.AddTeam(kToken);
  const auto points = [this](const SampleServer& asked) {
    std::map<Id, int> byTeam;
    for (const World world = asked.Snapshot(); const Team& team : world.teams)
      if (team.id != homeId) byTeam[team.id] = team.ladder.points;
    return byTeam;
  };
  const auto ranking = [](const std::map<Id, int>& byTeam) {
    std::vector<Id> teams;
    for (const auto& [team, points] : byTeam) teams.push_back(team);
    std::ranges::stable_sort(teams, {}, [&](Id team) { return byTeam.at(team); });
    return teams;
  };

  const std::map<Id, int> first = points(server);
  const int daysLeft = (season.End() - kStart) / kDay;
  for (int day = 1; day < daysLeft + 5; ++day) {
    const std::map<Id, int> yesterday = points(server);
    time = kStart + day * kDay;
    Reply("ladder/get-ladder");
    const std::map<Id, int> today = points(server);
    EXPECT_NE(ranking(today), ranking(yesterday)) << day;
    if (day >= daysLeft) continue;
    for (const auto& [team, now] : today) {
      EXPECT_NEAR(now, yesterday.at(team), 20) << day;
      EXPECT_NEAR(now, first.at(team), 80) << day << ": its opponents are chosen by points";
    }
  }
  seldomAsked.Ask("ladder/get-ladder", {{"token", kToken}});
  EXPECT_EQ(points(seldomAsked), points(server));
}

/// Each match is played by the teams of its time, also in tournaments that nobody had asked for before the season's
/// end.
TEST_F(Rivals, TrainForNoMatchOfThePast) {
  for (const Time away : {2 * kDay, 6 * kDay, 9 * kDay}) {
    const World before = server.Snapshot();
    const Time end = LadderSeason(before, static_cast<Time>(server.Now())).End();
    server.Wind(static_cast<double>(end + away) - server.Now());
    Reply("team/get-home");
    const World after = server.Snapshot();
    int ofThen = 0, ofNow = 0;
    for (const auto& [id, match] : after.matches) {
      if (!match.result || before.matches.contains(id)) continue;
      const bool isPast = match.start <= end;
      ++(isPast ? ofThen : ofNow);
      for (const Team& team : match.result->teams)
        EXPECT_EQ(team.Strength(), (isPast ? before : after).FindTeam(team.id)->Strength()) << away / kDay;
    }
    EXPECT_GT(ofThen, 0) << away / kDay;
    EXPECT_GT(ofNow, 0) << away / kDay;
  }
}

}  // namespace
}  // namespace server
