/*
 * Chains cubic Bézier pieces and finds points on them by share of the length. The constructor
 * walks the chain in even steps of the parameter and stores the length up to each step.
 * ParameterAt searches that table to turn a share into a parameter, which PointAtParameter
 * evaluates. There must be at least one piece.
 */
#include "engine/motion/Path.h"

#include <algorithm>
#include <stdexcept>

namespace engine {
namespace {

constexpr int kSamplesPerPiece = 32;

}  // namespace

Path Path::Spline(std::span<const Vec3> points) {
  if (points.size() < 4) throw std::invalid_argument("A spline needs 4 points or more");
  std::vector<Piece> pieces;
  // Five points make two pieces, from the second to the third and on to the fourth.
  for (size_t index = 1; index + 2 < points.size(); ++index) {
    const Vec3 from = points[index], to = points[index + 1];
    // On both sides of a joint the handle lies a sixth of the line between the joint's neighbours
    // away, so the direction doesn't break there.
    pieces.push_back({from, from + (to - points[index - 1]) / 6.f, to - (points[index + 2] - from) / 6.f, to});
  }
  return Path(std::move(pieces));
}

Path::Path(std::vector<Piece> pieces) : pieces_(std::move(pieces)), lengths_{0} {
  Vec3 last = pieces_[0][0];
  for (size_t sample = 1; sample <= pieces_.size() * kSamplesPerPiece; ++sample) {
    const Vec3 point = PointAtParameter(static_cast<float>(sample) / kSamplesPerPiece);
    lengths_.push_back(lengths_.back() + glm::distance(last, point));
    last = point;
  }
}

Vec3 Path::DirectionAt(float share) const {
  constexpr float kReach = 0.002f;
  // PointAt holds both shares within the path, so at an end the difference is taken from one side.
  return PointAt(Clamp01(share) + kReach) - PointAt(Clamp01(share) - kReach);
}

float Path::ParameterAt(float share) const {
  const float length = Clamp01(share) * lengths_.back();
  const auto after = std::ranges::upper_bound(lengths_, length);
  // A share of 1 has no later entry in the table.
  if (after == lengths_.end()) return static_cast<float>(pieces_.size());
  // Whole steps plus the part of the next one: 16.5 steps give 0.516.
  return (after - 1 - lengths_.begin() + InverseLerp(after[-1], *after, length)) / kSamplesPerPiece;
}

Vec3 Path::PointAtParameter(float parameter) const {
  // The path's very end belongs to the last piece, with t = 1.
  const size_t index = std::min(static_cast<size_t>(parameter), pieces_.size() - 1);
  const auto& [start, first, second, end] = pieces_[index];
  const float t = parameter - index, rest = 1 - t;
  return rest * rest * (rest * start + 3 * t * first) + t * t * (3 * rest * second + t * end);
}

}  // namespace engine
