#include "server/world/competitions/Rivals.h"

#include <algorithm>
#include <cmath>

#include "server/world/World.h"

namespace server {
namespace {

constexpr double kTopSkill = 99;

constexpr int kMostPointsADay = 9;
/// Then a day's points are taken back, so that nobody drifts away from the teams of his strength.
constexpr int kDaysThatPointsLast = 7;

/// How strong a team can become, by its rank from 0, the weakest, to 1, the best. The first few come to the top.
double Potential(double standing) { return std::min(std::lerp(32, 104, standing), kTopSkill); }

void TrainForASeason(Team& team, double standing) {
  const double gain = std::max(0.0, Potential(standing) - team.Strength()) / 2;
  for (Player& player : team.players)
    if (player.onTeam)
      for (double& skill : player.skills) skill = std::min(std::round(100 * (skill + gain)) / 100, kTopSkill);
}

/// Days count from the one on which the world was made.
int PointsOfDay(const World& world, Id team, int day) {
  return world.DiceFor("rival", team).For("day", day).Between(-kMostPointsADay, kMostPointsADay);
}

}  // namespace

void TrainRivals(World& world, int seasons) {
  std::vector<Team*> rivals;
  for (Team& team : world.teams)
    if (!world.IsPlayed(team.id)) rivals.push_back(&team);

  for (int season = 0; season < seasons; ++season) {
    std::ranges::stable_sort(rivals, {}, &Team::Strength);
    Dice dice = world.NextDice("rivals", 0);
    for (std::size_t rank = 0; rank < rivals.size(); ++rank) {
      const double standing = static_cast<double>(rank) / static_cast<double>(rivals.size() - 1);
      TrainForASeason(*rivals[rank], standing);
      rivals[rank]->ladder = LadderStanding::For(standing, dice);
    }
  }
}

void MoveRivals(World& world, Time now) {
  const Time today = now / kDay - world.madeAt / kDay;
  while (world.ladderDaysPassed < today) {
    const int day = ++world.ladderDaysPassed;
    for (Team& team : world.teams)
      if (!world.IsPlayed(team.id))
        team.ladder.Add(PointsOfDay(world, team.id, day) - PointsOfDay(world, team.id, day - kDaysThatPointsLast));
  }
}

}  // namespace server
