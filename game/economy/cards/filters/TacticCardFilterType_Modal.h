#pragma once

#include "game/economy/TacticCard.h"
#include "game/economy/lists/FilterPickDialog.h"

namespace vexa {

/// Asks for a side: 1 for the attackers, 2 for the defenders.
class TacticCardFilterType_Modal : public FilterPickDialog {
  COMPONENT(TacticCardFilterType_Modal)

 public:
  void Init(Answer callback, const std::vector<TacticCard>& cards);
};

}  // namespace vexa
