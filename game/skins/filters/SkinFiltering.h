#pragma once

#include <vector>

#include "game/skins/Skin.h"
#include "game/skins/SkinFilterSettings.h"

namespace vexa {

/// What `SkinFilterSettings` mean for a list of skins.
class SkinFiltering {
 public:
  /// `More` edits the name and the equipped filter.
  MEMBER_ENUM(MenuOpen, Rarity, WearAndTear, Type, Name, More, Sorting, None);
  /// The two lists break ties differently.
  enum class Screen { Inventory, Selector };

  /// "Knife", "Gloves", "AWP" … "AUG"; "Error" for what is no type index.
  static std::string_view GetSelectedType(int typeIndex);
  static bool MatchesType(const Skin& skin, int typeIndex);
  static bool MatchesEquipped(const Skin& skin, int equippedIndex);

  /// Those that pass every filter but that of the `ignored` menu, in their order.
  static std::vector<Skin> Filter(const std::vector<Skin>& skins, const SkinFilterSettings& settings,
                                  MenuOpen ignored = MenuOpen::None);
  /// Stable. An unknown sort index leaves no skins.
  static void Sort(std::vector<Skin>& skins, const SkinFilterSettings& settings, Screen screen);
};

}  // namespace vexa
