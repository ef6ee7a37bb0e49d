#include "server/match/GamePlan.h"

#include <algorithm>

#include "server/world/Team.h"

namespace server {
namespace {

GamePlan::Half PlanHalf(const Team& team, std::size_t map, Duty duty, MatchRules rules) {
  GamePlan::Half half;
  const auto& placed = duty == Duty::Attack ? team.tactics[map].attackers : team.tactics[map].defenders;
  for (const Player* player : team.LineUp()) {
    const auto place = std::ranges::find(placed, player->id);
    half.aptitudes.push_back(place == placed.end()
                                 ? RoleValue(player->skills, player->role, rules)
                                 : Aptitude(*player, PositionOn(map, duty, place - placed.begin()), rules));
  }
  for (const Card& card : team.cards)
    if (card.active && card.type->map == kMaps[map] && (card.type->side == "T") == (duty == Duty::Attack))
      half.hand.push_back(&card);
  return half;
}

}  // namespace

GamePlan::GamePlan(const Team& team, std::string_view map, MatchRules rules)
    : attack(PlanHalf(team, MapIndex(map), Duty::Attack, rules)),
      defence(PlanHalf(team, MapIndex(map), Duty::Defence, rules)),
      mapControl(team.tactics[MapIndex(map)].mapControl) {}

}  // namespace server
