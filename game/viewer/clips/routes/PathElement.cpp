/*
 * Registers the shared base of the route steps, which has no fields to describe.
 */
#include "game/viewer/clips/routes/PathElement.h"

namespace vexa {

DESCRIBE_COMPONENT(PathElement, Component)

}  // namespace vexa
