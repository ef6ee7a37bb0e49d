#pragma once

#include "server/world/Tournament.h"

// The calendar: a major every ten days, and for each team a secondary tournament every week. A tournament is made and
// played only when somebody asks for it, so each of these may change the world.

namespace server {

/// This season's major, played up to now. The 64 strongest teams enter at its groups.
Tournament& CurrentMajor(World& world, Time now);
/// The team's secondary tournament of this week, among teams of its strength; the brands take turns. None when too few
/// teams are still free.
Tournament* CurrentSecondary(World& world, const Team& team, Time now);

/// Every tournament that the team has entered, oldest first, played up to now. Last week's secondary one is among them.
std::vector<const Tournament*> TournamentsOf(World& world, const Team& team, Time now);

/// Due before any change that a match would feel: one whose time has come is played by the team as it was then.
void PlayDueMatches(World& world, const Team& team, Time now);

/// A prize that waits to be claimed.
struct PrizeNotice {
  Id rewardId;
  const Tournament* tournament;
  const Prize* prize;
};
std::vector<PrizeNotice> OpenPrizes(World& world, const Team& team, Time now);

}  // namespace server
