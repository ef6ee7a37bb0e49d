#pragma once

#include "server/world/Team.h"

namespace server {

/// One who has left his team. He stays known, since the statistics of played matches lead to him.
struct FormerPlayer {
  static constexpr Time kRetiresAfter = 30 * kDay;
  /// Far more than the kept matches can name.
  static constexpr std::size_t kMostKept = 200;

  Player player;
  Id team = 0;
  Time leftAt = 0;
};
SAVED(FormerPlayer, player, team, leftAt)

using FreeAgentOffer = DailyOffers<Player>::Offer;

/// Today's; made when they are first asked for.
std::vector<FreeAgentOffer>& FreeAgentsOf(World& world, Team& team, Time now);
std::int64_t AskedPrice(const Team& team, const FreeAgentOffer& offer);

// `leaver`, `sold`, `in` and `out` are of the team's own players. Whoever leaves takes off his skins.
/// The newcomer gets the leaver's place in the squad and in all tactics. Nothing is paid.
void ReplacePlayer(World& world, Team& team, Player& leaver, Player newcomer, Time now);
/// The same, and the team gets his sell value.
void SellAndReplacePlayer(World& world, Team& team, Player& sold, Player newcomer, Time now);
/// For one of the academy, whom no tactics name.
void SellPlayer(World& world, Team& team, Player& sold, Time now);
/// `in`, of the academy, takes the place of `out` among the five and in all tactics.
void SwapPlayers(Team& team, Player& in, Player& out);

}  // namespace server
