#pragma once

#include <vector>

#include "game/economy/TacticCard.h"

namespace vexa {

/// Which tactic cards a list shows, and in what order.
struct CardFilterSettings {
  MEMBER_ENUM(MenuOpen, Rarity, Map, Type, Sorting, None);

  static constexpr int kByLevel = 0, kByRarity = 1;
  /// Defenders' cards first, each side by falling level and copies.
  static constexpr int kDefaultOrder = 999;

  /// What the reset button gives.
  static CardFilterSettings Everything() { return {.toIndex_Rarity = 4}; }
  static bool MatchesMap(const TacticCard& card, int mapIndex);
  static bool MatchesSide(const TacticCard& card, int typeIndex);

  /// Those that pass every filter but that of the `ignored` menu, in their order.
  std::vector<TacticCard> Filter(const std::vector<TacticCard>& cards, MenuOpen ignored = MenuOpen::None) const;
  /// Stable.
  void Sort(std::vector<TacticCard>& cards) const;

  /// Rarities less 1, both ends included. A list starts without the legendary cards.
  int fromIndex_Rarity = 0, toIndex_Rarity = 3;
  int map_index = 0;   ///< 0 all, or 1 to 7
  int index_Type = 0;  ///< 0 both sides, 1 attackers, 2 defenders
  int index_Sorting = kByLevel;
  bool sorting_decending = true;
};

}  // namespace vexa
