/*
 * Fills the steps of the bar whose wear index is owned; at() throws for a step above 4.
 */
#include "game/skins/collections/SkinCollectionWearAndTearDots.h"

#include "game/skins/tiles/StarSteppedProgressBar.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinCollectionWearAndTearDots, Component, bar)

void SkinCollectionWearAndTearDots::SetupDots(const Owned& owned) {
  bar->FillSteps([&](int step) { return owned.at(step); });
}

}  // namespace vexa
