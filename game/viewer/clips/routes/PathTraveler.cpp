/*
 * Steps an actor through the children of a route, with targetIndex as the position. Continue
 * starts the next element through Begin; Update notices arrival at a waypoint, while waits and
 * jumps report by callback. Both ways end in HandleNextPathElement, which advances the index and
 * calls Continue if the agent and this component are enabled.
 */
#include "game/viewer/clips/routes/PathTraveler.h"

#include "game/viewer/clips/actors/AimTarget.h"
#include "game/viewer/clips/routes/JumpElement.h"
#include "game/viewer/clips/routes/WaitElement.h"

namespace vexa {

DESCRIBE_COMPONENT(PathTraveler, Component, actor, agent)

namespace {

constexpr float kArrivalRadius = 0.5f;

}  // namespace

// Index 0 with no next element is the state in which Continue fetches the first child.
void PathTraveler::ReadyForNextPath() {
  targetIndex = 0;
  lastPathElement = nullptr;
  nextPathElement = nullptr;
}

void PathTraveler::Traverse() {
  SetEnabled(true);
  Continue();
}

void PathTraveler::Continue() {
  agent->GetObject().SetActive(true);
  if (!nextPathElement && targetIndex == 0) nextPathElement = ElementAt(0);
  if (!nextPathElement) return;
  Begin(nextPathElement->GetObject());
  // The aim belongs to the element just finished, or to the first one at the outset.
  AimFrom((lastPathElement ? lastPathElement : nextPathElement)->GetObject());
}

bool PathTraveler::GoesOnByFoot() const {
  // Before the first Continue no element has been fetched, so it is looked up by index.
  const Ref<PathElement> next = nextPathElement ? nextPathElement : ElementAt(targetIndex);
  return next && next->Get<WaypointElement>();
}

void PathTraveler::Begin(Object& element) {
  if (const Ref<WaypointElement> waypoint = element.Get<WaypointElement>()) {
    agent->SetDestination(element.Position());
    return actor->SetMovementType(waypoint->GetMovementType());
  }
  const PathElement::Done done(this, &PathTraveler::HandleNextPathElement);
  if (const Ref<WaitElement> wait = element.Get<WaitElement>()) return wait->HandleWait(done);
  if (const Ref<JumpElement> jump = element.Get<JumpElement>()) jump->HandleJump(actor, done);
}

void PathTraveler::AimFrom(const Object& element) {
  const Ref<AimTarget> target = element.GetBelow<AimTarget>();
  if (!target) return;
  actor->AimAt(&target->GetObject(), target->aimSpeed);
  if (target->canUseScopeHere && !actor->IsThirdPerson()) actor->ActivateScope();
}

void PathTraveler::Update() {
  if (!nextPathElement) return;
  const Object& element = nextPathElement->GetObject();
  // Height is ignored: 0.3 off in x and 0.4 in z is exactly 0.5, and counts as arrival.
  const Vec3 left = element.Position() - actor->GetObject().Position();
  if (element.Get<WaypointElement>() && std::hypot(left.x, left.z) <= kArrivalRadius)
    HandleNextPathElement(nextPathElement, element.SiblingIndex());
}

void PathTraveler::HandleNextPathElement(Ref<PathElement> pathElement, int siblingIndex) {
  // A wait at index 2 that was begun twice reports twice; the first report moves targetIndex to 3,
  // and the second no longer matches.
  if (!pathElement || !path || siblingIndex != targetIndex) return;
  Object& element = pathElement->GetObject();
  // An element of an earlier route may have the same index, so its parent is compared too.
  if (element.ParentPointer() != &path->GetObject()) return;

  element.SetName("[✓] " + element.Name());
  lastPathElement = pathElement;
  const int count = path->GetObject().ChildCount();
  // With 4 children, finishing index 3 gives 4, which a looping route turns back into 0.
  if (++targetIndex == count && path->loopPath) targetIndex = 0;
  if (targetIndex < count) nextPathElement = ElementAt(targetIndex);
  // In a fight the agent may run again, but a wait that ends meanwhile mustn't turn the eye back to the route.
  if (agent->IsEnabled() && IsEnabled()) Continue();
}

Ref<PathElement> PathTraveler::ElementAt(int index) const {
  if (!path || index >= path->GetObject().ChildCount()) return nullptr;
  return path->GetObject().Child(index)->Get<PathElement>();
}

Ref<WaypointElement> PathTraveler::FindFirstWaypointWhereBombCanBePlanted() const {
  return path ? path->FindFirstWaypointWhereBombCanBePlanted() : nullptr;
}

Ref<WaypointElement> PathTraveler::GetLastWaypointElement() const {
  // Walks back from the element before the target, skipping waits and jumps; at targetIndex 0
  // there is none.
  for (int index = targetIndex - 1; path && index >= 0; --index)
    if (const Ref<WaypointElement> waypoint = path->GetObject().Child(index)->Get<WaypointElement>()) return waypoint;
  return nullptr;
}

bool PathTraveler::CanBombBePlacedAtCurrentWaypoint() const {
  const Ref<WaypointElement> waypoint = GetLastWaypointElement();
  return waypoint && waypoint->CanPlaceBombHere();
}

}  // namespace vexa
