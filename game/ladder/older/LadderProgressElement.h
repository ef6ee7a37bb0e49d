#pragma once

#include "game/ladder/page/LadderProgressElementV2.h"

namespace vexa {

/// A tier on the older ladder page, which speaks of falling even in the lowest.
class LadderProgressElement : public LadderProgressElementV2 {
  COMPONENT(LadderProgressElement)

  bool ShowsRankDown(int) const override { return true; }
};

}  // namespace vexa
