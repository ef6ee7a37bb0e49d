/*
 * Sets an actor on the start of a route, hands him the route, and searches its waypoints for a
 * bomb spot.
 */
#include "game/viewer/clips/routes/Path.h"

#include "game/viewer/clips/routes/RouteWalker.h"
#include "game/viewer/clips/routes/WaypointElement.h"

namespace vexa::clips {

DESCRIBE_COMPONENT(Path, Component, loopPath)

void Path::PlaceActor(RouteWalker& actor) {
  // A route without children starts at its own object.
  const Object& start = GetObject().ChildCount() > 0 ? *GetObject().Child(0) : GetObject();
  actor.GetObject().SetPosition(start.Position());
  actor.GetObject().SetRotation(start.Rotation());
  actor.SetPath(this);
}

Ref<WaypointElement> Path::FindFirstWaypointWhereBombCanBePlanted() const {
  Ref<WaypointElement> spot;
  // The loop doesn't stop at a match, so a later bomb spot replaces an earlier one.
  for (const Ref<WaypointElement>& waypoint : GetObject().GetAllBelow<WaypointElement>())
    if (waypoint->CanPlaceBombHere()) spot = waypoint;
  return spot;
}

}  // namespace vexa::clips
