#pragma once

#include "game/ladder/LadderReward.h"
#include "game/ladder/page/LadderRewardElementV2.h"

namespace vexa {

/// A slot of the older ladder page, which knows its rewards by the older record.
class LadderRewardElement : public LadderRewardElementV2 {
  COMPONENT(LadderRewardElement)

 public:
  static LadderSlot SlotOf(const LadderReward& reward);
};

}  // namespace vexa
