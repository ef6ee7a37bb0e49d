#pragma once

#include "game/economy/TacticCard.h"

namespace vexa {

/// What a list hands to a card's view.
struct TacticCardsInventoryCollumnData {
  TacticCard tacticCardData;
  /// Its place in the list, or a slot's number.
  int index = 0;
};

}  // namespace vexa
