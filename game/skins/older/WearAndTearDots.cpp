/*
 * Turns a wear class's name into its index and marks that dot; an unknown name marks none.
 */
#include "game/skins/older/WearAndTearDots.h"

#include "game/skins/SkinUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(WearAndTearDots, DotGauge)

void WearAndTearDots::Init(std::string_view wearAndTearName) {
  if (const std::optional<int> wearIndex = SkinUtility::FindWearIndex(wearAndTearName)) MarkDot(*wearIndex);
}

}  // namespace vexa
