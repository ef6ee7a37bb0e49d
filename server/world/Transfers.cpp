#include "server/world/Transfers.h"

#include <algorithm>

#include "server/world/Talents.h"
#include "server/world/World.h"
#include "server/world/competitions/Circuit.h"
#include "server/world/looks/Names.h"

namespace server {
namespace {

constexpr int kFreeAgentsPerDay = 4;

void HandOverPositions(Team& team, Id from, Id to) {
  for (MapTactics& map : team.tactics) {
    std::ranges::replace(map.attackers, from, to);
    std::ranges::replace(map.defenders, from, to);
  }
}

void SeeOff(World& world, Team& team, Player leaver, Time now) {
  for (Skin& skin : team.skins)
    if (skin.playerId == leaver.id) skin.playerId = 0;
  leaver.onTeam = leaver.isStreaming = false;
  world.formerPlayers.push_back({std::move(leaver), team.id, now});
  if (world.formerPlayers.size() > FormerPlayer::kMostKept) world.formerPlayers.pop_front();
}

}  // namespace

/// Players of about the team's own strength. On most days one would better it: they are what cash is saved for.
std::vector<FreeAgentOffer>& FreeAgentsOf(World& world, Team& team, Time now) {
  if (team.freeAgents.AreOf(now)) return team.freeAgents.offers;
  Dice dice = world.DiceFor("free agents", team.id).For("day", now / kDay);
  team.freeAgents = {.day = now / kDay, .offers = {}};
  for (int i = 0; i < kFreeAgentsPerDay; ++i) {
    const std::string_view country = dice.Pick(Nations()).country;
    const auto role = static_cast<Role>(dice.Between(0, kRoleKeys.size() - 1));
    Player player = MakePlayer(world, dice, country, role, team.Strength() + dice.Real(-6, 10), now);
    NameUnlikeTeamMates(player, team.players);
    team.freeAgents.offers.push_back({player, player.Price()});
  }
  return team.freeAgents.offers;
}

std::int64_t AskedPrice(const Team& team, const FreeAgentOffer& offer) {
  return Lowered(offer.price, team, Perk::AgentPrice);
}

void ReplacePlayer(World& world, Team& team, Player& leaver, Player newcomer, Time now) {
  if (leaver.onTeam) PlayDueMatches(world, team, now);
  SeeOff(world, team, leaver, now);
  std::erase_if(world.formerPlayers, [&](const FormerPlayer& former) { return former.player.id == newcomer.id; });
  HandOverPositions(team, leaver.id, newcomer.id);
  newcomer.onTeam = leaver.onTeam;
  newcomer.signedAt = now;
  leaver = std::move(newcomer);
}

void SellAndReplacePlayer(World& world, Team& team, Player& sold, Player newcomer, Time now) {
  team.cash += SalePrice(team, sold);
  ReplacePlayer(world, team, sold, std::move(newcomer), now);
}

void SellPlayer(World& world, Team& team, Player& sold, Time now) {
  team.cash += SalePrice(team, sold);
  SeeOff(world, team, sold, now);
  std::erase_if(team.players, [id = sold.id](const Player& player) { return player.id == id; });
}

void SwapPlayers(Team& team, Player& in, Player& out) {
  HandOverPositions(team, out.id, in.id);
  std::swap(in.onTeam, out.onTeam);
  std::swap(in, out);
}

}  // namespace server
