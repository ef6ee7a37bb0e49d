#pragma once

#include "game/Engine.h"

namespace vexa {

/// A pose. The numbers are those that the people's state machine knows.
ENUM(CharacterLocationType, Standing, SittingPlaying, SittingRelaxed, SittingStraight, SittingWatching, SittingTyping);

}  // namespace vexa
