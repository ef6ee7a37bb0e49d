#pragma once

#include <array>
#include <string_view>

#include "server/world/Player.h"

namespace server {

enum class Duty { Attack, Defence };

/// The primary and the secondary skill that a position asks for: keys of skills, or "rifle", "sniper" and "support".
using Position = std::array<std::string_view, 2>;

/// `map` is a place in `kMaps`, `place` runs from 0 to 4. Every map has the same positions in an order of its own.
const Position& PositionOn(std::size_t map, Duty duty, std::size_t place);

/// The mean of a player's values in the position's two skills, 0 to 100.
double Aptitude(const Player& player, const Position& position, MatchRules rules);

}  // namespace server
