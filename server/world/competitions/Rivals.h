#pragma once

namespace server {

struct World;

/// Makes the teams that nobody plays as strong as if so many ladder seasons had passed. In each they go half the way to
/// what their rank among them allows: the weakest stay beginners, the best become all that a team can be. Then each
/// stands on the ladder where a new world would have put it.
void TrainRivals(World& world, int seasons);

}  // namespace server
