#pragma once

#include "game/ladder/fixtures/FixturePanelV2.h"

namespace vexa {

/// One row of the ladder page's matches.
class LadderMatchElementV2 : public Component {
  COMPONENT(LadderMatchElementV2)

 public:
  void Init(const Fixture& fixture);

 private:
  Needed<FixturePanelV2> fixturePanelElement;
  /// For the points that a match brought, which the server doesn't tell.
  Needed<Image> glow;
  Needed<Label> rankPointTxt;
};

}  // namespace vexa
