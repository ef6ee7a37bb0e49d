#pragma once

#include "server/world/Units.h"

namespace server {

struct World;

/// Makes the teams that nobody plays as strong as if so many ladder seasons had passed. In each they go half the way to
/// what their rank among them allows: the weakest stay beginners, the best become all that a team can be. Then each
/// stands on the ladder where a new world would have put it.
void TrainRivals(World& world, int seasons);

/// Lets them win or lose a few points on the ladder for each day that has begun since the last call. They pass one
/// another, and stay near where the season has put them.
void MoveRivals(World& world, Time now);

}  // namespace server
