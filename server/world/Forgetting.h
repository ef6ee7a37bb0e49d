#pragma once

#include "server/world/Units.h"

namespace server {

struct World;

/// Drops what no reply lists any more, so that a world that is played for years stays small: tournaments older than the
/// last season and all but a team's latest ladder matches. What waits for a player to claim it stays, up to a number,
/// and is then booked. It runs between requests, since it ends references into the world.
void ForgetThePast(World& world, Time now);

}  // namespace server
