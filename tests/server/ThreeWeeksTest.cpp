// Three weeks of a new team, by requests alone: no single way to earn may make the others pointless. WEEK=1 plays them.

#include <gtest/gtest.h>

#include <iostream>

#include "tests/server/Manager.h"

namespace server {
namespace {

TEST(ThreeWeeksTest, NoRoadToRichesMakesTheOthersPointless) {
  if (!std::getenv("WEEK")) GTEST_SKIP() << "WEEK=1 plays them";
  constexpr int kDays = 21;
  struct Outcome {
    double cashADay = 0, strength = 0;
  };
  const auto play = [](Road road, const char* name) {
    constexpr std::uint32_t kSeeds[] = {3, 4, 5};
    Outcome mean;
    for (const std::uint32_t seed : kSeeds) {
      Manager manager(seed, road);
      for (int visit = 0; visit < 2 * kDays; ++visit, manager.Wait(12 * kHour)) manager.Visit();
      mean.cashADay += static_cast<double>(manager.Earned()) / kDays / std::size(kSeeds);
      mean.strength += manager.Own().Strength() / std::size(kSeeds);
    }
    std::cout << name << ": " << std::lround(mean.cashADay) << " a day, strength " << mean.strength << std::endl;
    return mean;
  };
  const Outcome mixed = play(Road::Mixed, "a bit of everything");
  for (const Outcome& other : {play(Road::AllStream, "all stream"), play(Road::SellYouths, "every youth is sold")}) {
    EXPECT_LT(other.strength, mixed.strength);
    EXPECT_LT(other.cashADay, 1.5 * mixed.cashADay);
  }
}

}  // namespace
}  // namespace server
