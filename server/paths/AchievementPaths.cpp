// A team's achievements. They bring no gifts, so none is ever claimable.

#include "server/wire/Api.h"
#include "server/wire/Records.h"
#include "server/world/Achievements.h"

namespace server {

namespace {

bool IsComplete(const Achievement& achievement) { return achievement.Level() == std::ssize(achievement.goals); }

Json AchievementJson(const Achievement& achievement) {
  const int level = achievement.Level();
  const int goal = IsComplete(achievement) ? achievement.goals.back() : achievement.goals[level];
  return {{"type", achievement.key},
          {"goal_value", goal},
          {"current_value", std::min(achievement.count, goal)},
          {"current_level", level},
          {"next", IsComplete(achievement) ? 0 : level + 1},
          {"max_level", achievement.goals.size()},
          {"claimable", false},
          {"claimed_level", level},
          {"gift_rarity", 1}};
}

Json GetAchievements(const Call& call) {
  const Team& team = Available(call.world.teams, call.Number("team_id"), &Team::id);
  const std::vector<Achievement> achievements = AchievementsOf(call.world, team, call.now);
  return {{"complete", std::ranges::count_if(achievements, IsComplete)},
          {"total", achievements.size()},
          {"achievements", ArrayOf(achievements, AchievementJson)}};
}

const Paths paths = {{"team/get-achievements", GetAchievements}};

}  // namespace

}  // namespace server
