#pragma once

#include "game/economy/TacticCard.h"
#include "game/economy/lists/FilterPickDialog.h"

namespace vexa {

/// Asks for one of the maps, counted from 1.
class TacticCardFilterSorting_Map : public FilterPickDialog {
  COMPONENT(TacticCardFilterSorting_Map)

 public:
  void Init(Answer callback, const std::vector<TacticCard>& cards);
};

}  // namespace vexa
