/*
 * Builds strollers and carries out what a route asks of them. `On` places one on a path, whose
 * call of `SetPath` hands the path to the traveler.
 */
#include "tests/game/viewer/maps/Stroller.h"

#include "engine/assets/Template.h"

namespace vexa {

DESCRIBE_COMPONENT(Stroller, RouteWalker)

Ref<Stroller> Stroller::On(clips::Path& path) {
  const Ref<Stroller> stroller =
      Template::Parse(R"(<object><Stroller/><NavMeshAgent acceleration="16"/><PathTraveler/></object>)")
          ->Instantiate<Stroller>();
  path.PlaceActor(*stroller);
  return stroller;
}

void Stroller::SetPath(Ref<clips::Path> path) {
  Traveler().path = std::move(path);
  Traveler().ReadyForNextPath();
}

void Stroller::SetMovementType(MovementType type) {
  movement = type;
  // Walking and crouching share one speed.
  Traveler().agent->SetSpeed(type == MovementType::Run ? 4.2f : 2.f);
}

}  // namespace vexa
