#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// A probe for those who place routes: tells whether an actor can be seen from all of its points.
class VisibilityDetect : public Component {
  COMPONENT(VisibilityDetect)

 public:
  /// Only scenery blocks the view; a ray that hits nothing or any actor doesn't.
  bool CanSeePovActor() const;

  Optional<Object> target;
  std::vector<Optional<Object>> raycastPoints;
};

}  // namespace vexa
