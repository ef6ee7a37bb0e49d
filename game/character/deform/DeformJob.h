#pragma once

#include <span>

#include "game/character/deform/Vector3Param.h"

namespace vexa {

/// Moves each vertex to where the control points pull it.
struct DeformJob {
  void operator()(std::size_t index) const { deformedVertices[index] = PositionOf(vertexParams[index]); }
  Vec3 PositionOf(const Vector3Param& param) const;

  std::span<const Vector3Param> vertexParams;
  /// In the world, along S first, then T, then U.
  std::span<const Vec3> targetFlattenedDeformedControlPoints;
  int L, M, N;
  /// Where the mesh's origin lies in the world.
  Vec3 offset;
  /// The axes along which the box has no extent, and vertices stay.
  glm::bvec3 isFlat;
  std::span<Vec3> deformedVertices;
};

}  // namespace vexa
