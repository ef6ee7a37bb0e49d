/*
 * Names the gaits that an actor hands to both his views; the body seen by others tells only Crouch
 * from the rest.
 */
#pragma once

#include "game/Engine.h"

namespace vexa {

ENUM(MovementType, Run, Walk, Jump, Crouch);

}  // namespace vexa
