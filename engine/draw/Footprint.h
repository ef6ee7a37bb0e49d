#pragma once

#include <limits>

#include "engine/draw/PixelBox.h"

namespace engine {

/// Where on a target something may be drawn.
struct Footprint {
  PixelBox box;
  /// The greatest depth that it reaches: -1 at the near plane, 1 at the far one.
  float farthest = std::numeric_limits<float>::infinity();
};

}  // namespace engine
