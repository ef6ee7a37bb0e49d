/*
 * Steps an App by hand and checks what tweens do to an object, then checks easing functions and
 * keyed curves by calling them directly. A test starts tweens on the fixture's object or on none,
 * lets app.Step or app.Run pass time, and reads the transform or what the callbacks recorded.
 * Expectations depend on where the steps fall: a tween of 0.1 seconds takes three default steps.
 */
#include "engine/motion/Tween.h"

#include <gmock/gmock.h>

#include "engine/core/App.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

class TweenTest : public testing::Test {
 protected:
  float X() const { return object->LocalPosition().x; }

  App app;
  const Ref<Object> object = Object::Create("object");
};

TEST_F(TweenTest, EndsOnTheExactValueAndCompletesInThatFrame) {
  std::optional<float> atCompletion;
  const TweenId id =
      Tween::MoveLocal(object, Axis::X, 0.7f, 0.1f).With(Ease::OutBack).Then([&] { atCompletion = X(); });
  // Set after the tween is made, so y must still be 9 at the end: the tween writes x alone. The
  // final x is compared exactly, although OutBack overshoots on its way.
  object->SetLocalPosition({0.1f, 9, 0});
  app.Step();
  app.Step();
  EXPECT_TRUE(Tween::IsRunning(id));
  app.Step();
  EXPECT_EQ(atCompletion, 0.7f);
  EXPECT_EQ(object->LocalPosition().y, 9);
  EXPECT_FALSE(Tween::IsRunning(id));
}

TEST_F(TweenTest, ReadsItsStartWhenTheDelayEndsAndTheNewerHolds) {
  Tween::MoveLocal(object, Axis::X, 100, 1);
  // Reads its start at 1 second, when the first tween has reached 100, so at 1.5 seconds it is at
  // 50. The tween started then holds x while it runs, after which this one goes on to 0.
  Tween::MoveLocal(object, Axis::X, 0, 1).After(1);
  app.Run(1.5);
  EXPECT_NEAR(X(), 50, 0.01);

  Tween::MoveLocal(object, Axis::X, -10, 0.1f);
  app.Run(0.1);
  EXPECT_EQ(X(), -10);
  app.Run(1);
  EXPECT_EQ(X(), 0) << "the older one was never cancelled";
}

TEST_F(TweenTest, CancellingRunsNoCompletionEvenFromTheLastStep) {
  int completions = 0;
  TweenId id = 0;
  // With no duration the first step is also the last, and the tween cancels itself from within it.
  // The id is declared beforehand because the lambda reads it by reference.
  id = Tween::Value(object, 0.f, 1.f, 0, [&](float) { Tween::Cancel(id); }).Then([&] { ++completions; });
  app.Step();
  Tween::Call(object, 0, [&] { ++completions; });
  const TweenId free = Tween::Call(nullptr, 1, [&] { completions += 10; });
  Tween::CancelAll(*object);
  Tween::Cancel(id);
  EXPECT_GT(free, id);
  app.Run(1);
  EXPECT_EQ(completions, 10);
}

TEST_F(TweenTest, OneStartedByAnotherFirstStepsInTheNextFrameAndAFailureEndsAlone) {
  std::vector<float> values;
  const TweenId failing = Tween::Value(nullptr, 0.f, 1.f, 9, [](float) { throw std::runtime_error("broken"); });
  // The inner tween gets no time from the step that starts it. Only the second step counts: a
  // quarter of the way from 0 to 4 gives the single value 1.
  Tween::Call(nullptr, 0, [&] { Tween::Value(nullptr, 0.f, 4.f, 1, [&](float value) { values.push_back(value); }); });
  app.Step(0.25);
  app.Step(0.25);
  EXPECT_THAT(values, testing::ElementsAre(1));
  EXPECT_FALSE(Tween::IsRunning(failing));
}

Task GoThereAndBack(Ref<Object> object) {
  co_await Tween::MoveLocal(object, Axis::X, 5, 0.1f);
  object->SetName("there");
  co_await Tween::MoveLocal(object, Axis::X, 0, 0.1f);
  object->SetName("back");
}

TEST_F(TweenTest, ATaskWaitsForItsEnd) {
  object->StartTask(GoThereAndBack(object));
  // The tween ends within this run, but the task resumes in the next frame, so the name lags one
  // step behind the position.
  app.Run(0.1);
  EXPECT_EQ(X(), 5);
  EXPECT_EQ(object->Name(), "object");
  app.Step();
  EXPECT_EQ(object->Name(), "there");
  app.Run(0.15);
  EXPECT_EQ(object->Name(), "back");
}

TEST_F(TweenTest, AFailureNamesTheObjectThatTheTweenBelongsTo) {
  std::string place;
  Log::OnEntry().Add([&](const LogEntry& entry) { place = entry.stack; });
  const Ref<Object> badge = Object::Create("badge", object), label = Object::Create("label");
  Tween::Value(badge, 0.f, 1.f, 1, [label](float x) { label->SetLocalScale(x); });
  label->Destroy();
  app.Run(0.1);
  EXPECT_EQ(place, "a tween of object/badge");
}

TEST_F(TweenTest, TurnsTheLongOrTheShortWayAndGoesToAndFro) {
  Tween::Rotate(object, Axis::Z, 720, 1);
  app.Step(0.625);
  EXPECT_NEAR(object->LocalEuler().z, 90, 0.01);
  app.Step(1);
  // The short way from 0 to 300 is -60, so halfway is -30, or 330. After 101.75 seconds, 50 rounds
  // of 2 seconds are done and 1.75 of the next: a quarter of the way out, -15, or 345.
  Tween::RotateShorter(object, Axis::Z, 300, 1).ToAndFro();
  app.Step(0.5);
  EXPECT_NEAR(object->LocalEuler().z, 330, 0.01);
  app.Step(101.25);
  EXPECT_NEAR(object->LocalEuler().z, 345, 0.01);
}

TEST_F(TweenTest, TurnsFromANegativeAngleWithoutGoingRound) {
  // Start, target and the angle halfway. Were -30 taken as 330, the way to 30 would pass 180
  // instead of 0.
  const std::array<float, 3> turns[] = {{-30, 30, 0}, {-10, 0, 355}, {30, -50, 350}, {180, 0, 90}, {270, 360, 315}};
  for (const auto [from, to, halfway] : turns) {
    object->SetLocalEuler({0, 0, from});
    Tween::Rotate(object, Axis::Z, to, 1);
    app.Step(0.5);
    EXPECT_NEAR(object->LocalEuler().z, halfway, 0.01) << from << " to " << to;
    app.Step(0.5);
  }
}

TEST_F(TweenTest, FollowsPathsAtAnEvenSpeedFacingAlong) {
  // The uneven control points tell even speed from plain curve time: the Bezier formula at 0.5
  // gives x = 13.6, while half the length is 50.
  Tween::AlongBezier(object, {Vec3(0), Vec3(1, 0, 0), Vec3(2, 0, 0), Vec3(100, 0, 0)}, 1, Tween::Facing::Forward);
  app.Step(0.5);
  EXPECT_NEAR(X(), 50, 0.1);
  EXPECT_NEAR(object->Forward().x, 1, 1e-4);
  app.Step(0.5);

  Tween::AlongSpline(object, {{-9, -9, 0}, {0, 0, 0}, {5, 5, 0}, {10, 0, 0}, {19, -9, 0}}, 1);
  app.Step(0.5);
  EXPECT_NEAR(glm::distance(object->Position(), Vec3(5, 5, 0)), 0, 0.01);
  app.Step(0.5);
  EXPECT_EQ(object->Position(), Vec3(10, 0, 0));
}

TEST(EaseTest, KnownValuesAndNoJumps) {
  const std::tuple<Ease, float, float> known[] = {
      {Ease::OutQuad, 0.5f, 0.75f},     {Ease::InCubic, 0.5f, 0.125f},      {Ease::InOutQuart, 0.25f, 0.03125f},
      {Ease::OutSine, 1 / 3.f, 0.5f},   {Ease::OutExpo, 0.2f, 0.75f},       {Ease::InCirc, 0.6f, 0.2f},
      {Ease::OutBack, 0.5f, 1.087698f}, {Ease::OutBounce, 0.5f, 0.765625f}, {Ease::OutElastic, 0.15f, 1.353553f},
  };
  for (const auto& [ease, time, share] : known) EXPECT_NEAR(Eased(ease, time), share, 1e-4) << NameOf(ease);
  // The margin leaves room for curves with a vertical end: InCirc rises by about 0.045 in its last
  // thousandth.
  for (Ease ease : MembersOf<Ease>())
    for (int step = 0; step < 1000; ++step)
      ASSERT_NEAR(Eased(ease, step / 1000.f), Eased(ease, (step + 1) / 1000.f), 0.05) << NameOf(ease) << step;
}

TEST(CurveTest, GoesThroughItsKeysWithTheirSlopes) {
  Curve straight, soft;
  ParseValue("0 0, 2 1", straight);
  // The third number is the slope at the key. With both slopes 0, a quarter of the way gives 3/16
  // - 2/64 = 0.15625.
  ParseValue("0 0 0, 1 1 0", soft);
  EXPECT_FLOAT_EQ(straight.Evaluate(0.5f), 0.25f);
  EXPECT_FLOAT_EQ(straight.Evaluate(9), 1);
  EXPECT_FLOAT_EQ(soft.Evaluate(0.25f), 0.15625f);
  EXPECT_THROW(ParseValue("0 0, 1", soft), std::invalid_argument);
}

}  // namespace
}  // namespace engine
