/*
 * Describes the component, which adds no fields or behaviour to `LadderMatchElementV2`.
 */
#include "game/ladder/older/LadderMatchElement.h"

namespace vexa {

DESCRIBE_COMPONENT(LadderMatchElement, LadderMatchElementV2)

}  // namespace vexa
