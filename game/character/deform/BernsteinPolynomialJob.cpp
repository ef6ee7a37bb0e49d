#include "game/character/deform/BernsteinPolynomialJob.h"

namespace vexa {
namespace {

float Power(float base, int exponent) {
  float product = 1;
  for (int i = 0; i < exponent; ++i) product *= base;
  return product;
}

}  // namespace

float BernsteinPolynomialJob::BinomialCoeff(int n, int k) {
  float product = 1;
  for (int i = 1; i <= k; ++i) product *= static_cast<float>(n + i - k) / static_cast<float>(i);
  return product;
}

float BernsteinPolynomialJob::BernsteinPoly(int n, int v, float x) {
  return BinomialCoeff(n, v) * Power(x, v) * Power(1 - x, n - v);
}

void BernsteinPolynomialJob::operator()(std::size_t index) const {
  const auto rows = [](int degree, float x) {
    return Vec4(BernsteinPoly(degree, 0, x), BernsteinPoly(degree, 1, x), BernsteinPoly(degree, 2, x),
                BernsteinPoly(degree, 3, x));
  };
  const Vec3 d = vertices[index] - p0;
  const float s = glm::dot(TcU, d) / TcUdS, t = glm::dot(ScU, d) / ScUdT, u = glm::dot(ScT, d) / ScTdU;
  vertexParams[index] = {rows(L, s), rows(M, t), rows(N, u), p0 + s * S + t * T + u * U, p0, s, t, u};
}

}  // namespace vexa
