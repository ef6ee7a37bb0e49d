/*
 * Moves vertices on the CPU: Blended() adds the offsets of the blend shapes to a copy of the
 * mesh's geometry, and Skin() takes such geometry to where up to four bones a vertex put it.
 * Offsets of several shapes add up, so directions get their length back only after the last one.
 */
#include "engine/draw/Skinning.h"

#include <algorithm>

namespace engine {
namespace {

template <class T>
void AddMoves(std::vector<T>& values, const std::vector<T>& moves, float share) {
  for (std::size_t i = 0; i < std::min(values.size(), moves.size()); ++i) values[i] += moves[i] * share;
}

void AddMoves(Geometry& geometry, const Geometry& moves, float share) {
  AddMoves(geometry.positions, moves.positions, share);
  AddMoves(geometry.normals, moves.normals, share);
  AddMoves(geometry.tangents, moves.tangents, share);
}

/// Between two frames it is a mix of both; before the first, a part of that one; past the last, that one.
void AddShape(Geometry& geometry, const BlendShape& shape, float weight) {
  if (shape.frames.empty() || !(weight > 0)) return;
  // Capped at the last frame's weight, the search below can't run past the end. It relies on
  // frames sorted by rising weight.
  weight = std::min({weight, 100.f, shape.frames.back().weight});
  const auto next = std::ranges::lower_bound(shape.frames, weight, {}, &BlendShape::Frame::weight);
  if (next == shape.frames.begin()) return AddMoves(geometry, next->moves, weight / next->weight);

  // Between frames at 50 and 100, a weight of 60 gives a share of 0.2: 0.8 of the first one's
  // moves and 0.2 of the second's.
  const float share = InverseLerp(next[-1].weight, next->weight, weight);
  AddMoves(geometry, next[-1].moves, 1 - share);
  AddMoves(geometry, next->moves, share);
}

Vec3 Direction(Vec3 vector) {
  const float squaredLength = glm::dot(vector, vector);
  // A vector of length zero stays as it is, since dividing by its length would give NaN.
  return squaredLength > 0 ? vector / std::sqrt(squaredLength) : vector;
}

}  // namespace

Geometry Blended(const MeshData& mesh, std::span<const float> weights) {
  Geometry geometry = mesh.geometry;
  for (std::size_t i = 0; i < std::min(weights.size(), mesh.blendShapes.size()); ++i)
    AddShape(geometry, mesh.blendShapes[i], weights[i]);
  for (Vec3& normal : geometry.normals) normal = Direction(normal);
  for (Vec4& tangent : geometry.tangents) tangent = Vec4(Direction(tangent), tangent.w);
  return geometry;
}

void Skin(const Geometry& rest, std::span<const BoneWeight> weights, std::span<const Mat4> bones, Geometry& posed) {
  posed.positions.resize(rest.positions.size());
  posed.normals.resize(rest.normals.size());
  posed.tangents.resize(rest.tangents.size());
  for (std::size_t i = 0; i < weights.size(); ++i) {
    const auto& [indices, shares] = weights[i];
    // The first bone is used even at a share of 0, so its index must be valid; the others are
    // looked up only when they have a share.
    Mat4 mix = bones[indices[0]] * shares[0];
    for (int other = 1; other < 4; ++other)
      if (shares[other] != 0) mix += bones[indices[other]] * shares[other];

    posed.positions[i] = mix * Vec4(rest.positions[i], 1);
    if (!rest.normals.empty()) posed.normals[i] = Direction(mix * Vec4(rest.normals[i], 0));
    if (!rest.tangents.empty())
      posed.tangents[i] = Vec4(Direction(mix * Vec4(Vec3(rest.tangents[i]), 0)), rest.tangents[i].w);
  }
}

}  // namespace engine
