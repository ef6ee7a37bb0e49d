#pragma once

#include "game/Engine.h"

namespace vexa {

/// The member of the staff who speaks.
ENUM(TalkingCharacter, None, Coach, Finance, SportsDirector);

}  // namespace vexa
