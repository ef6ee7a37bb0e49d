// Two years of daily play, by requests alone: he must go on meeting rivals, whatever his team has become. YEARS=2 plays
// them.

#include <gtest/gtest.h>

#include <future>
#include <iomanip>
#include <numeric>
#include <sstream>

#include "server/match/GamePlan.h"
#include "server/save/SaveWriter.h"
#include "tests/server/Manager.h"

namespace server {
namespace {

constexpr int kDaysInMonth = 30;

double Mean(const std::vector<double>& values) {
  return std::reduce(values.begin(), values.end()) / static_cast<double>(values.size());
}

/// What all but one team have on the ladder.
struct Others {
  Others(const World& world, Id team) {
    std::vector<int> points;
    for (const Team& other : world.teams)
      if (other.id != team) points.push_back(other.ladder.PointsClimbed());
    std::ranges::sort(points);
    median = points[points.size() / 2];
    best = points.back();
  }

  int median, best;
};

struct Cups {
  int entered = 0, won = 0;
};

/// Counts each tournament once, when it is over.
class Cabinet {
 public:
  void Look(const World& world, Id team) {
    for (const Tournament& tournament : world.tournaments) {
      if (!tournament.isOver || !tournament.StageOf(team) || !counted_.insert(tournament.id).second) continue;
      Cups& cups = tournament.format == &MajorFormat() ? majors : others;
      ++cups.entered;
      cups.won += PlaceOf(world, tournament, team) == 1;
    }
  }

  Cups majors, others;

 private:
  std::set<Id> counted_;
};

struct Month {
  double chance;
  Others others;
};

struct Life {
  Others atFirst;
  std::vector<Month> months;
  Cups majors;
  std::vector<double> daysBack = {};  // the chances on each day after half a year away
  std::string table = {};
};

Life Live(std::uint32_t seed, int months) {
  Manager manager(seed, Road::Mixed);
  const Id own = manager.Own().id;
  Life life{.atFirst = Others(manager.Snapshot(), own)};
  std::ostringstream table;
  table << "\nseed " << seed
        << "\nmonth  chance  others' median, best  majors  other cups        cash  skill  cards  saved\n";
  Cabinet cabinet;
  for (int month = 1; month <= months; ++month) {
    for (int day = 0; day < kDaysInMonth; ++day, manager.Wait(kDay)) {
      manager.Visit();
      manager.ImproveCards();
      cabinet.Look(manager.Snapshot(), own);
    }
    const World world = manager.Snapshot();
    const Team& team = *world.FindTeam(own);
    const Month& last = life.months.emplace_back(Mean(manager.TakeLadderChances()), Others(world, own));
    std::vector<double> cards;
    for (const Card& card : team.cards)
      if (card.active) cards.push_back(PowerOf(card));
    const std::size_t saved = SaveWriter::TextOf(world, [](const LineUps&) { return "[]"; }).size();
    const auto column = [&](int width, auto value) -> std::ostream& { return table << std::setw(width) << value; };
    column(5, month);
    column(6, std::lround(last.chance)) << " %";
    column(16, last.others.median) << ',';
    column(6, last.others.best);
    column(5, cabinet.majors.won) << '/' << std::setw(2) << cabinet.majors.entered;
    column(9, cabinet.others.won) << '/' << std::setw(2) << cabinet.others.entered;
    column(12, team.cash);
    column(7, std::lround(team.Strength()));
    column(7, std::lround(Mean(cards)));
    column(5, saved / 1024) << " kB\n";
  }
  life.majors = cabinet.majors;

  table << "back after half a year, by day:";
  manager.Wait(180 * kDay);
  for (int day = 0; day < 14; ++day, manager.Wait(kDay)) {
    manager.Visit();
    life.daysBack.push_back(Mean(manager.TakeLadderChances()));
    table << ' ' << std::lround(life.daysBack.back());
  }
  table << " %\n";
  life.table = table.str();
  return life;
}

TEST(YearsTest, ADailyPlayerNeverRunsOutOfRivals) {
  const char* years = std::getenv("YEARS");
  if (!years) GTEST_SKIP() << "YEARS=2 plays them";
  std::vector<std::future<Life>> lives;
  for (const std::uint32_t seed : {3, 4, 5})
    lives.push_back(std::async(std::launch::async, Live, seed, 12 * std::atoi(years)));
  for (std::future<Life>& future : lives) {
    const Life life = future.get();
    std::cout << life.table << std::flush;
    for (const auto& [chance, others] : life.months) {
      EXPECT_GE(chance, 40);
      EXPECT_LE(chance, 70);
      EXPECT_NEAR(others.median, life.atFirst.median, life.atFirst.median / 3.0);
      EXPECT_NEAR(others.best, life.atFirst.best, life.atFirst.best / 3.0);
    }
    EXPECT_GT(life.majors.won, 0);
    EXPECT_LT(2 * life.majors.won, life.majors.entered);
    EXPECT_GT(life.daysBack.front(), 90);
    EXPECT_LE(std::ranges::min(life.daysBack), 70);  // on the last day a season may have ended
  }
}

}  // namespace
}  // namespace server
