#pragma once

#include "game/ladder/page/LadderPageBase.h"

namespace vexa {

/// The ladder page that the menu and home lead to.
class Ladder_PageV2 : public LadderPageBase {
  COMPONENT(Ladder_PageV2)

  LadderStatus ReadLadder(const Json& data) override;
};

}  // namespace vexa
