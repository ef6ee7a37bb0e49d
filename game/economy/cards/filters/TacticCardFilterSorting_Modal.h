#pragma once

#include "game/economy/lists/FilterSortDialog.h"

namespace vexa {

/// Orders cards by level or rarity.
class TacticCardFilterSorting_Modal : public FilterSortDialog {
  COMPONENT(TacticCardFilterSorting_Modal)
};

}  // namespace vexa
