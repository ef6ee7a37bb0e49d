#pragma once

#include <span>

#include "game/character/deform/Vector3Param.h"

namespace vexa {

/// Finds each vertex's place in the box that S, T and U span from p0. None of the three may be 0.
struct BernsteinPolynomialJob {
  static float BinomialCoeff(int n, int k);
  /// 0 for a `v` above `n`.
  static float BernsteinPoly(int n, int v, float x);

  void operator()(std::size_t index) const;

  std::span<const Vec3> vertices;
  int L, M, N;
  Vec3 S, T, U, p0;
  std::span<Vector3Param> vertexParams;

  Vec3 TcU = glm::cross(T, U), ScU = glm::cross(S, U), ScT = glm::cross(S, T);
  float TcUdS = glm::dot(TcU, S), ScUdT = glm::dot(ScU, T), ScTdU = glm::dot(ScT, U);
};

}  // namespace vexa
