#pragma once

#include "game/Engine.h"

namespace vexa {

/// The side of a text box on which its arrow stands, and so the way it points.
ENUM(Direction, None, Left, Right, Up, Down);

}  // namespace vexa
