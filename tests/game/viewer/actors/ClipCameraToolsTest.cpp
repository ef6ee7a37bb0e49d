/*
 * Checks camera tools by what comes out of them: pixel values, a field of view, positions reached
 * and animation states. Small objects are built from inline markup next to a disabled camera whose
 * picture is taken on request. Key input goes in as pushed events around a timed wait, so movement
 * is measured over a known span. The hands bench is loaded as a finished template and worked
 * through taps instead.
 */
#include "engine/assets/Template.h"
#include "engine/core/Text.h"
#include "engine/draw/Bitmap.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Texture.h"
#include "engine/driving/Showcase.h"
#include "engine/motion/Animator.h"
#include "engine/platform/Input.h"
#include "game/viewer/clips/tools/CameraOverlayControls.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

class ClipCameraToolsTest : public GameTest {
 protected:
  // The camera draws no layers, so a capture shows the clear colour 0x40 = 64 plus whatever the
  // given components do to it. Tests below compare with that 64.
  static Ref<Object> With(std::string_view components) {
    return Template::Parse(Format(R"(<object><Camera clearColor="#404040" layers="none" enabled="false"/>{0}</object>)",
                                  components))
        ->Instantiate();
  }
  // The keys go down together before time passes, so combinations act as one. The last frame lets
  // the releases arrive before the caller looks at the result.
  void Hold(const std::vector<std::string>& keys, double seconds) {
    for (const std::string& key : keys) Input::Push({.kind = InputEvent::Kind::KeyDown, .key = key});
    driver.Wait(seconds);
    for (const std::string& key : keys) Input::Push({.kind = InputEvent::Kind::KeyUp, .key = key});
    driver.WaitFrames();
  }
};

TEST_F(ClipCameraToolsTest, TheOverlayBlendsInFiveWaysAndWithoutAShaderLeavesThePictureAlone) {
  const Ref<Object> camera = With(R"(<CameraOverlayControls overlayShader="camera-overlay"/>)");
  const Ref<CameraOverlayControls> overlay = camera->Get<CameraOverlayControls>();
  const auto red = [&] { return camera->Get<Camera>()->Capture(8, 8).At(4, 4).r; };
  overlay->texture = Make<Texture>(Bitmap(4, 4, {160, 160, 160, 255}));
  using enum CameraOverlayControls::OverlayBlendMode;
  // The clear colour is 64 and the opaque texture 160. Additive gives 64 + 160 = 224, screen 255 -
  // 191 * 95 / 255 = 184, multiply 64 * 160 / 255 = 40, overlay twice that because 64 lies in the
  // dark half, and alpha blending the texture itself.
  for (const auto& [mode, expected] :
       {std::pair{Additive, 224}, {ScreenBlend, 184}, {Multiply, 40}, {Overlay, 80}, {AlphaBlend, 160}}) {
    overlay->blendMode = mode;
    EXPECT_NEAR(red(), expected, 2) << NameOf(mode);
  }
  overlay->overlayShader = nullptr;
  EXPECT_EQ(red(), 64);
  EXPECT_FALSE(overlay->IsEnabled());
}

TEST_F(ClipCameraToolsTest, TheMaskDarkensTheOuterQuarters) {
  const Ref<Object> camera = With(R"(<CameraMask Clear_Alpha="camera-mask"/>)");
  driver.WaitFrames();
  const Bitmap picture = camera->Get<Camera>()->Capture(8, 8);
  // Rows 0, 1, 6 and 7 of the eight are halved to 32, while rows 2 to 5 keep the clear colour.
  for (int row = 0; row < 8; ++row) EXPECT_NEAR(picture.At(4, row).r, row < 2 || row > 5 ? 32 : 64, 1) << row;
}

TEST_F(ClipCameraToolsTest, TheFieldOfViewFollowsOnlyChangesOfTheScreensShape) {
  LogIn();
  const Ref<Camera> camera = With(R"(<DynamicFoV maxFOV="100" minFOV="40"/>)")->Get<Camera>();
  // A width of 900 is an aspect of 1.25 and gives 70 degrees; 1800 is 2.5 and gives the 40 of
  // minFOV.
  for (const auto& [width, degrees] : {std::pair{900, 70}, {1800, 40}}) {
    driver.SetScreenSize(width, 720);
    driver.WaitFrames(2);
    EXPECT_NEAR(camera->FieldOfView(), degrees, 0.01);
  }
  // The screen keeps its size here, so a value set by hand must survive the following frames.
  camera->SetFieldOfView(50);
  driver.WaitFrames(2);
  EXPECT_EQ(camera->FieldOfView(), 50);
}

TEST_F(ClipCameraToolsTest, KeysFlyTheCameraAndPushTheBody) {
  // Each position is where one second from the origin leads. Forward is 10 and climbing 4; with
  // left ctrl a sideways flight makes 2.5. When left ctrl and right shift are both down the run is
  // 30, so the shift wins, and the descent stays at 4.
  const struct {
    const char* components;
    std::vector<std::string> keys;
    Vec3 reached;
  } cases[] = {{"<FlyCam/>", {"w", "q"}, {0, 4, 10}},
               {"<FlyCam/>", {"a", "left ctrl"}, {-2.5f, 0, 0}},
               {"<FlyCam/>", {"down", "e", "left ctrl", "right shift"}, {0, -4, -30}},
               {"<CharacterController/><KeyboardControl/>", {"d", "up"}, {2, 0, 3}}};
  for (const auto& [components, keys, reached] : cases) {
    const Ref<Object> moved = With(components);
    Hold(keys, 1);
    EXPECT_LT(glm::distance(moved->Position(), reached), 0.01f) << keys[0];
    moved->Destroy();
  }
}

TEST_F(ClipCameraToolsTest, TheHandsBenchOffersAFlourishForKnivesAndTheBombOnly) {
  const Ref<Animator> hands =
      Template::Load("Clips/HandsBench")->Instantiate(Showcase::Create(Color::Black()).canvas)->GetBelow<Animator>();
  // The wait after the tap gives the animator time to reach its new state before the name is read.
  const auto after = [&](const char* tapped) {
    driver.Wait(0.1);
    driver.Tap(tapped);
    driver.Wait(0.5);
    return hands->StateName();
  };
  // The taps build on each other: the walk chosen with the Nova carries over to the Karambit,
  // which is why that gives KnifeWalk and not an idle state.
  EXPECT_EQ(after("Nova"), "RifleIdle");
  EXPECT_FALSE(driver.Sees("flourishButton"));
  EXPECT_EQ(after("Walk"), "RifleWalk");
  EXPECT_EQ(after("Karambit"), "KnifeWalk");
  EXPECT_EQ(after("Crouch"), "KnifeCrouch");
  EXPECT_EQ(after("flourishButton"), "KnifeFlourish");
}

}  // namespace
}  // namespace vexa
