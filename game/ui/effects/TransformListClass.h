#pragma once

#include <vector>

#include "engine/core/Object.h"
#include "game/Engine.h"

namespace vexa {

/// A list of objects or points, for templates that need a list of such lists.
struct TransformListClass {
  std::vector<Optional<Object>> transforms;
  std::vector<Vec3> vector3s;
};
DESCRIBE(TransformListClass, transforms, vector3s)

}  // namespace vexa
