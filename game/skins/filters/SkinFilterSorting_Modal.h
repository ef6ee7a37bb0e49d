#pragma once

#include "game/economy/lists/FilterSortDialog.h"

namespace vexa {

/// Orders skins by date, value, rarity, wear or name.
class SkinFilterSorting_Modal : public FilterSortDialog {
  COMPONENT(SkinFilterSorting_Modal)
};

}  // namespace vexa
