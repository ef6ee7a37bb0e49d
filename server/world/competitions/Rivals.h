#pragma once

namespace server {

struct World;

/// Makes the teams that nobody plays as strong as if so many ladder seasons had passed. In each they come closer to
/// what their rank among them allows: the weakest stays a beginner, the best reaches what a team can be. Then each
/// stands on the ladder where a new world would have put it.
void TrainRivals(World& world, int seasons);

}  // namespace server
