#pragma once

#include "game/viewer/clips/routes/PathTraveler.h"

namespace vexa {

/// An actor without a body, who notes what his route asks of him.
class Stroller : public RouteWalker {
  COMPONENT(Stroller)

 public:
  /// He stands at the route's start, and walks from `Traverse` on.
  static Ref<Stroller> On(clips::Path& path);

  void SetPath(Ref<clips::Path> path) override;
  void SetMovementType(MovementType type) override;
  void AimAt(Ref<Object> target, float) override { aim = target->Name(); }
  bool IsThirdPerson() const override { return isThirdPerson; }
  void ActivateScope() override { isScoped = true; }

  PathTraveler& Traveler() const { return *GetObject().Get<PathTraveler>(); }
  Vec3 Feet() const { return GetObject().Position(); }

  MovementType movement = MovementType::Run;
  std::string aim;
  bool isThirdPerson = false;
  bool isScoped = false;
};

}  // namespace vexa
