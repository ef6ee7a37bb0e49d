#pragma once

#include "game/economy/lists/FilterRangeDialog.h"
#include "game/skins/Skin.h"

namespace vexa {

/// Asks for a range of wear indices.
class SkinFilterWearAndTear_Modal : public FilterRangeDialog {
  COMPONENT(SkinFilterWearAndTear_Modal)

 public:
  void Init(Answer callback, const std::vector<Skin>& skinList, int oldFromIndex, int oldToIndex);
};

}  // namespace vexa
