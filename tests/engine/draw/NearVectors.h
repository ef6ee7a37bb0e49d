#pragma once

#include <gmock/gmock.h>

#include <vector>

#include "engine/core/Math.h"

namespace glm {

inline void PrintTo(const vec3& value, std::ostream* out) { *out << value.x << ' ' << value.y << ' ' << value.z; }

}  // namespace glm

namespace engine {

MATCHER(IsCloseTo, "") { return glm::distance(std::get<0>(arg), std::get<1>(arg)) < 1e-3f; }

inline auto AreNear(const std::vector<Vec3>& expected) { return testing::Pointwise(IsCloseTo(), expected); }

}  // namespace engine
