#pragma once

#include "game/viewer/clips/actors/MovementType.h"
#include "game/viewer/clips/routes/PathElement.h"

namespace vexa {

/// A point to walk to. Where it is a bomb spot, its first child is the bomb's place.
class WaypointElement : public PathElement {
  COMPONENT(WaypointElement)

 public:
  /// How one moves towards it.
  MovementType GetMovementType() const { return _traversalType; }
  bool CanPlaceBombHere() const { return _canPlaceBombHere; }
  void SetCanPlaceBombHere(bool canPlaceBombHere) { _canPlaceBombHere = canPlaceBombHere; }

 private:
  MovementType _traversalType = MovementType::Run;
  bool _canPlaceBombHere = false;
};

}  // namespace vexa
