/*
 * Checks helpers that tie scenes to the screen, to animators and to particles. The screen tests
 * change the window or raise the aspect event and read the camera, canvas and sizes that result.
 * The animation tests write small state machines as asset files, attach them to objects built from
 * markup, and watch which state, parameter or callback follows. The last tests cover starting and
 * stopping particles by index and searching for objects by name.
 */
#include <set>

#include "engine/assets/Template.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Canvas.h"
#include "game/ui/effects/ParticleStop.h"
#include "game/ui/effects/ParticleTrigger.h"
#include "game/ui/effects/TransformUtils.h"
#include "game/ui/effects/motion/AnimatorEventListener.h"
#include "game/ui/effects/screen/WindowChange.h"
#include "game/ui/framework/CameraManager.h"
#include "tests/engine/support/AssetTest.h"
#include "tests/engine/support/DrivenTest.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

class ScreenFitTest : public DrivenTest {};

TEST_F(ScreenFitTest, NarrowScreensWidenTheViewAndWideOnesRestoreIt) {
  const Ref<Object> rig = Show(R"(<object><Camera fieldOfView="60"/><Canvas/>
      <AspectRatioCorrecter canvasScalerForCam="." shouldAlterCamFov="true" ShouldResizeObj="true" objToResize="model"
                            resizeFactor="2"/>
      <object name="model" scale="3"/></object>)");
  using enum Canvas::Scaling;
  // The order matters: the 4 to 3 screen comes first and changes view and model, so the 16 to 9
  // screen after it proves that the original 60 and 3 come back. The widest screen keeps both and
  // switches the canvas to matching its height.
  const struct {
    int width, height;
    float fieldOfView, scale;
    Canvas::Scaling scaling;
  } screens[] = {
      {1024, 768, 73.06f, 0.15f, MatchWidth}, {1920, 1080, 60, 3, MatchWidth}, {2340, 1080, 60, 3, MatchHeight}};
  for (const auto& screen : screens) {
    driver.SetScreenSize(screen.width, screen.height);
    EXPECT_NEAR(rig->Get<Camera>()->FieldOfView(), screen.fieldOfView, 0.01) << screen.width;
    EXPECT_NEAR(rig->Find("model")->LocalScale().x, screen.scale, 0.001) << screen.width;
    EXPECT_EQ(rig->Get<Canvas>()->GetScaling(), screen.scaling) << screen.width;
  }
}

TEST_F(ScreenFitTest, EachKnownAngleMeetsItselfNear16To9AndAnUnknownOneStays) {
  for (const int angle : {30, 40, 50, 60, 45}) {
    const Ref<Camera> camera = Show("<object><Camera fieldOfView=\"" + std::to_string(angle) +
                                    R"("/><AspectRatioCorrecter shouldAlterCamFov="true"/></object>)")
                                   ->Get<Camera>();
    // Raises the event directly, without resizing the window. 177 to 100 is 1.77, just under 16 to
    // 9 at 1.78, so the view may differ only slightly from its starting angle.
    CameraManager::OnUpdateAspectRatioCorrecters().Raise(177, 100);
    EXPECT_NEAR(camera->FieldOfView(), angle, 0.7);
    CameraManager::OnUpdateAspectRatioCorrecters().Raise(4, 3);
    // Compares two truth values: each angle has to grow by more than 5 degrees, except 45, which
    // has to stay below that.
    EXPECT_EQ(camera->FieldOfView() > angle + 5, angle != 45) << angle;
  }
}

TEST_F(ScreenFitTest, ABackgroundStretchesAlongOneSide) {
  // One side comes from the 1280 by 720 screen and the other from the delta attribute;
  // scaleToHeight decides which is which.
  EXPECT_EQ(Show(R"(<object><backgroundScaleToFit deltaHeight="900"/></object>)")->Size(), Vec2(1280, 900));
  EXPECT_EQ(Show(R"(<object><backgroundScaleToFit scaleToHeight="false" deltaWidth="500"/></object>)")->Size(),
            Vec2(500, 720));
}

class SceneWatchersTest : public GameTest {};

TEST_F(SceneWatchersTest, TheRunningGameTellsOfANewWindowShapeAndCountsItsFrames) {
  LogIn();
  int resizes = 0;
  WindowChange::Instance()->windowResizeEvent.Add([&] { ++resizes; });
  driver.SetScreenSize(1600, 720);
  EXPECT_EQ(resizes, 1);

  const Ref<Object> counter = Template::Parse("<object><Fps/></object>")->Instantiate();
  driver.SetFrameRate(20);
  // Slightly more than a second, so the counter has a whole second of frames to count at the new
  // rate.
  driver.Wait(1.1);
  EXPECT_EQ(driver.Text("fps"), "FPS: 20");
  counter->Destroy();
  // The label must vanish together with its counter; the check comes after further frames so that
  // the removal can take effect.
  driver.WaitFrames();
  EXPECT_FALSE(driver.Sees("fps"));
}

class AnimationHooksTest : public AssetTest {
 protected:
  static Ref<Object> Make(std::string_view xml) { return Template::Parse(xml)->Instantiate(); }
};

TEST_F(AnimationHooksTest, ClicksBecomeTriggersAndClipsCallBack) {
  // Each trigger leads to one state from anywhere. Only "open" has an event, placed at the very
  // end of its half-second clip.
  Write("Foldout.xml", R"(<animator>
      <trigger name="FoldoutOpen"/><trigger name="FoldoutClose"/><trigger name="PressedScale"/>
      <any to="open" when="FoldoutOpen"/><any to="closed" when="FoldoutClose"/><any to="pressed" when="PressedScale"/>
      <state name="closed"/><state name="pressed"/>
      <state name="open" length="0.5"><event time="0.5" call="CallbackFromAnimator"/></state>
    </animator>)");
  const Ref<Object> root = Make(R"(<object><Canvas/>
      <image name="button" tag="FoldoutButton" size="100">
        <Toggle/><Animator machine="Foldout"/><AnimationHandler/><AnimatorEventListener/>
      </image></object>)");
  const Ref<Object> button = root->Find("button");
  int calls = 0;
  button->Get<AnimatorEventListener>()->Init([&] { ++calls; });
  Driver driver;
  const auto stateAfterTap = [&] {
    driver.Tap(button);
    // Longer than the clip of "open", so its event has fired by the time the state is read.
    driver.Wait(1);
    return button->Get<Animator>()->StateName();
  };

  EXPECT_EQ(stateAfterTap(), "open");
  EXPECT_EQ(stateAfterTap(), "closed");
  // The tag decides which trigger a click sets. It is changed on the live object, so the handler
  // has to go by the current tag at the next tap.
  button->SetTag("ScaleButton");
  EXPECT_EQ(stateAfterTap(), "pressed");
  // Three taps but one call: "open" was entered once, and the other states carry no event.
  EXPECT_EQ(calls, 1);
}

TEST_F(AnimationHooksTest, StatesDrawTheirParametersAnewAtEachEntry) {
  Write("Idle.xml", R"(<animator>
      <int name="IdleId"/><float name="RandomCycleOffset"/><float name="Speed"/><float name="RandomWaitSpeedModifier"/>
      <state name="idle" behaviours="AnimatorRandomIdle RandomCycleOffset SetRandomWaitSpeedModifier"/>
    </animator>)");
  const Ref<Animator> animator = Make(R"(<object><Animator machine="Idle"/></object>)")->Get<Animator>();
  // A fixed seed makes the draws repeatable, so the range checks below cannot fail by chance from
  // run to run.
  Random::Shared().Seed(1);
  std::set<int> idles;
  Vec3 least(9), most(-9);
  for (int entry = 0; entry < 300; ++entry) {
    // Playing the state that is already current counts as a new entry, and the step after it lets
    // the behaviours draw their values.
    animator->Play("idle");
    app.Step();
    idles.insert(animator->GetInteger("IdleId"));
    const Vec3 drawn(animator->GetFloat("RandomCycleOffset"), animator->GetFloat("Speed"),
                     animator->GetFloat("RandomWaitSpeedModifier"));
    least = glm::min(least, drawn);
    most = glm::max(most, drawn);
  }
  EXPECT_EQ(idles, (std::set{0, 1, 2}));
  // The three lower bounds are 0, 0.3 and 0.05, and the upper ones 1, 1 and 0.25. With 300 draws
  // the extremes come close to them, and the tolerance covers the remaining gap.
  EXPECT_LT(glm::distance(least, Vec3(0, 0.3f, 0.05f)), 0.03f);
  EXPECT_LT(glm::distance(most, Vec3(1, 1, 0.25f)), 0.03f);
}

TEST_F(AnimationHooksTest, ParticlesStartAndStopOnlyByAnIndexThatExists) {
  const Ref<Object> root = Make(R"(<object><ParticleTrigger systems="sparks"/><ParticleStop systems="sparks"/>
      <object name="sparks"><ParticleSystem playOnShow="false" looping="true" rate="10"/></object></object>)");
  const Ref<ParticleSystem> sparks = root->GetBelow<ParticleSystem>();
  // The list holds one system, so 0 is the only valid index. The invalid ones go first, while the
  // system is still silent, so a wrong start would be seen. The stop loop uses the same order
  // while it is emitting.
  for (const int index : {-1, 1, 0}) {
    root->Get<ParticleTrigger>()->TriggerParticles(index);
    EXPECT_EQ(sparks->IsEmitting(), index == 0);
  }
  for (const int index : {-1, 1, 0}) {
    root->Get<ParticleStop>()->TriggerParticles(index);
    EXPECT_EQ(sparks->IsEmitting(), index != 0);
  }
}

TEST_F(AnimationHooksTest, TheSearchPrefersAChildToWhatLiesDeeper) {
  const Ref<Object> root = Make(R"(<object>
      <object name="arm"><object name="hand"/></object>
      <object name="leg"><object name="foot"><object name="toe"/></object></object>
      <object name="hand"/></object>)");
  // The hand inside the arm comes earlier in the tree, yet the direct child at index 2 wins. In
  // the next search the path begins at an object that is itself nested, and a name that is not
  // found gives null.
  EXPECT_EQ(TransformUtils::SearchForChildRecursively(*root, "hand"), root->Child(2));
  EXPECT_EQ(TransformUtils::SearchForChildRecursively(*root, "foot/toe"), root->FindBelow("toe"));
  EXPECT_FALSE(TransformUtils::SearchForChildRecursively(*root, "tail"));
}

}  // namespace

}  // namespace vexa
