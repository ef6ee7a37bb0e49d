#include "engine/draw/ImageEffect.h"
#include "engine/draw/Material.h"
#include "engine/draw/Program.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Shader.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RawImage.h"
#include "tests/engine/draw/Stage.h"

namespace engine {
namespace {

/// Draws its object's rectangle as a solid that faces -z.
class Plate : public Renderer {
  void DrawSlot(const View& view, int, const Material& material) override {
    Program& program = *material.Use();
    view.SetUniforms(program, GetObject().LocalToWorld());
    program.Set("size", GetObject().Size());
    Device::Get().DrawWholeTarget();
  }
};

constexpr std::string_view kPlateShader = R"(
#ifdef VERTEX
uniform mat4 objectToClip;
uniform vec2 size;
void main() { gl_Position = objectToClip * vec4((vec2(gl_VertexID >> 1, gl_VertexID & 1) - 0.5) * size, 0.0, 1.0); }
#else
uniform vec4 _Color;
out vec4 result;
void main() { result = _Color; }
#endif
)";

class DrawCamera : public Stage {
 protected:
  DrawCamera() { camera->SetOrthographic(true); }

  Ref<Material> Paint(Pixel color, Blend blend = Blend::Opaque) {
    const Ref<Material> material = Make<Material>(shader);
    material->SetColor("_Color", ToColor(color));
    material->SetBlend(blend);
    return material;
  }

  Ref<Plate> AddPlate(const Ref<Object>& parent, Vec4 box, float z, const Ref<Material>& material) {
    const Ref<Object> object = AddBox(parent, box);
    object->SetAnchoredPosition3D({object->AnchoredPosition(), z});
    const Ref<Plate> plate = object->Add<Plate>();
    plate->SetMaterial(material);
    return plate;
  }

  /// A camera without a canvas that sees 4 x 4 units of the plane z = 0, with (0, 0) at the top left.
  static Ref<Camera> AddFreeCamera(int layer) {
    const Ref<Camera> camera = Object::Create("camera")->Add<Camera>();
    camera->GetObject().SetPosition({2, -2, -20});
    camera->SetFieldOfView(2 * glm::degrees(std::atan(0.1f)));
    camera->SetLayers(LayerMask::Of({layer}));
    camera->SetSmoothing(Camera::Smoothing::Off);
    return camera;
  }

  Ref<Shader> shader = Make<Shader>("plate", kPlateShader);
};

}  // namespace

TEST_F(DrawCamera, WithoutAStageASolidLiesBehindAllGraphicsHoweverNear) {
  AddImage(root, {0, 0, 4, 1}, kBlue);
  AddPlate(root, {0, 0, 2, 4}, -10, Paint(kRed));
  AddImage(root, {0, 2, 4, 1}, kWhite);
  EXPECT_EQ(Seen(), "bbbb rr.. wwww rr..");
}

TEST_F(DrawCamera, TransparentSolidsDrawAtTheirPlaceInTheTreeUnfaded) {
  AddImage(root, {0, 0, 4, 3}, kRed);
  const Ref<Object> faded = AddBox(root, kWhole);
  faded->Add<CanvasGroup>()->SetAlpha(0.1f);
  AddPlate(faded, {1, 0, 3, 4}, 0, Paint(kGreen, Blend::Alpha));
  AddImage(root, {2, 0, 2, 2}, kBlue);
  EXPECT_EQ(Seen(), "rgbb rgbb rggg .ggg");
}

TEST_F(DrawCamera, QueuesFacesAndDepthTestsOrderSolids) {
  camera->SetEnabled(false);
  AddFreeCamera(0);
  AddPlate({}, {0, 0, 4, 1}, -0.2f, Paint(kRed, Blend::Alpha));
  AddPlate({}, {2, 0, 2, 1}, -0.1f, Paint(kGreen, Blend::Alpha));

  const Ref<Material> throughWalls = Paint(kBlue);
  throughWalls->SetState({.depthTest = DepthTest::Hidden, .writesDepth = false});
  throughWalls->SetRenderQueue(2001);
  AddPlate({}, {1, 1, 2, 1}, 0.1f, Paint(kGreen))->SetMaterial(throughWalls, 1);
  AddPlate({}, {2, 1, 2, 2}, 0, Paint(kWhite));

  AddPlate({}, {0, 3, 4, 1}, 0, Paint(kRed))->GetObject().SetLocalEuler({0, 180, 0});
  EXPECT_EQ(Seen(), "rrrr .gbw ..ww ....");
}

TEST_F(DrawCamera, SolidsInACanvasShowOnlyToItsCameraUnlessThatLeavesTheirLayer) {
  const Ref<Canvas> above = AddCanvas(1);
  AddImage(&above->GetObject(), {0, 0, 4, 2}, kBlue);
  const Ref<Plate> plate = AddPlate(root, {0, 0, 2, 4}, -0.01f, Paint(kRed));
  plate->GetObject().SetLayer(9);
  EXPECT_EQ(Seen(), "bbbb bbbb rr.. rr..");

  canvas->SetEnabled(false);
  EXPECT_EQ(Seen(), "bbbb bbbb .... ....");

  camera->SetLayers(LayerMask::Of({5}));
  EXPECT_EQ(Seen(), "bbbb bbbb rr.. rr..");
}

TEST_F(DrawCamera, TwoDrawIntoOneTextureThatTheScreenShowsInTheSameFrame) {
  const Ref<RenderTexture> texture = Make<RenderTexture>(4, 4);
  const Ref<Camera> hands = AddFreeCamera(9), world = AddFreeCamera(25);
  hands->SetDepth(80);
  hands->SetClear(Camera::Clear::Depth);
  world->SetDepth(70);
  for (const Ref<Camera>& each : {hands, world}) each->SetTarget(texture);
  AddPlate({}, {0, 0, 4, 2}, -0.1f, Paint(kRed))->GetObject().SetLayer(25);
  const Ref<Plate> hand = AddPlate({}, {2, 1, 2, 2}, 0, Paint(kGreen));
  hand->GetObject().SetLayer(9);
  camera->SetLayers({});
  AddImage(root, kWhole, kBlue);
  AddBox(root, kWhole)->Add<RawImage>()->SetTexture(texture);
  EXPECT_EQ(Seen(), "rrrr rrgg bbgg bbbb");

  hands->SetClear(Camera::Clear::Nothing);
  EXPECT_EQ(Seen(), "rrrr rrrr bbgg bbbb");
  app.Step();
  EXPECT_EQ(LettersOf(texture->ReadPixels()), "rrrr rrrr __gg ____");
}

TEST_F(DrawCamera, DepthLastsPastACameraWhoseTextureIsGone) {
  camera->SetEnabled(false);
  AddFreeCamera(1);
  const Ref<Camera> between = AddFreeCamera(2), last = AddFreeCamera(3);
  last->SetClear(Camera::Clear::Nothing);
  const Ref<RenderTexture> texture = Make<RenderTexture>(4, 4);
  between->SetTarget(texture);
  texture->Destroy();
  AddPlate({}, {0, 0, 4, 2}, -0.1f, Paint(kRed))->GetObject().SetLayer(1);
  AddPlate({}, {2, 1, 2, 2}, 0, Paint(kGreen))->GetObject().SetLayer(3);
  EXPECT_EQ(Seen(), "rrrr rrrr ..gg ....");
}

TEST_F(DrawCamera, TexturesDrawnIntoByTurnsKeepTheirOwnDepthAndColors) {
  AddPlate({}, {0, 0, 4, 2}, -0.1f, Paint(kRed))->GetObject().SetLayer(1);
  AddPlate({}, {0, 2, 4, 2}, -0.1f, Paint(kBlue))->GetObject().SetLayer(2);
  AddPlate({}, {0, 0, 2, 4}, 0, Paint(kGreen))->GetObject().SetLayer(3);
  for (const Camera::Smoothing smoothing : {Camera::Smoothing::Off, Camera::Smoothing::Multisampling}) {
    const auto draw = [&](int layer, const Ref<RenderTexture>& texture) {
      const Ref<Camera> each = AddFreeCamera(layer);
      each->SetSmoothing(smoothing);
      each->SetClear(Camera::Clear::Nothing);
      each->SetEnabled(false);
      each->RenderInto(texture);
    };
    const Ref<RenderTexture> first = Make<RenderTexture>(4, 4), second = Make<RenderTexture>(4, 4);
    draw(1, first);
    draw(2, second);
    draw(3, first);
    draw(3, second);
    EXPECT_EQ(LettersOf(first->ReadPixels()), "rrrr rrrr gg__ gg__");
    EXPECT_EQ(LettersOf(second->ReadPixels()), "gg__ gg__ bbbb bbbb");
  }
}

TEST_F(DrawCamera, CaptureLaysOutFirstSeesOnlyItsCanvasAndKeepsAlpha) {
  AddImage(root, kWhole, kBlue);
  const Ref<Object> fadingPage = AddBox(root, kWhole);
  fadingPage->Add<CanvasGroup>()->SetAlpha(0.1f);
  const Ref<Canvas> rig = AddCanvas(0);
  rig->GetObject().SetParent(fadingPage);
  rig->GetCamera()->SetEnabled(false);
  const Ref<Image> veil = AddImage(&rig->GetObject(), {0, 0, 1, 1}, Pixel{255, 0, 0, 128});
  AddImage(&rig->GetObject(), {0, 0, 1, 1}, Pixel{255, 0, 0, 128});
  app.At(Phase::Layout).Add(veil.Get(), [&] { veil->GetObject().SetOffsets({0, -1}, {2, 0}); });

  const Bitmap picture = rig->GetCamera()->Capture(3, 1);
  EXPECT_THAT(picture.Pixels(),
              testing::ElementsAre(Near(Pixel{255, 0, 0, 192}), Near(Pixel{255, 0, 0, 128}), Pixel{}));
  EXPECT_EQ(rig->GetCamera()->Capture(3, 1), picture);
  EXPECT_EQ(rig->GetObject().Size(), Vec2(4, 4));
  EXPECT_EQ(Seen(), "bbbb bbbb bbbb bbbb");
}

TEST_F(DrawCamera, EffectReworksWhatWasDrawnUpToItsCamera) {
  AddImage(root, {0, 0, 4, 1}, kRed);
  AddImage(&AddCanvas(1)->GetObject(), {0, 2, 4, 1}, kRed);
  const Ref<Shader> swap = Make<Shader>("swap", R"(#include "effect.glsl"
#ifdef FRAGMENT
vec4 Shade() { return texture(_MainTex, uv).grba; }
#endif)");
  const Ref<ImageEffect> effect = root->Add<ImageEffect>();
  EXPECT_EQ(Seen(), "rrrr .... rrrr ....");
  effect->SetMaterial(Make<Material>(swap));
  EXPECT_EQ(Seen(), "gggg .... rrrr ....");
}

TEST_F(DrawCamera, PoolHandsOutWhatCameBackWipedAndOnlyOnce) {
  const Ref<RenderTexture> used = RenderTexture::Borrow(2, 1);
  used->CopyFrom(*Make<Texture>(BitmapOf("rrgg")));
  EXPECT_EQ(LettersOf(used->ReadPixels()), "rg");
  RenderTexture::GiveBack(used);
  RenderTexture::GiveBack(used);

  EXPECT_NE(RenderTexture::Borrow(1, 2), used);
  EXPECT_EQ(RenderTexture::Borrow(2, 1), used);
  EXPECT_NE(RenderTexture::Borrow(2, 1), used);
  EXPECT_EQ(LettersOf(used->ReadPixels()), "__");
}

TEST_F(DrawCamera, ConvertsBetweenScreenAndWorld) {
  Screen::SetSize({200, 100});
  const Ref<Camera> free = Object::Create("camera")->Add<Camera>();
  free->GetObject().SetPosition({1, 2, 3});
  free->GetObject().SetLocalEuler({0, 90, 0});
  free->SetFieldOfView(90);
  const auto expectNear = [](Vec3 a, Vec3 b) {
    EXPECT_NEAR(glm::distance(a, b), 0, 0.01) << a.x << ' ' << a.y << ' ' << a.z;
  };

  expectNear(free->GetView().WorldToScreen({11, 7, -7}), {150, 75, 10});
  expectNear(free->GetView().ScreenToWorld({150, 75}, 10), {11, 7, -7});
  expectNear(*free->GetView().ScreenToRay({100, 0}).HitPlane({0, 0, 0}, {0, 1, 0}), {3, 0, 3});
  EXPECT_FALSE(free->GetView().ScreenToRay({100, 100}).HitPlane({0, 0, 0}, {0, 1, 0}));

  free->SetLensShift({0.25f, 0});
  expectNear(free->GetView().WorldToScreen({11, 2, 3}), {50, 50, 10});

  free->SetOrthographic(true);
  expectNear(free->GetView().ScreenToRay({50, 100}).PointAt(4), {5, 7, 3});
}

}  // namespace engine
