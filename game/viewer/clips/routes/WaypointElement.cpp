/*
 * Registers a waypoint's movement type and bomb-spot flag as its described fields.
 */
#include "game/viewer/clips/routes/WaypointElement.h"

namespace vexa {

DESCRIBE_COMPONENT(WaypointElement, PathElement, _traversalType, _canPlaceBombHere)

}  // namespace vexa
