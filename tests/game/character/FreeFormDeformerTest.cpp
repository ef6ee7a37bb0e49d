/*
 * Checks how a lattice bends a mesh, against vertices worked out by hand. Embed builds the mesh
 * with a lattice of two corner points below it, runs Init and only then copies the resulting
 * control points as the target. A test moves points of that target, applies the deformation and
 * compares the mesh with what it expects, to within 1e-4.
 */
#include "game/character/deform/FreeFormDeformer.h"

#include <gtest/gtest.h>

#include "engine/core/App.h"
#include "engine/draw/MeshRenderer.h"

namespace vexa {
namespace {

class FreeFormDeformerTest : public testing::Test {
 protected:
  /// For a mesh away from the origin, in a box from its own origin to `corner`, with the undeformed lattice as target.
  static Ref<FreeFormDeformer> Embed(std::vector<Vec3> vertices, Vec3 corner, glm::ivec3 degrees = {3, 3, 3}) {
    const Ref<Object> object = Object::Create("mesh"), lattice = Object::Create("lattice", object);
    // With the object off the origin, a mix-up of local and world space would show as shifted
    // vertices.
    object->SetPosition({5, -3, 1});
    object->Add<MeshRenderer>()->SetMesh(Make<Mesh>(MeshData{{std::move(vertices)}}));
    for (const Vec3& point : {Vec3(0), corner}) Object::Create("point", lattice)->SetLocalPosition(point);

    const Ref<FreeFormDeformer> deformer = object->Add<FreeFormDeformer>();
    deformer->MorphTargetFilter = object->Add<MeshProvider>();
    deformer->lattice = lattice;
    deformer->L = degrees.x, deformer->M = degrees.y, deformer->N = degrees.z;
    deformer->Init();
    deformer->targetFlattenedDeformedControlPoints = deformer->controlPointsFlattened;
    return deformer;
  }

  static void ExpectVertices(const FreeFormDeformer& deformer, const std::vector<Vec3>& expected) {
    for (std::size_t index = 0; index < expected.size(); ++index)
      EXPECT_LT(glm::distance(deformer.MorphTargetFilter->GetMesh()->Vertices()[index], expected[index]), 1e-4f)
          << index;
  }

  App app;
};

TEST_F(FreeFormDeformerTest, TheUndeformedLatticeMovesNothing) {
  std::vector<Vec3> vertices;
  // x reaches 6/7, y 10/5.5 = 1.82 and z 12/3 = 4, so the vertices stay inside the box of 1 by 2
  // by 4, some of them right on its faces.
  for (int i = 0; i < 300; ++i) vertices.emplace_back(i % 7 / 7.f, i % 11 / 5.5f, i % 13 / 3.f);
  for (const glm::ivec3& degrees : {glm::ivec3(3, 3, 3), {1, 1, 1}, {1, 3, 2}}) {
    const Ref<FreeFormDeformer> deformer = Embed(vertices, {1, 2, 4}, degrees);
    deformer->ApplyDeformationToMeshByJob();
    ExpectVertices(*deformer, vertices);
  }
}

TEST_F(FreeFormDeformerTest, AControlPointPullsWithACubicFalloff) {
  for (const auto apply : {&FreeFormDeformer::ApplyDeformationToMeshByJob, &FreeFormDeformer::ApplyDeformationToMesh}) {
    const Ref<FreeFormDeformer> deformer = Embed({{0, 0, 0}, {2, 0, 2}, {1, 1, 1}}, Vec3(2));
    // With four points along each axis, index 51 is point (3, 0, 3). At (2, 0, 2) its weight is 1,
    // so that vertex rises by the full 512. In the middle each axis gives 1/8, together 1/512, so
    // that vertex rises by 1. At the origin the weight is 0.
    deformer->targetFlattenedDeformedControlPoints[3 + 4 * 0 + 16 * 3].y += 512;
    (*deformer.*apply)();
    ExpectVertices(*deformer, {{0, 0, 0}, {2, 512, 2}, {1, 2, 1}});
  }
}

TEST_F(FreeFormDeformerTest, AlongAFlatAxisAVertexStays) {
  const Ref<FreeFormDeformer> deformer = Embed({{0.5f, 0, 1}}, {2, 0, 2});
  // The box has no height. A shift by 1 on all axes therefore moves x from 0.5 to 1.5 and z from 1
  // to 2, but leaves y at 0.
  for (Vec3& point : deformer->targetFlattenedDeformedControlPoints) point += Vec3(1);
  deformer->ApplyDeformationToMeshByJob();
  ExpectVertices(*deformer, {{1.5f, 0, 2}});
}

}  // namespace
}  // namespace vexa
