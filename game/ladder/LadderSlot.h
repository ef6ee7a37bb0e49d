#pragma once

#include <vector>

#include "game/economy/TokenUtility.h"

namespace vexa {

/// One of a tier's rewards as its slot shows it, whichever record it came in.
struct LadderSlot {
  /// Keys, skins, cards and credits leave their slot empty.
  MEMBER_ENUM(Kind, Empty, Chest, Token, Cash);

  bool IsUnclaimed() const { return claimable || !claimed; }

  Kind kind = Kind::Empty;
  TokenUtility::TokenType tokenType = TokenUtility::TokenType::Training;
  int rarity = 1;
  int amount = 0;
  bool claimable = false;
  bool claimed = false;
};

/// A tier that the team has left behind, and whose rewards wait to be claimed together.
struct LadderTierToClaim {
  int tier = 0;
  /// In which it was reached; the claim sends it back.
  int season = 0;
  std::vector<LadderSlot> rewards;
};

}  // namespace vexa
