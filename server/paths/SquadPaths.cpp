// Players and teams.

#include <algorithm>
#include <cctype>

#include "server/wire/Records.h"
#include "server/world/Onboarding.h"
#include "server/world/Talents.h"
#include "server/world/competitions/Circuit.h"
#include "server/world/looks/Names.h"

namespace server {
namespace {

constexpr std::size_t kMostSearchResults = 20;

Json GetPlayers(const Call& call) { return {{"players", SquadJson(call.world, call.Caller(), call.now)}}; }

/// Of another team's player the game expects the share of those whose loadout is worth less.
Json SignedPlayerJson(const Call& call, const Team& team, const Player& player) {
  Json json = PlayerJson(call.world, &team, player, call.now);
  Json& topPercent = json["equipment"]["top_percent"];
  if (team.id != call.Caller().id) topPercent = std::round(1000 - 10 * topPercent.get<double>()) / 10;
  return json;
}

Json FormerPlayerJson(const Call& call, const FormerPlayer& former) {
  Json json = PlayerJson(call.world, nullptr, former.player, call.now);
  if (call.now >= former.leftAt + FormerPlayer::kRetiresAfter) json["status"] = "retired";
  return json;
}

Json GetPlayer(const Call& call) {
  const std::int64_t id = call.Number("player_id");
  for (const Team& team : call.world.teams)
    for (const Player& player : team.players)
      if (player.id == id) return {{"player", SignedPlayerJson(call, team, player)}};
  for (const FormerPlayer& former : call.world.formerPlayers)
    if (former.player.id == id) return {{"player", FormerPlayerJson(call, former)}};
  return {{"player", nullptr}};
}

Json GetPlayerOverview(const Call& call) {
  const Team& team = call.Caller();
  const auto write = [&](const Player& player) { return OverviewPlayerJson(call.world, team, player, call.now); };
  return {{"players", ArrayOf(team.players, write)}, {"skins", SkinsJson(team)}};
}

Json SetStreaming(const Call& call) {
  Available(call.Caller().players, call.Number("player_id"), &Player::id).isStreaming = call.Number("streaming") != 0;
  return {{"success", true}};
}

Json SwapPlayersInOut(const Call& call) {
  Team& team = call.Caller();
  Player& in = Available(team.players, call.Number("player_in"), &Player::id);
  Player& out = Available(team.players, call.Number("player_out"), &Player::id);
  if (in.onTeam == out.onTeam) throw Refusal{"same_side", {{"success", false}}};
  // Otherwise they have been swapped already.
  PlayDueMatches(call.world, team, call.now);
  if (out.onTeam) SwapPlayers(team, in, out);
  return {{"success", true}};
}

Json SellAcademyPlayer(const Call& call) {
  Team& team = call.Caller();
  const std::int64_t id = call.Number("player_id");
  const auto isSold = [&](const FormerPlayer& former) { return former.player.id == id && former.team == team.id; };
  if (std::ranges::any_of(call.world.formerPlayers, isSold)) return {{"success", true}};
  Player& player = Available(team.players, id, &Player::id);
  if (player.onTeam) throw Refusal{"player_on_team", {{"success", false}}};
  SellPlayer(call.world, team, player, call.now);
  return {{"success", true}};
}

bool NameContains(const Team& team, std::string_view part) {
  const auto lower = [](unsigned char letter) { return std::tolower(letter); };
  return std::ranges::search(team.name, part, {}, lower, lower).begin() != team.name.end();
}

Json SearchTeams(const Call& call) {
  const std::string query = call.request.Field("q");
  Json found = Json::array();
  for (const Team& team : call.world.teams)
    if (found.size() < kMostSearchResults && (std::to_string(team.id) == query || NameContains(team, query)))
      found.push_back(RankedTeamJson(call.world, team));
  return {{"teams", std::move(found)}};
}

Json FreeAgentsJson(const Call& call) {
  const auto write = [&](const FreeAgentOffer& offer) {
    Json player = PlayerJson(call.world, nullptr, offer.thing, call.now);
    player["free_agent"] = {{"is_bought", offer.bought},
                            {"is_new", true},
                            {"currency", "cash"},
                            {"price", AskedPrice(call.Caller(), offer)},
                            {"expires_in", UntilMidnight(call.now)}};
    return player;
  };
  call.Caller().sawFreeAgentsOn = call.now / kDay;
  return {{"players", ArrayOf(FreeAgentsOf(call.world, call.Caller(), call.now), write)}};
}

/// In the best of the roles that a match knows.
double StrengthInAMatch(const Player& player) {
  double best = 0;
  for (const Role role : {Role::Rifler, Role::Sniper, Role::Support, Role::Leader})
    best = std::max(best, RoleValue(player.skills, role));
  return best;
}

/// The tutorial points at the second and the third, once the team can pay them. They are bargains on one day only,
/// whose prices the team hasn't seen before. It praises the second as an improvement, so that is the best of the day,
/// and the third as a streamer. While they are marked the game sells nobody else: from its second day on, a team that
/// can pay for another may choose freely.
Json GetTutorialFreeAgents(const Call& call) {
  constexpr int kPrepared[] = {1, 2};
  constexpr int kPrice = 500;
  Team& team = call.Caller();
  const Time today = call.now / kDay;
  // In a full squad, whoever is sold pays for the newcomer.
  if (team.cash < kPrice && team.players.size() < Team::kMostPlayers) return FreeAgentsJson(call);
  auto& offers = FreeAgentsOf(call.world, team, call.now);
  const auto isInReach = [&](const FreeAgentOffer& offer) {
    return offer.price > kPrice && AskedPrice(team, offer) <= team.cash;
  };
  if (today > team.created / kDay && std::ranges::any_of(offers, isInReach)) return FreeAgentsJson(call);
  if (!team.bargainsOn && team.sawFreeAgentsOn != today) {
    team.bargainsOn = today;
    std::swap(offers[1],
              *std::ranges::max_element(offers, {}, [](const auto& offer) { return StrengthInAMatch(offer.thing); }));
    const auto streams = [](const auto& offer) { return RoleValue(offer.thing.skills, Role::Streamer); };
    std::swap(offers[2], *std::ranges::max_element(offers.begin() + 2, offers.end(), {}, streams));
    offers[2].thing.role = Role::Streamer;
    Specialise(offers[2].thing);
    for (const int place : kPrepared) offers[place].price = kPrice;
  }
  Json json = FreeAgentsJson(call);
  if (team.bargainsOn == today)
    for (const int place : kPrepared) json["players"][place]["tutorial_modified"] = 1;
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
  const std::int64_t price = AskedPrice(team, offer);
  if (team.cash + (sold ? SalePrice(team, *sold) : 0) < price) throw Refusal{"not_enough_cash", failed};

  team.cash -= price;
  offer.bought = true;
  offer.thing.signedAt = call.now;
  offer.thing.rebate = offer.thing.Price() - offer.price;
  offer.thing.isStreaming = offer.thing.role == Role::Streamer;
  if (sold)
    SellAndReplacePlayer(call.world, team, *sold, offer.thing, call.now);
  else
    team.players.push_back(offer.thing);
  AdvanceMission(call.world, team, Mission::Type::SignFreeAgent, call.now);
  return {{"success", true}};
}

/// Three who are clearly better than the team, and the same three each time.
const std::vector<Player>& StarCandidates(const Call& call) {
  Team& team = call.Caller();
  if (!team.starCandidates.empty()) return team.starCandidates;
  Dice dice = call.world.DiceFor("star players", team.id);
  std::vector<Player> others = team.players;
  for (const Role role : {Role::Rifler, Role::Sniper, Role::Support}) {
    Player star = MakePlayer(call.world, dice, team.country, role, team.Strength() + 10, call.now);
    Specialise(star);
    NameUnlikeTeamMates(star, others);
    others.push_back(star);
    team.starCandidates.push_back(std::move(star));
  }
  return team.starCandidates;
}

Json GetStarPlayers(const Call& call) {
  const auto write = [&](const Player& player) { return PlayerJson(call.world, nullptr, player, call.now); };
  return {{"success", true}, {"players", ArrayOf(StarCandidates(call), write)}};
}

/// The game knows the star as the last of the five. A player who restarts just after his pick may pick again; later the
/// team keeps its star, but a refusal would hold him on that page.
Json SelectStarPlayer(const Call& call) {
  Team& team = call.Caller();
  const std::int64_t place = call.Number("player") - 1;
  const std::vector<Player>& candidates = StarCandidates(call);
  if (place < 0 || place >= std::ssize(candidates)) throw Refusal{"not_available", {{"success", false}}};
  const Player& star = candidates[place];
  if (team.star == star.id || (team.star && team.tutorial != "pick_player")) return {{"success", true}};

  const Id leaver = team.star ? team.star : std::ranges::min(team.LineUp(), {}, &Player::Strength)->id;
  ReplacePlayer(call.world, team, Available(team.players, leaver, &Player::id), star, call.now);
  team.star = star.id;
  NameUnlikeTeamMates(team.academy.youth, team.players);  // nobody has seen him yet
  NoteTutorialDeed(team, "pick_player");
  std::ranges::stable_partition(team.players, [&](const Player& mate) { return mate.id != star.id; });
  std::ranges::stable_partition(team.players, &Player::onTeam);
  return {{"success", true}};
}

const Paths paths = {
    {"player/get-players", GetPlayers},
    {"player/get-player", GetPlayer},
    {"player/get-player-overview", GetPlayerOverview},
    {"player/set-streaming", SetStreaming},
    {"player/swap-players-in-out", SwapPlayersInOut},
    {"transfer/sell-player", SellAcademyPlayer},
    {"team/search", SearchTeams},
    {"transfer/get-daily-free-agents", FreeAgentsJson},
    {"transfer/buy-free-agent", BuyFreeAgent},
    {"tutorial/get-tutorial-daily-free-agents", GetTutorialFreeAgents},
    {"tutorial/get-star-players", GetStarPlayers},
    {"tutorial/select-star-player", SelectStarPlayer},
};

}  // namespace
}  // namespace server
