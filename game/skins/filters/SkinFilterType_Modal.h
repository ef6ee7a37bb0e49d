#pragma once

#include "game/economy/lists/FilterPickDialog.h"
#include "game/skins/Skin.h"

namespace vexa {

/// Asks for one of the 18 weapon types.
class SkinFilterType_Modal : public FilterPickDialog {
  COMPONENT(SkinFilterType_Modal)

 public:
  void Init(Answer callback, const std::vector<Skin>& skinList);
};

}  // namespace vexa
