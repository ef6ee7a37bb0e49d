#pragma once

#include <array>
#include <vector>

#include "server/world/Items.h"
#include "server/world/competitions/Positions.h"

namespace server {

struct Team;

/// What a manager's choices come to on one map. It points into the team.
struct GamePlan {
  /// How much of a duel turns on the position's two skills; the rest turns on the skill that the moment asks for.
  static constexpr double kPositionsShare = 0.65;

  /// For one duty.
  struct Half {
    std::vector<double> aptitudes;  // in the order of the line-up
    std::vector<const Card*> hand;  // the active cards
  };

  GamePlan() = default;
  GamePlan(const Team& team, std::string_view map, MatchRules rules = MatchRules::Current);

  const Half& For(Duty duty) const { return duty == Duty::Attack ? attack : defence; }

  Half attack, defence;
  int mapControl = 2;
};

/// In levels: each step of rarity is worth two.
inline int PowerOf(const Card& card) { return card.level + 2 * (card.type->rarity - 1); }

}  // namespace server
