/*
 * Bends a mesh by a lattice of Bernstein control points. Init runs first and once: it keeps the
 * undeformed vertices, fits a box around them and the lattice's children, and stores each vertex's
 * place in that box in vertexParams. The two apply methods then hand those parameters and the
 * target points to a DeformJob, which fills _modifiedVertices for the mesh. They start from the
 * stored parameters and not from the mesh's present shape, so repeated calls don't add up.
 */
#include "game/character/deform/FreeFormDeformer.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/ParallelFor.h"
#include "game/character/deform/BernsteinPolynomialJob.h"

namespace vexa {

DESCRIBE_COMPONENT(FreeFormDeformer, Component, lattice, targetFlattenedDeformedControlPoints, MorphTargetFilter, L, M,
                   N, AllowMeshUpdate, UpdateFrequency, ControlPointPrefab)

void FreeFormDeformer::Enable() {
  // Init reads both, so when either is still unset it has to be called once both are there.
  if (MorphTargetFilter && lattice) Init();
}

void FreeFormDeformer::Init() {
  // A second run would take vertices that may already be bent for the originals.
  if (isInitialized) return;
  // Degree 3 means four rows, which is all that a Vec4 of Bernstein values holds; degree 0 would
  // make CreateControlPoint divide by zero.
  if (std::min({L, M, N}) < 1 || std::max({L, M, N}) > kHighestDegree)
    throw std::invalid_argument("a lattice has a degree from 1 to 3 along each axis");
  MorphTarget = MorphTargetFilter->GetMesh();
  originalVertices = MorphTarget->Vertices();
  _modifiedVertices.resize(originalVertices.size());
  Parameterize();
  // Set last, so that after a throw Init can be tried again.
  isInitialized = true;
}

void FreeFormDeformer::Parameterize() {
  std::vector<Vec3> enclosed = originalVertices;
  const Object& owner = MorphTargetFilter->GetObject();
  // The children's world positions go into the mesh's space, where the vertices are. The box holds
  // both, so no vertex lies outside it.
  for (const Object* point : lattice->ChildPointers()) enclosed.push_back(owner.PointToLocal(point->Position()));
  const Bounds box = Bounds::Around(enclosed);

  CalculateSTU(box.max, box.min);
  CalculateTrivariateBernsteinPolynomialByJob(box.min);
  CreateControlPoints(box.min);
}

void FreeFormDeformer::CalculateSTU(Vec3 max, Vec3 min) {
  constexpr float kLeastExtent = 1e-6f;
  isFlat = glm::lessThan(max - min, Vec3(kLeastExtent));
  // Any length serves along a flat axis, and keeps the other two coordinates defined.
  const Vec3 extent = glm::mix(max - min, Vec3(1), isFlat);
  // The box's edges, one along each axis. A box of 2 by 3 by 0 has isFlat set for z alone and
  // gives S = (2, 0, 0), T = (0, 3, 0) and U = (0, 0, 1).
  S = {extent.x, 0, 0};
  T = {0, extent.y, 0};
  U = {0, 0, extent.z};
}

void FreeFormDeformer::CalculateTrivariateBernsteinPolynomialByJob(Vec3 p0) {
  vertexParams.resize(originalVertices.size());
  ParallelFor(originalVertices.size(), BernsteinPolynomialJob{originalVertices, L, M, N, S, T, U, p0, vertexParams});
}

void FreeFormDeformer::CreateControlPoints(Vec3 origin) {
  controlPointsFlattened.clear();
  // i must run fastest, to match the order of the target points: with all degrees 3, point (1, 2,
  // 3) comes at 1 + 4 * 2 + 16 * 3 = 57.
  for (int k = 0; k <= N; ++k)
    for (int j = 0; j <= M; ++j)
      for (int i = 0; i <= L; ++i) controlPointsFlattened.push_back(CreateControlPoint(origin, i, j, k));
}

Vec3 FreeFormDeformer::CreateControlPoint(Vec3 p0, int i, int j, int k) const {
  const Vec3 share = Vec3(i, j, k) / Vec3(L, M, N);
  return MorphTargetFilter->GetObject().Position() + p0 + S * share.x + T * share.y + U * share.z;
}

void FreeFormDeformer::ApplyDeformationToMeshByJob() {
  ParallelFor(vertexParams.size(), MakeDeformJob());
  MorphTarget->SetVertices(_modifiedVertices);
}

void FreeFormDeformer::ApplyDeformationToMesh() {
  const DeformJob deform = MakeDeformJob();
  for (std::size_t index = 0; index < vertexParams.size(); ++index) deform(index);
  MorphTarget->SetVertices(_modifiedVertices);
}

DeformJob FreeFormDeformer::MakeDeformJob() {
  // Checked for every job, because the degrees and the points are public and may change after
  // Init. Degrees of 3 need 4 * 4 * 4 = 64 points.
  if (std::ssize(targetFlattenedDeformedControlPoints) != (L + 1) * (M + 1) * (N + 1))
    throw std::invalid_argument("the number of control points doesn't fit the lattice's degrees");
  const Vec3 offset = MorphTargetFilter->GetObject().Position();
  return {vertexParams, targetFlattenedDeformedControlPoints, L, M, N, offset, isFlat, _modifiedVertices};
}

}  // namespace vexa
