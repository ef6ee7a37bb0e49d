/*
 * Checks components that move, turn, scale or fade objects over time, and one that delays a call.
 * A test builds a small scene from markup, starts a glide, waits in simulated time and compares
 * the state with a value worked out for that moment. Ends and delayed calls are counted in `runs`
 * where their number matters.
 */
#include "engine/draw/ParticleSystem.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ui/toolkit/glides/GlideHelper.h"
#include "game/ui/toolkit/glides/Glide_BezierMove.h"
#include "game/ui/toolkit/glides/Glide_DelayedCall.h"
#include "game/ui/toolkit/glides/Glide_LocalMove.h"
#include "game/ui/toolkit/glides/Glide_TransformMove.h"
#include "game/ui/toolkit/glides/Glide_TransformRotate.h"
#include "tests/game/ui/toolkit/ControlTest.h"

namespace vexa {
namespace {

// Compares the length of the whole difference, not each component, so it suits positions, scales
// and angles alike.
MATCHER_P(IsNear, wanted, "") { return glm::distance(arg, wanted) < 0.05f; }

class GlideTest : public ControlTest {};

TEST_F(GlideTest, ScaleRunsFromABindingAlongItsCurveUntilItIsHidden) {
  const Ref<Object> object = Show(R"(<image size="80"><Button onClick="Glide_Scale.Run"/>
      <Glide_Scale fromValue="1" toValue="3" time="1" ease="InQuad" useCurve="true" optionalCurve="0 1, 1 0"/></image>)");
  driver.Tap(object);
  driver.Wait(0.2);
  // At 0.2 the curve has fallen to 0.8, and 1 + 2 * 0.8 = 2.6. The curve replaces the ease, since
  // InQuad would give 1 + 2 * 0.04 = 1.08.
  EXPECT_THAT(object->LocalScale(), IsNear(Vec3(2.6f)));
  object->SetActive(false);
  driver.Wait(1);
  EXPECT_THAT(object->LocalScale(), IsNear(Vec3(2.6f)));
}

TEST_F(GlideTest, MoveGoesToWhereItsTargetWasAtTheStart) {
  const Ref<Object> holder = Show(R"(<object at="100 0">
      <Glide_TransformMove startPos="0 50" useTransform="true" time="9"/>
      <object name="objectToMove"/><object name="moveToTransform" at="200 0"/></object>)");
  // The argument overrides the 9 seconds of the markup, and the object stands at its start
  // position as soon as the call returns.
  holder->Get<Glide_TransformMove>()->Run(1);
  EXPECT_THAT(holder->Child(0)->LocalPosition(), IsNear(Vec3(0, 50, 0)));
  holder->Child(1)->SetLocalPosition({-500, 0, 0});
  driver.Wait(1);
  EXPECT_THAT(holder->Child(0)->LocalPosition(), IsNear(Vec3(200, 0, 0)));
}

TEST_F(GlideTest, RotateTakesTheShorterWayInTheWorldAndKeepsTheTilt) {
  const Ref<Object> holder = Show(R"(<object><Glide_TransformRotate time="1"/>
      <object rotation="0 90 0"><object name="objectToRotate" rotation="20 260 0"/></object>
      <object name="rotateToTransform" rotation="0 30 0"/></object>)");
  holder->Get<Glide_TransformRotate>()->Run();
  driver.Wait(0.5);
  // In the world the object starts at 90 + 260 = 350 degrees and goes to 30. The shorter way is 40
  // degrees through 0, so halfway is 10, while the longer one would pass 190. The tilt of 20 stays
  // although the target has none.
  EXPECT_THAT(ToEuler(driver.Get("objectToRotate")->Rotation()), IsNear(Vec3(20, 10, 0)));
}

TEST_F(GlideTest, DelayedCallIsCancelledByDisabling) {
  const auto glide = Show(R"(<object><Glide_DelayedCall time="1"/></object>)")->Get<Glide_DelayedCall>();
  glide->DelayedCall = Action();
  // Later runs do not replace this one: its call comes at 0.2 seconds, and disabling then drops
  // the two that wait for a full second.
  glide->Run(0.2f);
  glide->Run();
  glide->Run();
  driver.Wait(0.5);
  glide->SetEnabled(false);
  driver.Wait(1);
  EXPECT_EQ(runs, 1);
}

TEST_F(GlideTest, BezierLeavesTowardsItsFirstHandleAndRemembersItsTime) {
  const auto glide = Show(R"(<object><Glide_BezierMove time="9"/></object>)")->Get<Glide_BezierMove>();
  glide->SetTweenTarget({100, 0, 0});
  glide->Run({0, 100, 0}, {100, -100, 0}, 1, Action());
  driver.Wait(0.1);
  // On an evenly timed cubic, y is 24.3 - 2.7 = 21.6 after a tenth of the way. A straight flight
  // would stay at 0.
  EXPECT_GT(glide->GetObject().Position().y, 10);
  EXPECT_GT(glide->GetObject().Forward().y, 0.8f);
  driver.Wait(0.9);
  EXPECT_THAT(glide->GetObject().Position(), IsNear(Vec3(100, 0, 0)));

  // A time of 0 reuses the 1 second of the last run, not the 9 of the markup. The end is reported
  // even though the object is off.
  glide->Run({}, {}, 0, Action());
  glide->SetActive(false);
  driver.Wait(0.9);
  EXPECT_EQ(runs, 1);
  driver.Wait(0.1);
  EXPECT_EQ(runs, 2);
}

TEST_F(GlideTest, ATrailThatHidItselfCanFlyAgain) {
  const Ref<Object> trail = Show(R"(<object active="false"><Glide_BezierMove time="0.5"/><Glide_DelayedCall time="0.6"/>
      <object><ParticleSystem space="world" looping="true" spacing="10" lifetime="5" speed="0"/></object></object>)");
  const Ref<ParticleSystem> sparks = trail->Child(0)->Get<ParticleSystem>();
  const Ref<Glide_BezierMove> flight = trail->Get<Glide_BezierMove>();
  const Ref<Glide_DelayedCall> takeBack = trail->Get<Glide_DelayedCall>();
  takeBack->DelayedCall = [&] { trail->SetActive(false); };
  // One flight of 300 units leaves a particle each 10, so 30. Particles live 5 seconds, so any
  // kept from the first round would still count in the second, and the jump of 500 units back to
  // the start would add about 50.
  for (const float height : {-200, 200}) {
    trail->SetActive(true);
    takeBack->Run();
    trail->SetPosition({0, height, 0});
    flight->SetTweenStart(trail->Position());
    flight->SetTweenTarget({300, height, 0});
    flight->Run({100, height, 0}, {200, height, 0});
    driver.Wait(0.5);
    EXPECT_NEAR(sparks->ParticleCount(), 30, 3) << "none left over, and none on the jump to the start";
    driver.Wait(0.2);
    EXPECT_FALSE(trail->IsActive());
  }
}

TEST_F(GlideTest, LocalMoveStartsAtALocalAndEndsAtAnAnchoredPosition) {
  const Ref<Object> object = Show(R"(<object anchor="left">
      <Glide_LocalMove transformToMove="." startPos="0 40" endPos="10 0" time="0.5"/></object>)");
  object->Get<Glide_LocalMove>()->Run();
  EXPECT_THAT(object->LocalPosition(), IsNear(Vec3(0, 40, 0)));
  driver.Wait(0.5);
  // The end is measured from the left anchor, which lies 640 left of the parent's centre: -640 +
  // 10 = -630.
  EXPECT_THAT(object->LocalPosition(), IsNear(Vec3(-630, 0, 0)));
}

TEST_F(GlideTest, ContentFadesInFromNothing) {
  const Ref<CanvasGroup> group = Show("<object><CanvasGroup/></object>")->Get<CanvasGroup>();
  // An empty reference is accepted and does nothing here.
  GlideHelper::FadeInContent({});
  GlideHelper::FadeInContent(group);
  EXPECT_EQ(group->Alpha(), 0);
  driver.Wait(0.2);
  // Fits a quadratic slowdown two thirds of the way through 0.3 seconds: 1 - (1/3)² = 8/9.
  EXPECT_NEAR(group->Alpha(), 8 / 9.f, 0.001f);
}

}  // namespace
}  // namespace vexa
