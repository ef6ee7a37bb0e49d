/*
 * Registers the abstract interface through which routes steer an actor.
 */
#include "game/viewer/clips/routes/RouteWalker.h"

namespace vexa {

DESCRIBE_COMPONENT(RouteWalker, Component)

}  // namespace vexa
