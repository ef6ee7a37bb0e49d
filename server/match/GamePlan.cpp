#include "server/match/GamePlan.h"

#include <algorithm>

#include "server/world/Team.h"

namespace server {
namespace {

GamePlan::Half PlanHalf(const Team& team, std::size_t map, Duty duty) {
  GamePlan::Half half;
  const auto& placed = duty == Duty::Attack ? team.tactics[map].attackers : team.tactics[map].defenders;
  for (const Player* player : team.LineUp()) {
    const auto place = std::ranges::find(placed, player->id);
    half.aptitudes.push_back(place == placed.end() ? player->Strength()
                                                   : Aptitude(*player, PositionOn(map, duty, place - placed.begin())));
  }
  for (const Card& card : team.cards)
    if (card.active && card.type->map == kMaps[map] && (card.type->side == "T") == (duty == Duty::Attack))
      half.hand.push_back(&card);
  return half;
}

}  // namespace

GamePlan::GamePlan(const Team& team, std::string_view map)
    : attack(PlanHalf(team, MapIndex(map), Duty::Attack)),
      defence(PlanHalf(team, MapIndex(map), Duty::Defence)),
      mapControl(team.tactics[MapIndex(map)].mapControl) {}

}  // namespace server
