/*
 * Hands the fixture to its panel, and hides the glow and the rank points at every Init.
 */
#include "game/ladder/page/LadderMatchElementV2.h"

namespace vexa {

DESCRIBE_COMPONENT(LadderMatchElementV2, Component, fixturePanelElement, glow, rankPointTxt)

void LadderMatchElementV2::Init(const Fixture& fixture) {
  fixturePanelElement->Init(fixture);
  glow->SetActive(false);
  rankPointTxt->SetActive(false);
}

}  // namespace vexa
