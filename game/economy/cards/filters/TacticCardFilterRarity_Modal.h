#pragma once

#include "game/economy/TacticCard.h"
#include "game/economy/lists/FilterRangeDialog.h"

namespace vexa {

/// Asks for a range of rarities, counted from 0.
class TacticCardFilterRarity_Modal : public FilterRangeDialog {
  COMPONENT(TacticCardFilterRarity_Modal)

 public:
  void Init(Answer callback, const std::vector<TacticCard>& cards, int oldFromIndex, int oldToIndex);
};

}  // namespace vexa
