#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// One step of a route: a waypoint, a wait or a jump.
class PathElement : public Component {
  COMPONENT(PathElement)

 public:
  /// Told the element that is done, and its place among its siblings.
  using Done = Callback<void(Ref<PathElement>, int)>;

 protected:
  PathElement() = default;
};

}  // namespace vexa
