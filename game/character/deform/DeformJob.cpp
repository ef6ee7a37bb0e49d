#include "game/character/deform/DeformJob.h"

namespace vexa {

Vec3 DeformJob::PositionOf(const Vector3Param& param) const {
  const Vec3* point = targetFlattenedDeformedControlPoints.data();
  Vec3 sum(0);
  for (int k = 0; k <= N; ++k) {
    for (int j = 0; j <= M; ++j) {
      Vec3 row(0);
      for (int i = 0; i <= L; ++i) row += param.bernPoly0[i] * *point++;
      sum += param.bernPoly2[k] * param.bernPoly1[j] * row;
    }
  }
  return glm::mix(sum - offset, param.p, isFlat);
}

}  // namespace vexa
