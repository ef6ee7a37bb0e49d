#pragma once

#include "game/Engine.h"

namespace vexa {

/// Whether two people whose eyes are there see each other's head and the whole of each other's chest. It goes by the
/// map as it is drawn, and looks past people.
bool SeeEachOther(Vec3 eye, Vec3 otherEye);

}  // namespace vexa
