#pragma once

#include "server/world/Units.h"

namespace server {

struct World;

/// Drops what no reply lists any more, so that a world that is played for years stays small: tournaments older than the
/// last season, unless a player's prize still waits, and all but a team's latest ladder matches. A match whose reward
/// waits stays, as one of its player's latest hundred. It runs between requests, since it ends references into the
/// world.
void ForgetThePast(World& world, Time now);

}  // namespace server
