#pragma once

#include <vector>

#include "engine/assets/Template.h"
#include "engine/draw/Mesh.h"
#include "game/character/deform/DeformJob.h"
#include "game/character/rig/MeshProvider.h"

namespace vexa {

/// Bends one mesh by a lattice of control points around it. The mesh's object must be neither turned nor scaled.
class FreeFormDeformer : public Component {
  COMPONENT(FreeFormDeformer)

 public:
  static constexpr int kHighestDegree = 3;

  /// Takes the mesh and finds each vertex's place in the box, once. Throws for a degree outside 1 to 3.
  void Init();
  void SetControlPointsToTargetLatticePoints() { controlPointsFlattened = targetFlattenedDeformedControlPoints; }
  /// Moves the vertices by the target points, on worker threads. Throws when their number doesn't fit the degrees.
  void ApplyDeformationToMeshByJob();
  /// The same on this thread alone.
  void ApplyDeformationToMesh();
  /// Where a vertex goes, in the mesh's space.
  Vec3 GetWorldVector3(const Vector3Param& param) { return MakeDeformJob().PositionOf(param); }

  /// The box is the one around this object's children and the mesh.
  Optional<Object> lattice;
  /// In the world: point (i, j, k) is at i + (L + 1) j + (L + 1)(M + 1) k.
  std::vector<Vec3> targetFlattenedDeformedControlPoints;
  Optional<MeshProvider> MorphTargetFilter;
  /// The degrees along x, y and z.
  int L = 1, M = 1, N = 1;

  // No operation reads these.
  bool AllowMeshUpdate = false;
  float UpdateFrequency = 1;
  Optional<Template> ControlPointPrefab;

  /// The undeformed lattice, until the target points are taken over.
  std::vector<Vec3> controlPointsFlattened;
  std::vector<Vector3Param> vertexParams;

 private:
  void Enable() override;
  void Parameterize();
  void CalculateSTU(Vec3 max, Vec3 min);
  void CalculateTrivariateBernsteinPolynomialByJob(Vec3 p0);
  void CreateControlPoints(Vec3 origin);
  Vec3 CreateControlPoint(Vec3 p0, int i, int j, int k) const;
  DeformJob MakeDeformJob();

  Ref<Mesh> MorphTarget;
  Vec3 S, T, U;
  glm::bvec3 isFlat{false};
  std::vector<Vec3> originalVertices, _modifiedVertices;
  bool isInitialized = false;
};

}  // namespace vexa
