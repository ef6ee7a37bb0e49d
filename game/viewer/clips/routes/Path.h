#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

class RouteWalker;
class WaypointElement;

namespace clips {

/// A route. Its children are its elements, in order; the first is also where an actor starts.
class Path : public Component {
  COMPONENT(Path)

 public:
  void PlaceActor(RouteWalker& actor);
  /// The last such waypoint, in spite of the name; none when the route has no bomb spot.
  Ref<WaypointElement> FindFirstWaypointWhereBombCanBePlanted() const;

  bool loopPath = false;
};

}  // namespace clips
}  // namespace vexa
