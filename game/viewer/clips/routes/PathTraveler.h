#pragma once

#include "engine/navigation/NavMeshAgent.h"
#include "game/viewer/clips/routes/Path.h"
#include "game/viewer/clips/routes/RouteWalker.h"
#include "game/viewer/clips/routes/WaypointElement.h"

namespace vexa {

/// Takes its actor along a route, element by element. While it is disabled it notices no arrival.
class PathTraveler : public Component {
  COMPONENT(PathTraveler)

 public:
  void ReadyForNextPath();
  void Traverse();
  /// Begins the next element, or begins it again.
  void Continue();
  /// Whether the next element is a waypoint.
  bool GoesOnByFoot() const;
  /// Passes over a call that comes late or twice. With the agent off, the next element waits for `Continue`.
  void HandleNextPathElement(Ref<PathElement> pathElement, int siblingIndex);

  Ref<WaypointElement> FindFirstWaypointWhereBombCanBePlanted() const;
  /// The last one that was reached.
  Ref<WaypointElement> GetLastWaypointElement() const;
  bool CanBombBePlacedAtCurrentWaypoint() const;

  Needed<RouteWalker> actor;
  Needed<NavMeshAgent> agent;
  Ref<clips::Path> path;

 private:
  void Update() override;

  Ref<PathElement> ElementAt(int index) const;
  void Begin(Object& element);
  void AimFrom(const Object& element);

  int targetIndex = 0;
  Ref<PathElement> lastPathElement;
  Ref<PathElement> nextPathElement;
};

}  // namespace vexa
