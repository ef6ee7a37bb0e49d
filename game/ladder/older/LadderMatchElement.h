#pragma once

#include "game/ladder/page/LadderMatchElementV2.h"

namespace vexa {

/// A match on the older ladder page. Its template holds the older fixture row.
class LadderMatchElement : public LadderMatchElementV2 {
  COMPONENT(LadderMatchElement)
};

}  // namespace vexa
