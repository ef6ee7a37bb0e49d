#pragma once

#include "game/Engine.h"

namespace vexa {

/// Whether nothing of this layer lies between two points.
bool IsClear(Vec3 from, Vec3 to, int layer);

/// Whether two people whose eyes are there see each other's head and the whole of each other's chest. It goes by the
/// map as it is drawn, and looks past people.
bool SeeEachOther(Vec3 eye, Vec3 otherEye);

}  // namespace vexa
