#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// For a dialog that is opaque over the whole screen: while it is there and not faded, the page below isn't drawn.
class CoversThePage : public Component {
  COMPONENT(CoversThePage)

 private:
  void Enable() override;

  /// For one that leaves the top bar free, behind which the page's background stays.
  bool leavesBackground = false;
};

}  // namespace vexa
