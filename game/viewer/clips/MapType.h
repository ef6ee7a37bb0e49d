#pragma once

#include "game/Engine.h"

namespace vexa {

ENUM(MapType, None, Cache, Dust2, Inferno, Mirage, Nuke, Overpass, Train);
/// The two bomb sites and the middle.
ENUM(MapAreas, A, M, B);

}  // namespace vexa
