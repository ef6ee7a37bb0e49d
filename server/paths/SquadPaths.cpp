// Players and teams.

#include <algorithm>
#include <cctype>

#include "server/wire/Records.h"
#include "server/world/Names.h"

namespace server {
namespace {

constexpr int kFreeAgentsPerDay = 4;
constexpr std::size_t kMostSearchResults = 20;

Json GetPlayers(const Call& call) { return {{"players", SquadJson(call.world, call.Caller(), call.now)}}; }

Json GetPlayer(const Call& call) {
  const std::int64_t id = call.Number("player_id");
  for (const Team& team : call.world.teams)
    for (const Player& player : team.players)
      if (player.id == id) return {{"player", PlayerJson(call.world, &team, player, call.now)}};
  return {{"player", nullptr}};
}

Json GetPlayerOverview(const Call& call) {
  const Team& team = call.Caller();
  return {{"players", SquadJson(call.world, team, call.now)}, {"skins", SkinsJson(team)}};
}

bool NameContains(const Team& team, std::string_view part) {
  const auto lower = [](unsigned char letter) { return std::tolower(letter); };
  return !std::ranges::search(team.name, part, {}, lower, lower).empty();
}

Json SearchTeams(const Call& call) {
  const std::string query = call.request.Field("q");
  Json found = Json::array();
  for (const Team& team : call.world.teams)
    if (found.size() < kMostSearchResults && (std::to_string(team.id) == query || NameContains(team, query)))
      found.push_back(RankedTeamJson(call.world, team));
  return {{"teams", std::move(found)}};
}

/// Players of about the team's own strength.
void RenewFreeAgents(World& world, Team& team, Time now) {
  Dice dice = world.DiceFor("free agents", team.id).For("day", now / kDay);
  team.freeAgents = {.day = now / kDay, .offers = {}};
  for (int i = 0; i < kFreeAgentsPerDay; ++i) {
    const std::string_view country = dice.Pick(Nations()).country;
    const auto role = static_cast<Role>(dice.Between(0, kRoleKeys.size() - 1));
    const Player player = MakePlayer(world, dice, country, role, team.Strength() + dice.Real(-12, 4), now);
    team.freeAgents.offers.push_back({player, player.Price()});
  }
}

Json GetFreeAgents(const Call& call) {
  Team& team = call.Caller();
  const bool areNew = !team.freeAgents.AreOf(call.now);
  if (areNew) RenewFreeAgents(call.world, team, call.now);
  const auto write = [&](const DailyOffers<Player>::Offer& offer) {
    Json player = PlayerJson(call.world, nullptr, offer.thing, call.now);
    player["free_agent"] = {{"is_bought", offer.bought},
                            {"is_new", areNew},
                            {"currency", "cash"},
                            {"price", offer.price},
                            {"expires_in", UntilMidnight(call.now)}};
    return player;
  };
  return {{"players", ArrayOf(team.freeAgents.offers, write)}};
}

/// The tutorial points at the second and the third, which the team can afford.
Json GetTutorialFreeAgents(const Call& call) {
  constexpr int kPrepared[] = {1, 2};
  constexpr int kPrice = 500;
  Json json = GetFreeAgents(call);
  for (const int place : kPrepared) {
    call.Caller().freeAgents.offers[place].price = kPrice;
    json["players"][place]["free_agent"]["price"] = kPrice;
    json["players"][place]["tutorial_modified"] = 1;
  }
  return json;
}

/// A full squad must name a player to sell, whose price counts towards the newcomer's.
Json BuyFreeAgent(const Call& call) {
  Team& team = call.Caller();
  const Json failed = {{"success", false}};
  auto& offer =
      Available(team.freeAgents.offers, call.Number("free_agent_id"), [](const auto& offer) { return offer.thing.id; });
  if (offer.bought || !team.freeAgents.AreOf(call.now)) throw Refusal{"not_available", failed};
  Player* sold = call.request.Has("sell_player_id")
                     ? &Available(team.players, call.Number("sell_player_id"), &Player::id)
                     : nullptr;
  if (!sold && team.players.size() >= Team::kMostPlayers)
    throw Refusal{"too_many_players", {{"success", false}, {"players", SquadJson(call.world, team, call.now)}}};
  if (team.cash + (sold ? sold->SellValue() : 0) < offer.price) throw Refusal{"not_enough_cash", failed};

  team.cash -= offer.price;
  offer.bought = true;
  offer.thing.signedAt = call.now;
  if (sold)
    team.Replace(*sold, offer.thing);
  else
    team.players.push_back(offer.thing);
  return {{"success", true}};
}

/// Three who are clearly better than the team, and the same three each time.
Json GetStarPlayers(const Call& call) {
  Team& team = call.Caller();
  if (team.starCandidates.empty()) {
    Dice dice = call.world.DiceFor("star players", team.id);
    for (const Role role : {Role::Rifler, Role::Sniper, Role::Leader})
      team.starCandidates.push_back(MakePlayer(call.world, dice, team.country, role, team.Strength() + 10, call.now));
  }
  const auto write = [&](const Player& player) { return PlayerJson(call.world, nullptr, player, call.now); };
  return {{"success", true}, {"players", ArrayOf(team.starCandidates, write)}};
}

const Paths paths = {
    {"player/get-players", GetPlayers},
    {"player/get-player", GetPlayer},
    {"player/get-player-overview", GetPlayerOverview},
    {"team/search", SearchTeams},
    {"transfer/get-daily-free-agents", GetFreeAgents},
    {"transfer/buy-free-agent", BuyFreeAgent},
    {"tutorial/get-tutorial-daily-free-agents", GetTutorialFreeAgents},
    {"tutorial/get-star-players", GetStarPlayers},
};

}  // namespace
}  // namespace server
