#include "server/world/competitions/Positions.h"

#include <algorithm>

namespace server {
namespace {

constexpr Position kAttack[] = {{"rifle", "movement"},
                                {"rifle", "crosshair"},
                                {"sniper", "reflexes"},
                                {"support", "grenades"},
                                {"calling", "gamesense"}};
constexpr Position kDefence[] = {{"rifle", "control"},
                                 {"support", "communication"},
                                 {"sniper", "crosshair"},
                                 {"gamesense", "calling"},
                                 {"rifle", "morale"}};

double ValueIn(const Player& player, std::string_view skill, MatchRules rules) {
  if (skill == "rifle") return RoleValue(player.skills, Role::Rifler, rules);
  if (skill == "sniper") return RoleValue(player.skills, Role::Sniper, rules);
  if (skill == "support") return RoleValue(player.skills, Role::Support, rules);
  return player.skills.at(std::ranges::find(kSkillKeys, skill) - kSkillKeys.begin());
}

}  // namespace

const Position& PositionOn(std::size_t map, Duty duty, std::size_t place) {
  return (duty == Duty::Attack ? kAttack : kDefence)[(place + map) % std::size(kAttack)];
}

double Aptitude(const Player& player, const Position& position, MatchRules rules) {
  return (ValueIn(player, position[0], rules) + ValueIn(player, position[1], rules)) / 2;
}

}  // namespace server
