/*
 * Describes the component, which adds no fields to `LadderProgressElementV2`.
 */
#include "game/ladder/older/LadderProgressElement.h"

namespace vexa {

DESCRIBE_COMPONENT(LadderProgressElement, LadderProgressElementV2)

}  // namespace vexa
