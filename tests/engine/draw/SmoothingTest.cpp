#include "engine/draw/Material.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/draw/Shader.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Stage3D.h"
#include "tests/engine/draw/Stage.h"

namespace engine {
namespace {

using enum Camera::Smoothing;

class Smoothing : public Stage {
 protected:
  static constexpr int kSide = 64;

  Smoothing() {
    Screen::SetSize({kSide, kSide});
    camera->SetOrthographic(true);
  }

  /// A square of 40 pixels in the middle of the screen.
  Object& AddSolid() const {
    MeshData square;
    square.geometry.positions = {{-20, 20, 0}, {20, 20, 0}, {20, -20, 0}, {-20, -20, 0}};
    square.subMeshes = {{0, 1, 2, 0, 2, 3}};
    const Ref<MeshRenderer> renderer = AddBox(root, {12, 12, 40, 40})->Add<MeshRenderer>();
    renderer->SetMesh(Make<Mesh>(square));
    renderer->SetMaterial(Make<Material>(Shader::Load("matcap")));
    return renderer->GetObject();
  }

  /// By how much, on average, the pixels on the object's outline differ from the share of them that it covers.
  static float EdgeError(const Object& object, const Bitmap& picture, std::uint8_t Pixel::* channel = &Pixel::r) {
    float sum = 0;
    int onOutline = 0;
    for (int y = 0; y < kSide; ++y)
      for (int x = 0; x < kSide; ++x) {
        const float share = CoveredShare(object, Vec2(x - kSide / 2, kSide / 2 - y - 1));
        sum += std::abs(picture.At(x, y).*channel / 255.f - share);
        onOutline += share > 0 && share < 1;
      }
    return sum / onOutline;
  }

 private:
  static float CoveredShare(const Object& object, Vec2 pixelCorner) {
    const Mat4 toLocal = glm::inverse(object.LocalToWorld());
    int inside = 0;
    for (int i = 0; i < 64; ++i)
      inside += object.LocalRect().Contains(toLocal * Vec4(pixelCorner + (Vec2(i % 8, i / 8) + 0.5f) / 8.f, 0, 1));
    return inside / 64.f;
  }
};

TEST_F(Smoothing, EveryWayBringsASolidsEdgesNearerTheTruthAndLeavesTheScreenOpaque) {
  Object& solid = AddSolid();
  for (const float angle : {7.f, 20.f, -33.f}) {
    solid.SetLocalEuler({0, 0, angle});
    camera->SetSmoothing(Off);
    const float jagged = EdgeError(solid, Screen::Picture());
    for (const Camera::Smoothing smoothing : {Automatic, Multisampling, Filter}) {
      camera->SetSmoothing(smoothing);
      const Bitmap picture = Screen::Picture();
      EXPECT_LT(EdgeError(solid, picture), jagged * 0.6f) << angle << " degrees, way " << int(smoothing);
      EXPECT_TRUE(picture.IsOpaque());
    }
  }
}

TEST_F(Smoothing, ABlackSolidOnAStageBlendsIntoWhatLiesBehindTheStage) {
  AddImage(root, {0, 0, kSide, kSide}, kWhite);
  Object& solid = AddSolid();
  solid.Add<Stage3D>();
  solid.Get<Renderer>()->SharedMaterial()->SetColor("_Color", Color::Black());
  solid.SetLocalEuler({0, 0, 20});
  for (const Camera::Smoothing smoothing : {Multisampling, Filter}) {
    camera->SetSmoothing(smoothing);
    Bitmap negative = Screen::Picture();
    for (Pixel& pixel : negative.Pixels()) pixel.r = 255 - pixel.r;
    EXPECT_LT(EdgeError(solid, negative), 0.12f) << int(smoothing);
  }
}

TEST_F(Smoothing, GraphicsInFrontOfASolidStayCrisp) {
  AddSolid().SetLocalEuler({0, 0, 20});
  const std::string stairs = "wwwwww.. wwww.... ww...... ........";
  AddImage(root, {27, 29, 10, 6}, kBlack);
  AddImage(root, {28, 30, 8, 4}, SpriteOf(stairs));
  for (const Camera::Smoothing smoothing : {Multisampling, Filter}) {
    camera->SetSmoothing(smoothing);
    EXPECT_EQ(LettersOf(Screen::Picture().Cropped(28, 30, 8, 4)), stairs);
  }
}

TEST_F(Smoothing, ACapturedSolidFadesOutByAlphaWithoutADarkRim) {
  Object& solid = AddSolid();
  solid.SetLocalEuler({0, 0, 20});
  camera->SetSmoothing(Automatic);
  const Bitmap picture = camera->Capture(kSide, kSide);
  EXPECT_LT(EdgeError(solid, picture, &Pixel::a), 0.1f);
  for (const Pixel pixel : picture.Pixels()) ASSERT_TRUE(pixel.a == 0 || pixel.r > 250);
}

TEST_F(Smoothing, TurnedImagesCoverTheirShareOfEachPixelAlsoAsMasks) {
  Object& image = AddImage(root, {12, 12, 40, 40}, kWhite)->GetObject();
  image.SetLocalEuler({0, 0, 20});
  for (const Vec2& size : {Vec2(40, 40), Vec2(50, 1)}) {
    image.SetSize(size);
    EXPECT_LT(EdgeError(image, Screen::Picture()), 0.04f) << size.y;
  }

  image.SetSize({40, 40});
  image.Get<Image>()->SetColor(Color::Black());
  image.Add<Mask>();
  AddImage(&image, {-20, -20, 80, 80}, kWhite);
  EXPECT_LT(EdgeError(image, Screen::Picture()), 0.04f);
}

}  // namespace
}  // namespace engine
