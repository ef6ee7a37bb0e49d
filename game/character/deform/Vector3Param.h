#pragma once

#include "game/Engine.h"

namespace vexa {

/// Where one vertex lies in a lattice's box, and how strongly each row of control points pulls at it.
struct Vector3Param {
  /// The Bernstein values at s, t and u, one for each of the four rows at most.
  Vec4 bernPoly0, bernPoly1, bernPoly2;
  /// The vertex itself, and the box's origin.
  Vec3 p, p0;
  float s = 0, t = 0, u = 0;
};

}  // namespace vexa
