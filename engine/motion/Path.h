#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

/// A smooth way through space, measured by length: equal shares are equally long.
class Path {
 public:
  /// Start, two handles, end.
  static Path Bezier(const std::array<Vec3, 4>& points) { return Path({points}); }
  /// Through all points but the first and the last, which only steer. Throws with fewer than 4.
  static Path Spline(std::span<const Vec3> points);

  /// `share` is held within 0 and 1.
  Vec3 PointAt(float share) const { return PointAtParameter(ParameterAt(share)); }
  /// Of any length.
  Vec3 DirectionAt(float share) const;

 private:
  using Piece = std::array<Vec3, 4>;

  explicit Path(std::vector<Piece> pieces);

  /// The parameter runs from 0 to the number of pieces.
  float ParameterAt(float share) const;
  Vec3 PointAtParameter(float parameter) const;

  std::vector<Piece> pieces_;
  std::vector<float> lengths_;  // from the start to each of the evenly spread parameters
};

}  // namespace engine
