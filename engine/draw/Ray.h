#pragma once

#include <cmath>
#include <optional>

#include "engine/core/Math.h"

namespace engine {

struct Ray {
  Vec3 origin;
  Vec3 direction{0, 0, 1};  ///< Of length 1.

  Vec3 PointAt(float distance) const { return origin + direction * distance; }

  /// Where it meets a plane; none when it runs along it or away from it.
  std::optional<Vec3> HitPlane(Vec3 pointOnPlane, Vec3 normal) const {
    const float distance = glm::dot(pointOnPlane - origin, normal) / glm::dot(direction, normal);
    if (!std::isfinite(distance) || distance < 0) return std::nullopt;
    return PointAt(distance);
  }
};

}  // namespace engine
