// Tactic cards and who plays where on each map.

#include "server/wire/Records.h"

namespace server {
namespace {

/// The primary and the secondary skill that each of the five positions asks for.
using Positions = std::array<std::array<std::string_view, 2>, 5>;
constexpr Positions kAttackPositions = {{{"rifle", "movement"},
                                         {"rifle", "crosshair"},
                                         {"sniper", "reflexes"},
                                         {"support", "grenades"},
                                         {"calling", "gamesense"}}};
constexpr Positions kDefencePositions = {{{"rifle", "control"},
                                          {"support", "communication"},
                                          {"sniper", "crosshair"},
                                          {"gamesense", "calling"},
                                          {"rifle", "morale"}}};

/// Each map has the same positions in an order of its own.
Json PositionsJson(const Positions& positions, std::size_t map) {
  Json json;
  for (std::size_t place = 0; place < positions.size(); ++place)
    json[std::to_string(place + 1)] = positions[(place + map) % positions.size()];
  return json;
}

Json MapJson(const Team& team, std::size_t map) {
  Json cards = Json::array();
  for (const Card& card : team.cards)
    if (card.type->map == kMaps[map]) cards.push_back(CardJson(card));
  const MapTactics& tactics = team.tactics[map];
  return {{"map", kMaps[map]},
          {"unlocked", tactics.unlocked},
          {"players_t", tactics.attackers},
          {"players_ct", tactics.defenders},
          {"cards", std::move(cards)},
          {"map_control", tactics.mapControl},
          {"skills", {{"t", PositionsJson(kAttackPositions, map)}, {"ct", PositionsJson(kDefencePositions, map)}}}};
}

Json GetCards(const Call& call) { return {{"cards", ArrayOf(call.Caller().cards, CardJson)}}; }

Json GetTactics(const Call& call) {
  const Team& team = call.Caller();
  Json maps = Json::array();
  for (std::size_t map = 0; map < kMaps.size(); ++map) maps.push_back(MapJson(team, map));
  return {{"maps", std::move(maps)}, {"players", SquadJson(call.world, team, call.now)}};
}

Json UpgradeCard(const Call& call) {
  Team& team = call.Caller();
  Card& card = Available(team.cards, call.Number("card_id"), &Card::TypeId);
  if (card.level >= Card::kTopLevel) throw Refusal{"not_available"};
  if (card.amount < card.NextLevelCopies()) throw Refusal{"not_enough_cards"};
  if (team.cash < card.NextLevelCash()) throw Refusal{"not_enough_cash"};
  card.amount -= card.NextLevelCopies();
  team.cash -= card.NextLevelCash();
  ++card.level;
  card.lastUpgraded = call.now;
  return {{"card", CardJson(card)}};
}

const Paths paths = {
    {"tactics/get-cards", GetCards}, {"tactics/get-tactics", GetTactics}, {"tactics/upgrade-card", UpgradeCard}};

}  // namespace
}  // namespace server
