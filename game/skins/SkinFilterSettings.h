#pragma once

#include "game/Engine.h"

namespace vexa {

/// Which skins a list shows, and in what order. It lives in memory only.
struct SkinFilterSettings {
  /// Both ends included.
  struct Range {
    int from = 0;
    int to = 4;
  };

  static constexpr int kAllTypes = 9999;
  static constexpr int kUnequipped = 1, kEquipped = 2;

  /// Unequipped skins, the rarest first.
  static SkinFilterSettings GetSkinInventoryDefaultSortSettings() {
    return {.index_equipped = kUnequipped, .index_Sorting = 2};
  }
  /// Unequipped skins, the commonest first.
  static SkinFilterSettings GetSkinTradeUpDefaultSortSettings() {
    return {.index_equipped = kUnequipped, .index_Sorting = 2, .sorting_decending = false};
  }

  Range from_To_Rarity;        ///< a skin's rarity less 1
  Range from_To_WearAndTear;   ///< wear indices
  int index_Type = kAllTypes;  ///< or 0 for knives, 1 for gloves, 2 to 17 for one gun
  std::string nameContains_NameFilter;
  bool showAll_NameFilter = true;
  int index_equipped = 0;  ///< 0 all, 1 on no player, 2 on a player
  int index_Sorting = 0;   ///< 0 date acquired, 1 value, 2 rarity, 3 wear, 4 name
  bool sorting_decending = true;
};

}  // namespace vexa
