#pragma once

#include <limits>
#include <span>

#include "server/match/MatchLog.h"

namespace server {

struct Team;

inline constexpr int kWholeMap = std::numeric_limits<int>::max();

/// Plays the maps in turn until one team has won more than half of them. A map goes to 16 rounds, with the sides
/// changed after 15; a tie goes into overtimes of six. The same teams, dice and rules give the same match.
/// `mostRounds` cuts it off after so many, for who wants to see only how a map begins.
MatchLog Simulate(const Team& first, const Team& second, std::span<const std::string_view> maps, Dice dice,
                  MatchRules rules = MatchRules::Current, int mostRounds = kWholeMap);

/// What the players, their positions and the active cards come to: ten for each point of skill.
double MapStrength(const Team& team, std::string_view map);

/// The chance, in percent, that `Simulate` gives a map to the first team.
int WinChance(const Team& first, const Team& second, std::string_view map);

}  // namespace server
