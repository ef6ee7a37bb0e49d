#pragma once

#include <vector>

#include "game/skins/Skin.h"

namespace vexa {

/// Which skins make a trade: ten of one rarity for a rarer one, or three of one design and wear for a less worn one.
/// Whether there is anything better to get is the server's to say.
class SkinTradeRules {
 public:
  enum class Trade { None, Rarity, Wear };

  static constexpr int kSkinsForRarity = 10, kSkinsForWear = 3;
  /// From this rarity on, a first skin begins a wear trade.
  static constexpr int kExceptional = 4;

  static Trade TradeOf(const std::vector<Skin>& selection);
  /// Whether some of these skins would make one.
  static bool CanTrade(const std::vector<Skin>& owned);
};

}  // namespace vexa
