#pragma once

#include <span>

#include "engine/core/Math.h"

namespace engine {

/// An upright box.
struct Bounds {
  Vec3 min, max;

  /// The smallest box around the points; without any, the origin.
  static Bounds Around(std::span<const Vec3> points) {
    if (points.empty()) return {};
    Bounds bounds{points.front(), points.front()};
    for (const Vec3& point : points) bounds = {glm::min(bounds.min, point), glm::max(bounds.max, point)};
    return bounds;
  }

  Vec3 Size() const { return max - min; }
  Vec3 Center() const { return (min + max) * 0.5f; }
  /// One of the eight, from 0 to 7.
  Vec3 Corner(int index) const { return glm::mix(min, max, glm::bvec3(index & 1, index & 2, index & 4)); }
};

}  // namespace engine
