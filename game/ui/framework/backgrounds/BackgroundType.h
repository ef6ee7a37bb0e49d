#pragma once

#include "game/Engine.h"

namespace vexa {

/// Names the picture behind a page. docs/look.md says what each shows.
ENUM(BackgroundType, STANDARD_DEFAULT, CLEAR, STANDARD_ALTDEFAULT, SKINS, CT_GEAR, CT_TEAM, HEAD_TO_HEAD, PLAYERS,
     SHIELD, STATION, STAGE, DARKBLUE);

}  // namespace vexa
