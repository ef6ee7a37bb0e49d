#pragma once

#include "game/economy/lists/FilterRangeDialog.h"
#include "game/skins/Skin.h"

namespace vexa {

/// Asks for a range of rarities, counted from 0.
class SkinFilterRarity_Modal : public FilterRangeDialog {
  COMPONENT(SkinFilterRarity_Modal)

 public:
  void Init(Answer callback, const std::vector<Skin>& skinList, int oldFromIndex, int oldToIndex);
};

}  // namespace vexa
