#pragma once

#include <algorithm>

#include "game/Engine.h"

namespace vexa {

/// The scale that skins, cards, crates and tokens share, from 1 (common) to 5 (legendary). A server may send any
/// number: what lies outside counts as the nearest.
struct RarityScale {
  static constexpr int kHighest = 5;

  static int Nearest(int rarity) { return std::clamp(rarity, 1, kHighest); }
  /// Of a list that begins with the common one.
  template <class List>
  static const auto& EntryOf(const List& list, int rarity) {
    return list[std::clamp<int>(rarity, 1, std::size(list)) - 1];
  }
  /// From the palette.
  static Color ColorOf(int rarity);
};

}  // namespace vexa
