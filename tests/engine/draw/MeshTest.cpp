#include "engine/draw/Mesh.h"

#include "engine/draw/SkinnedMeshRenderer.h"
#include "tests/engine/draw/NearVectors.h"
#include "tests/engine/support/AssetTest.h"

namespace engine {
namespace {

constexpr float kHalfRoot2 = 0.70711f;

/// An arm along x with its elbow at 1: one vertex hangs on the shoulder, one on both bones, one on the elbow.
MeshData Arm() {
  MeshData arm;
  arm.geometry = {{{0, 1, 0}, {1, 1, 0}, {2, 0, 0}}, std::vector(3, Vec3(0, 1, 0)), std::vector(3, Vec4(1, 0, 0, -1))};
  arm.colors = {Color::White(), Color::Black(), Color::Clear()};
  arm.uv[0] = {{0, 0}, {1, 0}, {1, 1}};
  arm.uv[7] = {{7, 0}, {7, 1}, {7, 2}};
  arm.subMeshes = {{0, 1, 2}, {2, 1, 0}};
  arm.boneWeights = {{{0}, {1, 0, 0, 0}}, {{0, 0, 0, 1}, {0.5f, 0, 0, 0.5f}}, {{1}, {1, 0, 0, 0}}};
  arm.bindPoses = {Mat4(1), glm::translate(Mat4(1), {-1, 0, 0})};
  arm.blendShapes = {
      {"long", {{100, {{{}, {}, {2, 0, 0}}, {{}, {}, {1, 0, 0}}}}}},
      {"flex", {{50, {{{}, {0, 1, 0}, {}}}}, {100, {{{}, {0, 1, 4}, {}}}}}},
  };
  return arm;
}

class MeshTest : public AssetTest {
 protected:
  MeshTest() {
    elbow->SetLocalPosition({1, 0, 0});
    renderer->SetMesh(Make<Mesh>(Arm(), "arm"));
    renderer->SetBones({shoulder, elbow});
  }

  std::vector<Vec3> Baked() const { return renderer->Bake()->Vertices(); }

  Ref<Object> figure = Object::Create("figure");
  Ref<Object> shoulder = Object::Create("shoulder", figure);
  Ref<Object> elbow = Object::Create("elbow", shoulder);
  Ref<SkinnedMeshRenderer> renderer = Object::Create("skin", figure)->Add<SkinnedMeshRenderer>();
};

TEST_F(MeshTest, BonesMoveVerticesByTheirShares) {
  EXPECT_THAT(Baked(), AreNear({{0, 1, 0}, {1, 1, 0}, {2, 0, 0}}));

  // The elbow alone would take the middle vertex to 0 0 0.
  elbow->SetLocalEuler({0, 0, 90});
  const Ref<Mesh> bent = renderer->Bake();
  EXPECT_THAT(bent->Vertices(), AreNear({{0, 1, 0}, {0.5f, 0.5f, 0}, {1, 1, 0}}));
  EXPECT_THAT(bent->Data().geometry.normals, AreNear({{0, 1, 0}, {-kHalfRoot2, kHalfRoot2, 0}, {-1, 0, 0}}));
  EXPECT_LT(glm::distance(bent->Data().geometry.tangents[2], Vec4(0, 1, 0, -1)), 1e-3f);
  EXPECT_THAT((std::vector{renderer->LocalBounds().min, renderer->LocalBounds().max}),
              AreNear({{0, 0.5f, 0}, {1, 1, 0}}));

  shoulder->SetLocalPosition({0, 0, 3});
  shoulder->SetLocalScale(2);
  EXPECT_THAT(Baked(), AreNear({{0, 2, 3}, {1, 1, 3}, {2, 2, 3}}));
}

TEST_F(MeshTest, BlendShapesAddUpByTheirWeightsAndFrames) {
  struct Case {
    float longWeight, flexWeight;
    Vec3 middle, tip;
  };
  for (const Case& at : std::vector<Case>{{25, 0, {1, 1, 0}, {2.5f, 0, 0}},
                                          {0, 25, {1, 1.5f, 0}, {2, 0, 0}},
                                          {0, 50, {1, 2, 0}, {2, 0, 0}},
                                          {50, 75, {1, 2, 2}, {3, 0, 0}},
                                          {250, 100, {1, 2, 4}, {4, 0, 0}},
                                          {-40, 0, {1, 1, 0}, {2, 0, 0}}}) {
    renderer->SetBlendShapeWeight(0, at.longWeight);
    renderer->SetBlendShapeWeight(1, at.flexWeight);
    EXPECT_THAT(Baked(), AreNear({{0, 1, 0}, at.middle, at.tip})) << at.longWeight << ' ' << at.flexWeight;
  }
  EXPECT_THROW(renderer->SetBlendShapeWeight(2, 10), std::out_of_range);
}

TEST_F(MeshTest, BakingBlendsBeforeItBendsWhereverTheFigureStands) {
  figure->SetLocalPosition({200, -30, 5});
  figure->SetLocalEuler({10, 170, 0});
  figure->SetLocalScale(300);
  figure->SetActive(false);
  renderer->SetBlendShapeWeight(0, 100);
  elbow->SetLocalEuler({0, 0, 90});

  const Ref<Mesh> baked = renderer->Bake();
  EXPECT_THAT(baked->Vertices(), AreNear({{0, 1, 0}, {0.5f, 0.5f, 0}, {1, 3, 0}}));
  EXPECT_THAT(std::vector{baked->Data().geometry.normals[2]}, AreNear({{-kHalfRoot2, kHalfRoot2, 0}}));
  EXPECT_EQ(baked->Data().uv, Arm().uv);
  EXPECT_EQ(baked->Data().subMeshes, Arm().subMeshes);
  EXPECT_EQ(renderer->GetMesh()->Vertices(), Arm().geometry.positions);

  figure->SetLocalScale(0);
  EXPECT_THROW(renderer->Bake(), std::logic_error);
}

TEST_F(MeshTest, ABakedMeshThatGetsItsBonesBackBendsWithoutBlendingTwice) {
  renderer->SetBlendShapeWeight(0, 100);
  MeshData data = renderer->Bake()->Data();
  data.boneWeights = Arm().boneWeights;
  data.bindPoses = Arm().bindPoses;
  renderer->SetMesh(Make<Mesh>(data));
  elbow->SetLocalEuler({0, 0, 90});
  EXPECT_THAT(Baked(), AreNear({{0, 1, 0}, {0.5f, 0.5f, 0}, {1, 3, 0}}));

  renderer->GetMesh()->SetVertices({{0, 1, 0}, {1, 1, 0}, {6, 0, 0}});
  EXPECT_THAT(Baked(), AreNear({{0, 1, 0}, {0.5f, 0.5f, 0}, {1, 5, 0}}));
}

TEST_F(MeshTest, ACopiedFigureKeepsItsWeightsAndFollowsItsOwnBones) {
  renderer->SetBlendShapeWeight(0, 50);
  const Ref<Object> copy = figure->Clone();
  copy->FindBelow("elbow")->SetLocalEuler({0, 0, -90});
  EXPECT_THAT(copy->GetBelow<SkinnedMeshRenderer>()->Bake()->Vertices(),
              AreNear({{0, 1, 0}, {1.5f, 0.5f, 0}, {1, -2, 0}}));

  elbow->Destroy();
  app.Step();
  EXPECT_THAT(Baked(), AreNear({{0, 1, 0}, {1, 1, 0}, {3, 0, 0}}));
}

TEST_F(MeshTest, ACopyHasEveryChannelAndChangesAlone) {
  const Ref<Mesh> original = renderer->GetMesh();
  const Ref<Mesh> copy = original->Copy();
  copy->SetVertices({{-1, 0, 0}, {0, 5, 0}, {0, 0, 2}});

  EXPECT_THAT((std::vector{copy->GetBounds().min, copy->GetBounds().max}), AreNear({{-1, 0, 0}, {0, 5, 2}}));
  EXPECT_EQ(original->Vertices(), Arm().geometry.positions);
  EXPECT_EQ(copy->Data().uv[7], Arm().uv[7]);
  EXPECT_EQ(copy->Data().colors, Arm().colors);
  renderer->SetMesh(copy);
  renderer->SetBlendShapeWeight(1, 100);
  elbow->SetLocalPosition({3, 0, 0});
  EXPECT_THAT(Baked(), AreNear({{-1, 0, 0}, {1, 6, 4}, {2, 0, 2}}));
}

TEST_F(MeshTest, DataThatDoesNotFitIsRefusedAndChangesNothing) {
  const std::vector<void (*)(MeshData&)> faults = {
      [](MeshData& data) { data.geometry.normals.pop_back(); },
      [](MeshData& data) { data.uv[7].pop_back(); },
      [](MeshData& data) { data.boneWeights.emplace_back(); },
      [](MeshData& data) { data.subMeshes[1][0] = 3; },
      [](MeshData& data) { data.subMeshes[0].push_back(0); },
      [](MeshData& data) { data.boneWeights[0].bones[2] = 2; },
      [](MeshData& data) { data.blendShapes[0].frames[0].moves.positions.pop_back(); },
      [](MeshData& data) { data.blendShapes[1].frames[1].weight = 50; },
  };
  Mesh& mesh = *renderer->GetMesh();
  for (std::size_t i = 0; i < faults.size(); ++i) {
    MeshData data = Arm();
    data.geometry.positions[0].z = 9;
    faults[i](data);
    EXPECT_THROW(mesh.SetData(data), std::invalid_argument) << i;
  }
  EXPECT_THROW(mesh.SetVertices({{1, 2, 3}}), std::invalid_argument);
  EXPECT_EQ(mesh.Vertices(), Arm().geometry.positions);
}

}  // namespace
}  // namespace engine
