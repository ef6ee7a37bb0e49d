#include "engine/draw/Material.h"
#include "engine/draw/Shader.h"
#include "engine/draw/SkinnedMeshRenderer.h"
#include "engine/draw/Texture.h"
#include "engine/ui/Stage3D.h"
#include "tests/engine/draw/Stage.h"

namespace engine {
namespace {

using Pictures = std::vector<std::pair<std::string, std::string>>;

/// A square over the whole screen that faces the viewer; its upper right and lower left halves are two sub-meshes.
MeshData Square() {
  MeshData square;
  square.geometry = {{{-2, 2, 0}, {2, 2, 0}, {2, -2, 0}, {-2, -2, 0}}, std::vector(4, Vec3(0, 0, -1))};
  square.uv[0] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
  square.subMeshes = {{0, 1, 2}, {0, 2, 3}};
  return square;
}

class MeshShaderTest : public Stage {
 protected:
  MeshShaderTest() { camera->SetOrthographic(true); }

  /// Pictures are given in letters.
  static Ref<Material> MaterialOf(const char* shader, const Pictures& pictures) {
    const Ref<Material> material = Make<Material>(Shader::Load(shader));
    for (const auto& [name, rows] : pictures) material->SetTexture(name, Make<Texture>(BitmapOf(rows)));
    return material;
  }

  Ref<SkinnedMeshRenderer> Show(const Ref<Material>& material, MeshData mesh = Square(), float z = 0) const {
    const Ref<SkinnedMeshRenderer> renderer = Object::Create("square", root)->Add<SkinnedMeshRenderer>();
    renderer->GetObject().SetLocalPosition({0, 0, z});
    renderer->SetMesh(Make<Mesh>(std::move(mesh)));
    renderer->SetMaterials({material, material});
    return renderer;
  }

  static Ref<Texture> Row(const std::vector<Pixel>& pixels) {
    Bitmap bitmap(static_cast<int>(pixels.size()), 1);
    std::ranges::copy(pixels, bitmap.Pixels().begin());
    return Make<Texture>(bitmap);
  }

  static std::string TopRow() { return Seen().substr(0, 4); }
};

TEST_F(MeshShaderTest, SlotsDrawTheirSubMeshesFromTheFrontAlsoInAMirror) {
  const Ref<MeshRenderer> renderer = Show(MaterialOf("matcap", {{"_Diffuse", "rrrr rrrr rrrr wwww"}}));
  renderer->SetMaterial(MaterialOf("matcap", {{"_Diffuse", "g"}}), 0);
  EXPECT_THAT(Seen(), testing::MatchesRegex(".ggg r.gg rr.g www."));

  renderer->GetObject().SetLocalScale({-1, 1, 1});
  EXPECT_THAT(Seen(), testing::MatchesRegex("ggg. gg.r g.rr .www"));
  renderer->GetObject().SetLocalEuler({0, 180, 0});
  EXPECT_EQ(TopRow(), "....");
}

TEST_F(MeshShaderTest, WhatIsDrawnFollowsVerticesAndBonesAlsoIntoSight) {
  MeshData mesh = Square();
  mesh.boneWeights.resize(4);
  mesh.bindPoses = {Mat4(1)};
  const Ref<SkinnedMeshRenderer> renderer = Show(MaterialOf("matcap", {}), mesh);
  const Ref<Object> bone = Object::Create("bone", root);
  renderer->SetBones({bone});
  renderer->GetObject().SetLocalPosition({500, 0, 0});
  EXPECT_EQ(TopRow(), "wwww");

  bone->SetLocalPosition({3, 0, 0});
  EXPECT_EQ(TopRow(), "...w");
  renderer->GetMesh()->SetVertices({{-4, 2, 0}, {-2, 2, 0}, {-2, -2, 0}, {-4, -2, 0}});
  EXPECT_EQ(TopRow(), ".ww.");
}

TEST_F(MeshShaderTest, TheSphereMapIsReadWhereNormalAndNormalMapPoint) {
  struct Case {
    Vec3 normal;
    Pixel normalMap;
    float mirror;
    const char* seen;
  };
  constexpr Pixel kFlat{128, 128, 255, 255}, kUpRight{204, 204, 196, 255};
  const Ref<Material> material = MaterialOf("matcap", {{"_MatcapTexture", "rrgg rrgg bbww bbww"}});
  for (const Case& at : std::vector<Case>{{{-0.6f, 0.6f, -0.5f}, kFlat, 1, "rrrr"},
                                          {{-0.6f, -0.6f, -0.5f}, kFlat, 1, "bbbb"},
                                          {{0, 0, -1}, kUpRight, 1, "gggg"},
                                          {{0, 0, -1}, kUpRight, -1, "rrrr"}}) {
    MeshData mesh = Square();
    mesh.geometry.normals.assign(4, at.normal);
    mesh.geometry.tangents.assign(4, {1, 0, 0, -1});
    material->SetTexture("_Normals", Row({at.normalMap}));
    root->DestroyChildren();
    Show(material, mesh)->GetObject().SetLocalScale({at.mirror, 1, 1});
    EXPECT_EQ(TopRow(), at.seen);
  }
}

TEST_F(MeshShaderTest, ASkinWearsOffInTheOrderOfItsMaskAlsoAtTheEndOfItsReveal) {
  for (const auto& [shader, paint] : {std::pair("weapon-skin", "_Skin"), {"transition", "_DiffuseTo"}}) {
    SCOPED_TRACE(shader);
    const Ref<Material> material = MaterialOf(shader, {{"_Diffuse", "b"}, {paint, "r"}});
    material->SetTexture("_Mask", Row({{0, 204, 0, 255}, {80, 204, 0, 255}, {180, 204, 0, 255}, {255, 204, 0, 255}}));
    material->SetFloat("_Transition", 1);
    root->DestroyChildren();
    Show(material);
    for (const auto& [wear, seen] : {std::pair{0.f, "brrr"}, {0.5f, "bbrr"}, {1.f, "bbbr"}}) {
      material->SetFloat("_WearLevel", wear);
      // Worn paint grows dull, so only the stronger colour counts.
      const Bitmap picture = Screen::Picture();
      std::string stronger;
      for (int x = 0; x < picture.Width(); ++x) stronger += picture.At(x, 0).r > picture.At(x, 0).b ? 'r' : 'b';
      EXPECT_EQ(stronger, seen) << wear;
    }
    material->SetTexture(paint, nullptr);
    EXPECT_EQ(TopRow(), "bbbb");
  }
}

TEST_F(MeshShaderTest, AFaceLaysItsDecalsInOrderAndColoursSkinAndHairApart) {
  const Pictures face = {{"_Diffuse", "w"}, {"_SkinColorRamp", "gr"}, {"_HairColorRamp", "bw"}};
  for (const char* decal : {"_Zone1Eyes", "_Zone2Nose", "_Zone3Chin", "_Freckles"}) {
    Pictures pictures = face;
    pictures.insert(pictures.end(), {{decal, "_..."}, {"_Beard", "__.."}, {"_Eyebrow", "___w"}});
    root->DestroyChildren();
    Show(MaterialOf("face", pictures));
    EXPECT_EQ(TopRow(), "rgbw") << decal;
  }
  root->DestroyChildren();
  Show(MaterialOf("matcap-ramp", {{"_Diffuse", "..ww"}, {"_ColorRamp", "gr"}}));
  EXPECT_EQ(TopRow(), "ggrr");
}

TEST_F(MeshShaderTest, OnePictureTurnsIntoAnother) {
  const Ref<Material> material = MaterialOf("transition", {{"_Diffuse", "g"}, {"_DiffuseTo", "b"}});
  Screen::SetSize({64, 64});
  Show(material)->GetObject().SetLocalScale(16);
  const auto share = [&](char letter) { return std::ranges::count(Seen(), letter) / 4096.0; };
  EXPECT_EQ(share('g'), 1);
  material->SetFloat("_Transition", 0.5f);
  EXPECT_NEAR(share('g'), 0.4, 0.1);
  EXPECT_NEAR(share('b'), 0.4, 0.1);
  material->SetFloat("_Transition", 1);
  EXPECT_EQ(share('b'), 1);
}

TEST_F(MeshShaderTest, TheOutlineShowsBehindAWallButNotBehindWhatIsClose) {
  root = Object::Create("stage", root);
  root->Add<Stage3D>();
  const Ref<Material> outline = Material::Load("models/outline")->Copy();
  outline->SetColor("_Color", ToColor(kRed));
  MeshData rim = Square();
  rim.geometry.normals.assign(4, {1, 0, 0});
  Show(MaterialOf("matcap", {}), rim)->SetMaterial(outline, 2);

  const Ref<Material> blue = MaterialOf("matcap", {{"_Diffuse", "b"}});
  Show(blue, Square(), -3)->GetObject().SetAnchoredPosition({-3, 0});
  Show(blue, Square(), -0.3f)->GetObject().SetAnchoredPosition({3, 0});
  EXPECT_EQ(Seen(), "rwwb rwwb rwwb rwwb");
}

}  // namespace
}  // namespace engine
