#pragma once

#include "server/world/competitions/Tournament.h"

// The calendar: a major every ten days, and for each team a secondary tournament every week. A tournament is made and
// played only when somebody asks for it, so each of these may change the world.

namespace server {

/// This season's major, played up to now. A team that somebody plays enters by its strength, from the first
/// qualifier round to the groups; the four best others of every region but its own skip to the Swiss stage.
Tournament& CurrentMajor(World& world, Time now);
/// The team's secondary tournament of this week, among teams of its strength; the brands take turns. None when too few
/// teams are still free. For a new team it is its entrance tournament.
Tournament* CurrentSecondary(World& world, const Team& team, Time now);
const Format& BrandOfWeek(int week);
/// A new team's first tournament, whose semi-finals begin in a few minutes. The weekly ones take the team in after it.
void FoundEntrance(World& world, const Team& team, Time now);

/// Every tournament that the team has entered, oldest first, played up to now. Last week's secondary one is among them.
std::vector<const Tournament*> TournamentsOf(World& world, const Team& team, Time now);

/// Due before any change that a match would feel: one whose time has come is played by the team as it was then.
void PlayDueMatches(World& world, const Team& team, Time now);
/// The same for all teams, before a change that took place at `then`: also in those tournaments that will only be asked
/// for `now`.
void PlayMatchesDueBy(World& world, Time then, Time now);

/// A prize that waits to be claimed.
struct PrizeNotice {
  Id rewardId;
  const Tournament* tournament;
  const Prize* prize;
};
std::vector<PrizeNotice> OpenPrizes(World& world, const Team& team, Time now);

}  // namespace server
