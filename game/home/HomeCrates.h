#pragma once

#include <string>
#include <string_view>

#include "game/economy/CrateName.h"

namespace vexa {

/// Which of the 24 crates stands for a reward that is only promised. What has none of its own is "unknown".
struct HomeCrates {
  /// For the key crate's model.
  static std::string Model(int rarity, std::string_view type) {
    return type == "fake" || type == "test" ? "unknown" : CrateName::GetCrateName(true, rarity, type);
  }
  /// For the flat picture on a mission's card.
  static std::string Icon(int rarity, std::string_view type) {
    return type == "trade_offer" ? "crate_standard_common" : Model(rarity, type);
  }
};

}  // namespace vexa
