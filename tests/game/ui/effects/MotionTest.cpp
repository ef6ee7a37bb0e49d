/*
 * Checks small motion effects against exact values at chosen moments: shaking, a figure-eight
 * path, floating, pulsing, steady turning, panel fades and a swinging material value. Each test
 * builds its objects from markup, lets simulated time run and reads the position, rotation, scale,
 * alpha or material value. Several also hide an object in mid-motion or start an effect again, to
 * check where it ends up.
 */
#include "engine/draw/Material.h"
#include "engine/ui/Image.h"
#include "game/ui/effects/FadePanel.h"
#include "game/ui/effects/motion/ShakeTrigger.h"
#include "tests/engine/support/DrivenTest.h"

namespace vexa {
namespace {

class MotionTest : public DrivenTest {};

class ShakeTest : public DrivenTest {
 protected:
  float Displacement(const char* name, Vec3 rest) { return glm::distance(driver.Get(name)->Position(), rest); }
  float Left() { return Displacement("left", {-100, 0, 0}); }
  float Right() { return Displacement("right", {100, 0, 0}); }

  // The order in targets sets the index for Shake: left is 0 and right is 1. Left and Right
  // measure the distance from the places given here.
  Ref<ShakeTrigger> trigger = Show(R"(<object><ShakeTrigger targets="left, right"/>
                                        <object name="left" at="-100 0"/><object name="right" at="100 0"/>
                                      </object>)")
                                  ->Get<ShakeTrigger>();
};

TEST_F(ShakeTest, DiesDownStepByStep) {
  // Index 7 does not exist and nothing has been shaken yet, so this call has no earlier target to
  // fall back on. It must not disturb the shake that follows.
  trigger->Shake(7);
  trigger->Shake(0);
  // The size drops by one unit every 0.1 seconds: 9 after the first step and 0 after a full
  // second.
  for (int size = 9; size >= 0; --size) {
    driver.Wait(0.1);
    EXPECT_NEAR(Left(), size, 0.01);
  }
  driver.Wait(0.2);
  // "Last" means the most recently shaken target, not the end of the list: left moves here
  // although right is listed after it.
  trigger->Shake(-1);
  driver.Wait(0.1);
  EXPECT_NEAR(Left(), 9, 0.01) << "an unknown index shakes the last target";
}

TEST_F(ShakeTest, OverlappingShakesAllEndAtTheFirstRestPosition) {
  // A shake lasts about a second and these start 0.2 seconds apart, so later ones begin while
  // their target is displaced. If one took that place for its rest position, the target would end
  // up shifted.
  for (const int index : {0, 0, 1, 0, 1}) {
    trigger->Shake(index);
    driver.Wait(0.2);
  }
  EXPECT_GT(Right(), 1);
  driver.Wait(1.2);
  EXPECT_NEAR(Left() + Right(), 0, 0.001);

  driver.Get("left")->SetPosition({0, 50, 0});
  trigger->Shake(0);
  driver.Wait(1.2);
  EXPECT_NEAR(Displacement("left", {0, 50, 0}), 0, 0.001) << "a later shake rests where its target was moved to";
}

TEST_F(ShakeTest, HidingItInMidShakePutsTheTargetBack) {
  trigger->Shake(0);
  driver.Wait(0.25);
  trigger->SetActive(false);
  driver.Wait(0.5);
  trigger->SetActive(true);
  EXPECT_NEAR(Left(), 0, 0.001);
}

TEST_F(MotionTest, TheFigureEightClimbsIntoItsUpperLoopOnlyWhenItRunsForwards) {
  const Ref<Object> forwards =
      Show(R"(<object><FigureEight m_Speed="1.5707963" m_XScale="10" m_YScale="20"/></object>)");
  const Ref<Object> backwards =
      Show(R"(<object><FigureEight m_Speed="-1.5707963" m_XScale="10" m_YScale="20"/></object>)");
  // The speed is a quarter turn a second, so a loop takes four seconds. The lower loop is centred
  // on (0, 0) and the upper on (0, 40), and they meet at (0, 20). After both loops the last point
  // equals the first. The backward object never rises above the meeting point.
  for (const Vec2& expected :
       {Vec2(10, 0), {0, -20}, {-10, 0}, {0, 20}, {10, 40}, {0, 60}, {-10, 40}, {0, 20}, {10, 0}}) {
    driver.Wait(1);
    EXPECT_LT(glm::distance(Vec2(forwards->Position()), expected), 0.01f);
    EXPECT_LT(backwards->Position().y, 20.01f);
  }
}

TEST_F(MotionTest, FloatingAndPulsingUseTheirWholeRangeAndNoMore) {
  const Ref<Object> object = Show(R"(<object at="30 100"><FloatWobble verticalAmplitude="8"/>
                                       <Wobble upScale="2" downScale="1" wobbleEnd="0.51"/></object>)");
  Vec3 least(1e9f), most(-1e9f);
  for (int frame = 0; frame < 240; ++frame) {
    driver.WaitFrames();
    // Packs height, turn and scale into one vector so that a single min and max track all three.
    // DeltaAngle gives a signed angle, so 350 degrees counts as -10.
    const Vec3 now(object->LocalPosition().y, DeltaAngle(0, object->LocalEuler().y), object->LocalScale().x);
    least = glm::min(least, now);
    most = glm::max(most, now);
  }
  EXPECT_LT(glm::distance(least, Vec3(92, -10, 1)), 0.1f);
  EXPECT_LT(glm::distance(most, Vec3(108, 10, 2)), 0.1f);
}

TEST_F(MotionTest, ASteadyTurnKeepsItsPaceAndItsTilt) {
  for (const Vec3& start : {Vec3(0, 40, 0), Vec3(20, 40, 10)}) {
    const Ref<Object> object = Show(R"(<object><FloatWobble sineRotation="false" rotationFrequency="90"/></object>)");
    object->SetRotation(FromEuler(start));
    driver.Wait(5);
    // At 90 degrees a second, five seconds make 450 degrees, a full turn plus the 90 expected
    // here. The second start is tilted, to show that the other two angles survive.
    EXPECT_LT(glm::distance(ToEuler(object->Rotation()), start + Vec3(0, 90, 0)), 0.1f) << "tilted by " << start.x;
  }
}

TEST_F(MotionTest, APanelFadesAtItsSpeedAndHidesItselfAtTheEnd) {
  const auto panel = Show(R"(<object><CanvasGroup alpha="0"/><FadePanel FadeOut="true"/></object>)")->Get<FadePanel>();
  const Ref<CanvasGroup> group = panel->Get<CanvasGroup>();
  panel->Activate();
  driver.Wait(0.4);
  // The fade runs at 1.5 a second: 0.4 seconds give 0.6, and 0.2 seconds back leave 0.3. The rest
  // needs another 0.2 seconds, after which the panel hides itself.
  EXPECT_NEAR(group->Alpha(), 0.6, 0.001);
  panel->Deactivate();
  driver.Wait(0.2);
  EXPECT_NEAR(group->Alpha(), 0.3, 0.001);
  EXPECT_TRUE(panel->IsActive());
  driver.Wait(0.3);
  EXPECT_FALSE(panel->IsActive());

  // With both fades off the calls act at once, so the checks follow without a wait.
  panel->FadeIn = panel->FadeOut = false;
  panel->SetActive(true);
  panel->Activate();
  EXPECT_EQ(group->Alpha(), 1);
  panel->Deactivate();
  EXPECT_EQ(group->Alpha(), 0);
  EXPECT_FALSE(panel->IsActive());
}

TEST_F(MotionTest, AMaterialValueSwingsAndAfterAPauseGoesOnFromTheEndItWasHeadingFor) {
  const auto image = Show(R"(<image><TweenMaterialValue matProperty="_Alpha" topValue="1"/></image>)")->Get<Image>();
  const auto valueAfter = [&](double seconds) {
    driver.Wait(seconds);
    return image->SharedMaterial()->GetFloat("_Alpha");
  };
  // The value starts at 1 and moves by 1 a second: 0.8 after 0.2 seconds, 0 after one second, and
  // 0.3 on the way up after 1.3.
  EXPECT_NEAR(valueAfter(0.2), 0.8, 0.001);
  EXPECT_NEAR(valueAfter(1.1), 0.3, 0.001);
  image->SetActive(false);
  EXPECT_NEAR(valueAfter(1), 0.3, 0.001);
  image->SetActive(true);
  // It was rising when it was hidden, so it resumes from the top end, 1, and falls to 0.9, rather
  // than going on from 0.3.
  EXPECT_NEAR(valueAfter(0.1), 0.9, 0.001);
}

}  // namespace

}  // namespace vexa
