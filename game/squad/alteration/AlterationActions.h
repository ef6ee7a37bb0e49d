#pragma once

#include "game/Engine.h"

namespace vexa {

/// Why a player has to be chosen: to swap places with, or to be sold for a free agent or for a youth.
ENUM(AlterationActions, Move, SellAndReplace, YouthHire);

}  // namespace vexa
