#include "engine/ui/Stage3D.h"

#include "engine/draw/Material.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/draw/Shader.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Mask.h"
#include "engine/ui/RectMask.h"
#include "tests/engine/draw/Stage.h"

namespace engine {
namespace {

constexpr int kPeopleLayer = 9;

class Stage3DTest : public Stage {
 protected:
  Stage3DTest() {
    camera->SetOrthographic(true);
    camera->SetLayers(LayerMask::Of({0}));
  }

  static Ref<Object> AddSolid(const Ref<Object>& parent, Vec3 at, float side, Pixel color, int layer = kPeopleLayer) {
    MeshData square;
    square.geometry.positions = {{-1, 1, 0}, {1, 1, 0}, {1, -1, 0}, {-1, -1, 0}};
    square.subMeshes = {{0, 1, 2, 0, 2, 3}};
    const Ref<Object> solid = Object::Create("solid", parent);
    solid->SetLayer(layer);
    solid->SetAnchoredPosition3D(at);
    solid->SetLocalScale(Vec3(side / 2));
    const Ref<MeshRenderer> renderer = solid->Add<MeshRenderer>();
    renderer->SetMesh(Make<Mesh>(square));
    renderer->SetMaterial(Make<Material>(Shader::Load("matcap")));
    renderer->SharedMaterial()->SetColor("_Color", ToColor(color));
    return solid;
  }

  static Ref<Object> AddStage(const Ref<Object>& parent, Vec4 box) {
    const Ref<Object> stage = AddBox(parent, box);
    stage->Add<Stage3D>();
    return stage;
  }

  /// It stands one unit before the stage's middle, and sees two units of height there.
  static Ref<Camera> AddCamera(const Ref<Object>& stage) {
    const Ref<Camera> own = Object::Create("camera", stage)->Add<Camera>();
    own->GetObject().SetAnchoredPosition3D({0, 0, -1});
    own->SetFieldOfView(90);
    own->SetSmoothing(Camera::Smoothing::Off);
    stage->Get<Stage3D>()->SetCamera(own);
    return own;
  }
};

TEST_F(Stage3DTest, ItLiesBetweenItsSiblingsWhateverItsDepthAndEachHasItsOwn) {
  AddImage(root, kWhole, kBlue);
  AddSolid(AddStage(root, {0, 0, 3, 3}), {0, 0, -500}, 9, kRed);
  AddImage(root, {0, 0, 1, 1}, kWhite);
  AddSolid(AddStage(root, {2, 2, 2, 2}), {0, 0, 500}, 9, kGreen);
  EXPECT_EQ(Seen(), "wrrb rrrb rrgg bbgg");
}

TEST_F(Stage3DTest, OneWithinAnotherIsSeenThroughTheOuterCameraAndFadesAlone) {
  const Ref<Object> outer = AddStage(root, kWhole);
  AddCamera(outer)->SetClearColor(ToColor(kBlue));
  AddSolid(outer, {-0.5f, 0.5f, 0}, 1, kRed);
  const Ref<Object> inner = AddStage(outer, {2, 2, 0, 0});
  AddSolid(inner, {0.5f, -0.5f, 0}, 1, kGreen);
  EXPECT_EQ(Seen(), "rrbb rrbb bbgg bbgg");
  inner->Add<CanvasGroup>()->SetAlpha(0.5f);
  EXPECT_THAT(Screen::Picture().At(3, 3), Near(Pixel{0, 128, 127, 255}));
}

TEST_F(Stage3DTest, ItIsCutByMasksAndMovesWithItsParent) {
  const Ref<Object> window = &AddImage(root, {0, 0, 4, 2}, SpriteOf("www_ wwww"))->GetObject();
  const Ref<Object> content = AddBox(window, kWhole);
  AddSolid(AddStage(content, {3, 1, 0, 0}), {}, 2, kRed);
  window->Add<RectMask>();
  content->SetAnchoredPosition(content->AnchoredPosition() + Vec2(0, -1));
  EXPECT_EQ(Seen(), "www. wwrr .... ....");

  window->Add<Mask>();
  content->SetAnchoredPosition(content->AnchoredPosition() + Vec2(0, 1));
  EXPECT_EQ(Seen(), "wwr. wwrr .... ....");
}

TEST_F(Stage3DTest, ItFadesAsOnePictureAndAModelWithoutAStageGoesWithItsGroup) {
  const Ref<Object> faded = AddBox(root, kWhole);
  const Ref<CanvasGroup> group = faded->Add<CanvasGroup>();
  const Ref<Object> stage = AddStage(faded, {0, 0, 2, 4});
  AddSolid(stage, {0, 0, 1}, 4, kGreen);
  AddSolid(stage, {}, 4, kRed);
  AddSolid(faded, {1, 1, 0}, 2, kBlue, 0);
  EXPECT_EQ(Seen(), "rrbb rrbb rr.. rr..");
  group->SetAlpha(0.5f);
  EXPECT_THAT(Screen::Picture().At(0, 0), Near(Pixel{128, 0, 0, 255}));
  group->SetAlpha(0);
  EXPECT_EQ(Seen(), ".... .... .... ....");
}

TEST_F(Stage3DTest, ItsCameraFillsItsRectangleMovesAndConvertsScreenPoints) {
  AddImage(root, kWhole, kBlue);
  const Ref<Object> stage = AddStage(root, {2, 0, 2, 2});
  const Ref<Camera> own = AddCamera(stage);
  const Ref<Object> solid = AddSolid(stage, {-0.5f, 0.5f, 0}, 1, kRed);
  EXPECT_EQ(Seen(), "bbrb bbbb bbbb bbbb");
  EXPECT_LT(glm::distance(Vec2(own->GetView().WorldToScreen(solid->Position())), Vec2(2.5f, 3.5f)), 0.01f);
  EXPECT_LT(glm::distance(own->GetView().ScreenToWorld({2.5f, 3.5f}, 1), solid->Position()), 0.01f);

  own->GetObject().SetAnchoredPosition3D({-1, 0, -1});
  own->SetClearColor(Color::White());
  EXPECT_EQ(Seen(), "bbwr bbww bbbb bbbb");
  own->SetEnabled(false);
  EXPECT_EQ(Seen(), "bbbb bbbb bbbb bbbb");
}

TEST_F(Stage3DTest, GraphicsOnItStandInItsDepthAndAreTappedWhereTheyAreSeen) {
  const Ref<Object> stage = AddStage(root, kWhole);
  AddCamera(stage);
  const Ref<Image> poster = Object::Create("poster", stage)->Add<Image>();
  poster->SetTakesInput(true);
  poster->GetObject().SetSize({4, 2});
  poster->GetObject().SetAnchoredPosition3D({0, 1, 1});
  AddSolid(stage, {-0.5f, 0, 0}, 1, kRed);
  EXPECT_EQ(Seen(), "wwww rrww rr.. ....");

  poster->GetObject().SetAnchoredPosition3D({0, 1, 3});
  EXPECT_EQ(Graphic::HitAt({2.5f, 2.5f}), poster);
  EXPECT_FALSE(Graphic::HitAt({3.5f, 3.5f}));
}

TEST_F(Stage3DTest, AStudioOnTheSameLayerAndInTheSamePlaceSeesOnlyItsOwn) {
  const Ref<Object> stage = AddStage(root, kWhole);
  AddCamera(stage);
  AddSolid(stage, {-0.5f, 0.5f, 0}, 1, kRed);
  const Ref<Object> studio = Object::Create("studio");
  studio->Add<Stage3D>();
  AddSolid(studio, {0.5f, 0.5f, 0}, 1, kGreen);
  const Ref<Camera> photographer = AddCamera(studio);
  photographer->SetEnabled(false);

  EXPECT_EQ(LettersOf(photographer->Capture(2, 2)), "_g __");
  EXPECT_EQ(Seen(), "rr.. rr.. .... ....");
}

}  // namespace
}  // namespace engine
