/*
 * Registers a comparison that describes no fields beyond those of PrematchComparison.
 */
#include "game/matchday/prematch/cards/PrematchCardStrength.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchCardStrength, PrematchComparison)

}  // namespace vexa
