// WEEK=3 plays the whole week in the world of that seed, and prints it day by day. PICTURES=folder saves the first
// sight of each page on each day.

#include <gmock/gmock.h>

#include <iostream>

#include "tests/game/week/Week.h"

namespace vexa {
namespace {

using enum Week::Manager;

// A DriverError becomes a test failure here instead of leaving the function, so the disagreements
// that the phone collected until then are still reported and the days noted so far are still
// returned.
std::vector<Week::Day> Play(Week::Manager manager, int seed, int days, int mostRepeats) {
  RunningGame game(RunningGame::Device::New, seed);
  Week week(game, manager);
  // The number in a picture's name is the count of days noted so far, so the pictures taken before
  // the first day is noted begin with day0. The set holds the names already used, so a sight that
  // comes again under the same number isn't saved twice.
  if (const char* folder = std::getenv("PICTURES"))
    week.phone.onSight = [&, folder, seen = std::set<std::string>()](const std::string& sight) mutable {
      const std::string file = Format("{0}/day{1}-{2}.png", folder, week.days.size(), sight);
      if (seen.insert(file).second) game.driver.SavePicture(file);
    };
  try {
    week.Play(days, mostRepeats);
  } catch (const DriverError& error) {
    ADD_FAILURE() << error.what();
  }
  EXPECT_TRUE(week.phone.disagreements.empty()) << Join(week.phone.disagreements, "\n");
  if (days == Week::kDays) std::cout << week.Table();
  return week.days;
}

// This runs without WEEK too: seed 1, two days, each deed at most once in a visit. Its checks are
// those inside Play, and two days print no table.
TEST(WeekTest, TheFirstDaysShowWhatTheServerHas) { Play(Caring, 1, 2, 1); }

std::optional<std::vector<Week::Day>> PlayWholeWeek(Week::Manager manager) {
  const char* seed = std::getenv("WEEK");
  if (!seed) return std::nullopt;
  // Text that isn't a number becomes seed 0.
  return Play(manager, std::atoi(seed), Week::kDays, 20);
}

/// The first test's team ends above it, and the second's below.
constexpr int kPartingTier = 4;

TEST(WeekTest, ATeamThatIsLookedAfterGrowsAndClimbs) {
  const auto days = PlayWholeWeek(Caring);
  if (!days) GTEST_SKIP() << "WEEK=1 plays it";
  EXPECT_GT(days->back().team.Strength(), days->front().team.Strength() + 10);
  EXPECT_GT(days->back().team.ladder.Tier(), kPartingTier);
  EXPECT_THAT(days->back().tournaments, testing::ContainsRegex("major [1-9]")) << "it wins in the qualifier";

  std::map<std::string, int> deeds;
  for (const Week::Day& day : *days) {
    EXPECT_GE(day.fewestDeeds, 10);
    for (const auto& [name, count] : day.deeds) deeds[name] += count;
  }
  EXPECT_EQ(deeds.size(), Week::kKindsOfDeed) << "he gets to do everything";
  EXPECT_GE(deeds["sponsor"], 2) << "the first one's credits buy the second one's handshake";
}

TEST(WeekTest, ANeglectedTeamStaysBehind) {
  const auto days = PlayWholeWeek(Neglectful);
  if (!days) GTEST_SKIP() << "WEEK=1 plays it";
  EXPECT_LT(days->back().team.ladder.Tier(), kPartingTier);
}

}  // namespace
}  // namespace vexa
