/*
 * Checks a camera effect that lays the picture of a second camera over the screen where the alpha
 * of a mask passes a threshold, with an edge of adjustable softness. The fixture wires up the
 * effect, and the tests change its fields and read single pixels. The background is pure blue and
 * the overlay pure red, so the red channel directly gives the overlay's share.
 */
#include "game/ui/effects/screen/CutoutControls.h"

#include "engine/draw/RenderTexture.h"
#include "engine/draw/Screen.h"
#include "tests/engine/support/DrivenTest.h"

namespace vexa {
namespace {

/// A blue screen, a red overlay, and a mask whose alpha rises from left to right.
class CutoutControlsTest : public DrivenTest {
 protected:
  CutoutControlsTest() {
    driver.SetScreenSize(256, 16);
    showcase.camera->SetClearColor({0, 0, 1, 1});
    Bitmap ramp(256, 1);
    // Mask and screen are both 256 wide, so the pixel at x is governed by a mask alpha of x out of
    // 255.
    for (int x = 0; x < 256; ++x) ramp.At(x, 0) = {255, 255, 255, static_cast<std::uint8_t>(x)};

    cutout->overlayShader = Shader::Load("cutout");
    cutout->cutoutAlphaTexture = Make<Texture>(ramp);
    cutout->renderCamera = Object::Create("overlay")->Add<Camera>();
    cutout->renderCamera->SetDepth(-1);
    cutout->renderCamera->SetClearColor({1, 0, 0, 1});
    // The overlay is one flat colour, so a small target is enough.
    cutout->renderCamera->SetTarget(Make<RenderTexture>(16, 16));
  }

  void ExpectOverlay(int x, int red) {
    const Pixel pixel = Screen::Picture().At(x, 8);
    EXPECT_NEAR(pixel.r, red, 6) << "at " << x;
    EXPECT_NEAR(pixel.b, 255 - red, 6) << "at " << x;
  }

  // A member initialiser, so the effect already exists when the constructor body starts to fill in
  // its fields.
  Ref<CutoutControls> cutout = showcase.camera->GetObject().Add<CutoutControls>();
};

TEST_F(CutoutControlsTest, ShowsTheOverlayWhereTheMaskPassesTheThreshold) {
  // At threshold 0.5 the edge is centred on the threshold and as wide as the blend. With blend 0.5
  // it runs from 0.25 to 0.75; x 96 has alpha 0.376, and (0.376 - 0.25) / 0.5 is about 0.25, or
  // red 64. Blend 0 gives a hard step between 126 and 129. Threshold 1 hides the overlay even at
  // full alpha, and 0 shows it even at alpha 0.
  const struct {
    float threshold, blend;
    int x, red;
  } cases[] = {{1, 0.08f, 255, 0},   {0, 0.08f, 0, 255}, {0.5f, 0.08f, 112, 0}, {0.5f, 0.08f, 144, 255},
               {0.5f, 0.5f, 96, 64}, {0.5f, 0, 126, 0},  {0.5f, 0, 129, 255}};
  for (const auto& [threshold, blend, x, red] : cases) {
    SCOPED_TRACE(testing::Message() << "threshold " << threshold << ", blend " << blend);
    cutout->cutoutThreshold = threshold;
    cutout->blendAmount = blend;
    ExpectOverlay(x, red);
  }
}

TEST_F(CutoutControlsTest, LeavesThePictureAloneWithoutAnOverlayOrAShader) {
  // Threshold 0 would show the overlay everywhere, so a blue pixel proves that nothing was drawn.
  // The missing shader comes second because it switches the effect off, after which the first case
  // would prove nothing.
  cutout->cutoutThreshold = 0;
  cutout->renderCamera->SetEnabled(false);
  cutout->renderCamera->SetTarget(nullptr);
  ExpectOverlay(200, 0);
  EXPECT_TRUE(cutout->IsEnabled());

  cutout->overlayShader = nullptr;
  ExpectOverlay(200, 0);
  EXPECT_FALSE(cutout->IsEnabled());
}

}  // namespace

}  // namespace vexa
