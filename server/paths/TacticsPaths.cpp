// Tactic cards, who plays where on each map, and the order of the maps.

#include <cmath>
#include <ranges>

#include "server/match/Simulation.h"
#include "server/wire/Records.h"
#include "server/world/competitions/Circuit.h"
#include "server/world/competitions/Knowledge.h"
#include "server/world/competitions/Positions.h"

namespace server {
namespace {

Json PositionsJson(Duty duty, std::size_t map) {
  Json json;
  for (std::size_t place = 0; place < 5; ++place) json[std::to_string(place + 1)] = PositionOn(map, duty, place);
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
          {"skills", {{"t", PositionsJson(Duty::Attack, map)}, {"ct", PositionsJson(Duty::Defence, map)}}}};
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
  PlayDueMatches(call.world, team, call.now);
  card.amount -= card.NextLevelCopies();
  team.cash -= card.NextLevelCash();
  ++card.level;
  card.lastUpgraded = call.now;
  AdvanceMission(call.world, team, Mission::Type::UpgradeCard, call.now);
  return {{"card", CardJson(card)}};
}

/// The ids in "players_t[0]" to "players_t[4]", which must be the five who play.
std::array<Id, 5> SentSide(const Call& call, const std::string& field) {
  std::vector<const Player*> unplaced = call.Caller().LineUp();
  std::array<Id, 5> side = {};
  for (std::size_t place = 0; place < side.size(); ++place) {
    const std::int64_t id = call.Number(field + "[" + std::to_string(place) + "]");
    if (!std::erase_if(unplaced, [&](const Player* player) { return player->id == id; }))
      throw Refusal{"invalid_players"};
    side[place] = static_cast<Id>(id);
  }
  return side;
}

Json SaveTactics(const Call& call) {
  Team& team = call.Caller();
  const std::size_t map = MapIndex(call.request.Field("map"));
  if (map == kMaps.size() || !team.tactics[map].unlocked) throw Refusal{"invalid_map"};
  const std::int64_t control = call.Number("map_control");
  if (control < 1 || control > 3) throw Refusal{"invalid_map_control"};
  const MapTactics sent{.attackers = SentSide(call, "players_t"),
                        .defenders = SentSide(call, "players_ct"),
                        .mapControl = static_cast<int>(control)};
  PlayDueMatches(call.world, team, call.now);
  team.tactics[map] = sent;
  AdvanceMission(call.world, team, Mission::Type::SaveTactics, call.now);
  return {{"success", true}};
}

Json SetCardActive(const Call& call) {
  Team& team = call.Caller();
  Card& comes = Available(team.cards, call.Number("card_id"), &Card::TypeId);
  Card& goes = Available(team.cards, call.Number("deactivate_id"), &Card::TypeId);
  // A swap that is sent again finds the two the other way round, and leaves them so.
  if (comes.active == goes.active || comes.type->map != goes.type->map || comes.type->side != "T" ||
      goes.type->side != "T")
    throw Refusal{"invalid_cards"};
  PlayDueMatches(call.world, team, call.now);
  comes.active = true;
  goes.active = false;
  AdvanceMission(call.world, team, Mission::Type::SwapCard, call.now);
  return {{"success", true}};
}

Json GetMapPriority(const Call& call) {
  const Team& team = call.Caller();
  PlayDueMatches(call.world, team, call.now);
  const MapForm form = FormAsKnownTo(call.world, team.id, call.now);
  Json json = {{"priority", team.mapOrder}};
  for (const std::string_view map : kMaps) {
    json["strength"][map] = std::lround(MapStrength(team, map));
    json["form"][map] =
        ArrayOf(form.results[MapIndex(map)], [](const auto& result) -> Json { return result.second ? "w" : "l"; });
  }
  return json;
}

Json SetMapPriority(const Call& call) {
  const std::string sent = call.request.Field("priority");
  std::vector<std::string_view> order;
  for (const auto key : std::views::split(sent, ',')) order.emplace_back(key.begin(), key.end());
  if (!std::ranges::is_permutation(order, kMaps)) throw Refusal{"invalid_priority"};
  Team& team = call.Caller();
  PlayDueMatches(call.world, team, call.now);
  std::ranges::transform(order, team.mapOrder.begin(), [](std::string_view key) { return kMaps[MapIndex(key)]; });
  AdvanceMission(call.world, team, Mission::Type::OrderMaps, call.now);
  return {{"success", true}};
}

const Paths paths = {{"tactics/get-cards", GetCards},
                     {"tactics/get-tactics", GetTactics},
                     {"tactics/upgrade-card", UpgradeCard},
                     {"tactics/save-tactics", SaveTactics},
                     {"tactics/set-card-active", SetCardActive},
                     {"tactics/get-map-priority", GetMapPriority},
                     {"tactics/set-map-priority", SetMapPriority}};

}  // namespace
}  // namespace server
