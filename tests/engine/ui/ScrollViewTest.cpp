#include "engine/ui/ScrollView.h"

#include "engine/core/Text.h"
#include "engine/platform/Input.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollBar.h"
#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

using testing::ElementsAre;

TEST(ScrollMotions, OneLongStepEndsWhereManyShortOnesDo) {
  const ScrollMotion motion{.low = 0, .high = 1000, .speedKept = 0.135f, .stopSpeed = 75, .springSeconds = 0.12f};
  const ScrollMotion::State starts[] = {{100, 900}, {900, 2000}, {-80, 0}, {-20, 3000}, {1000, 500}};
  for (const ScrollMotion::State start : starts)
    for (const float seconds : {0.2f, 4.f}) {
      ScrollMotion::State stepped = start;
      for (int frame = 0; frame < std::lround(seconds * 60); ++frame) stepped = motion.After(stepped, 1 / 60.f);
      const ScrollMotion::State whole = motion.After(start, seconds);
      EXPECT_NEAR(stepped.position, whole.position, 0.05f) << start.position << " after " << seconds;
      EXPECT_NEAR(stepped.velocity, whole.velocity, 0.5f) << start.position << " after " << seconds;
      EXPECT_EQ(whole.velocity == 0, seconds == 4) << start.position;
    }
}

class ScrollViews : public DrivenTest {
 protected:
  /// Shows 400 of a column that is 2000 high.
  void ShowColumn(const char* attributes = "") {
    view = Show(Format(R"(<use template="Controls/Basic/ScrollView" {0}><set path="content"><ColumnLayout spacing="0"/>
        <repeat count="20"><image name="row" size="0 100"><Button/></image></repeat></set></use>)",
                       attributes))
               ->Get<ScrollView>();
    for (const Ref<Button>& row : view->Content()->GetAllBelow<Button>()) row->onClick.Add([this] { ++clicks; });
  }
  float Scrolled() const { return view->Content()->AnchoredPosition().y; }

  const Vec2 middle{640, 360};
  Ref<ScrollView> view;
  int clicks = 0;
};

TEST_F(ScrollViews, ContentStaysUnderTheFingerAndTheRowIsNotClicked) {
  ShowColumn();
  driver.Drag(middle, middle + Vec2(30, 150));
  driver.Wait(1);
  EXPECT_NEAR(Scrolled(), 150, 0.01f);
  EXPECT_EQ(view->Content()->AnchoredPosition().x, 0);
  EXPECT_EQ(clicks, 0);
  driver.Tap(middle);
  EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollViews, AThumbThatRollsSidewaysStillTaps) {
  ShowColumn();
  const Vec2 row = driver.PointOf("row[2]");
  driver.Press(row);
  driver.Move(row + Vec2(20, 3));
  driver.Release();
  EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollViews, AThrowGlidesUnlessItIsSlowAndATapOnlyStopsIt) {
  ShowColumn(R"(stopSpeed="75")");
  driver.Swipe(middle, {0, 60}, 1);
  driver.Wait(1);
  EXPECT_NEAR(Scrolled(), 60, 0.01f);

  for (const float speed : {700, 100}) {
    view->SetVerticalPosition(1);
    driver.Swipe(middle, {0, 200}, 0.2);
    EXPECT_NEAR(view->Velocity().y, 1000, 1);
    driver.WaitUntil([&] { return view->Velocity().y < speed; });
    const float caught = Scrolled();
    EXPECT_GT(caught, 300);
    driver.Tap(middle);
    driver.Wait(1);
    EXPECT_EQ(Scrolled(), caught);
    EXPECT_EQ(clicks, 0);
  }
  driver.Tap(middle);
  EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollViews, AThrowThatGathersSpeedEndsAlikeAtAnyFrameRate) {
  for (const int rate : {24, 30, 44, 60, 144}) {
    Restart();
    driver.SetFrameRate(rate);
    ShowColumn();
    driver.Press(middle);
    for (int frame = 1; frame <= rate / 2; ++frame)
      driver.Move(middle + Vec2(0, 800 * std::pow(float(frame) / rate, 2.f)), 0);
    driver.Release();
    driver.Wait(3);
    // 200 by the finger, 720 units a second over its last tenth, and a glide down to 20 that loses 2 of them a unit.
    EXPECT_NEAR(Scrolled(), 200 + 350, 5) << rate;
  }
}

TEST_F(ScrollViews, AnEndGivesWayAndSpringsBackUnlessItIsClamped) {
  ShowColumn();
  driver.Press(middle);
  driver.Move(middle - Vec2(0, 200));
  EXPECT_THAT(Scrolled(), testing::AllOf(testing::Lt(-40), testing::Gt(-100)));
  driver.Release();
  driver.Wait(2);
  EXPECT_EQ(Scrolled(), 0);

  view->SetMovement(ScrollView::Movement::Clamped);
  driver.Press(middle);
  driver.Move(middle - Vec2(0, 200));
  EXPECT_EQ(Scrolled(), 0);
}

TEST_F(ScrollViews, CodeWheelAndBarMoveItAndEachMoveIsReportedOnce) {
  ShowColumn(R"(scrollSensitivity="100")");
  std::vector<float> reported;
  view->onValueChanged.Add([&](Vec2 position) { reported.push_back(position.y); });
  const Ref<ScrollBar> bar = view->GetObject().GetBelow<ScrollBar>();

  view->SetVerticalPosition(0.5f);
  EXPECT_EQ(Scrolled(), 800) << "before the first layout";
  driver.TurnWheel(middle, -4);
  EXPECT_EQ(bar->Value(), 0.25f);
  EXPECT_EQ(bar->HandleSize(), 0.2f);
  driver.TurnWheel(middle, -40);
  bar->SetValue(1);
  driver.Wait(1);
  EXPECT_THAT(reported, ElementsAre(0.5f, 0.25f, 0, 1));

  view->SetNormalizedPosition({0, -1});
  driver.Wait(2);
  EXPECT_EQ(Scrolled(), 1600);

  view->Content()->DestroyChildren();
  driver.Wait(2);
  EXPECT_EQ(Scrolled(), 0);
  EXPECT_FALSE(bar->IsActive());
}

TEST_F(ScrollViews, AThumbPullsTheBarOfALongListByItsHandleAndBesideThatScrollsTheList) {
  ShowColumn();
  const Ref<Object> bar = driver.Get("verticalBar");
  const Vec2 besideWhatIsSeenOfTheHandle = driver.PointOf("verticalBar/handle") + Vec2(10, 0);
  driver.Drag(besideWhatIsSeenOfTheHandle, besideWhatIsSeenOfTheHandle - Vec2(0, bar->Height() * 0.4f));
  EXPECT_NEAR(Scrolled(), 800, 1);
  view->SetVerticalPosition(1);

  const Vec2 track = driver.PointOf("verticalBar");
  driver.Drag(track, track + Vec2(-60, 5));
  EXPECT_EQ(Scrolled(), 0);
  driver.Drag(track, track + Vec2(0, 100));
  EXPECT_NEAR(Scrolled(), 100, 0.01f);
  driver.Tap(track);
  EXPECT_NEAR(Scrolled(), 800, 1);

  // Of a shorter list the handle is long, and in the way of a thumb that scrolls at the edge.
  for (int row = 8; row < 20; ++row) driver.Get("row[8]")->Destroy();
  view->SetVerticalPosition(1);
  driver.Wait(0.1);
  driver.Drag(besideWhatIsSeenOfTheHandle, besideWhatIsSeenOfTheHandle + Vec2(0, 100));
  EXPECT_NEAR(Scrolled(), 100, 0.01f);
}

TEST_F(ScrollViews, AMousePullsAnyHandleOverTheBarsWholeWidthAndTheTrackToo) {
  ShowColumn();
  for (int row = 8; row < 20; ++row) driver.Get("row[8]")->Destroy();
  driver.Wait(0.1);
  const Vec2 quarter(0, driver.Get("verticalBar")->Height() / 4);
  const auto pull = [&](Vec2 from, Vec2 by) {
    Input::Push({.kind = InputEvent::Kind::FingerDown, .position = from});
    driver.WaitFrames();
    const float pressed = Scrolled();
    Input::Push({.kind = InputEvent::Kind::FingerMove, .position = from + by});
    Input::Push({.kind = InputEvent::Kind::FingerUp, .position = from + by});
    driver.WaitFrames();
    return std::pair(std::lround(pressed), std::lround(Scrolled()));
  };
  const Vec2 besideTheHandle = driver.PointOf("verticalBar/handle") + Vec2(10, -20);
  EXPECT_EQ(pull(besideTheHandle, -quarter), std::pair(0L, 200L));
  const Vec2 aboveTheHandle = driver.PointOf("verticalBar") + 1.5f * quarter;
  EXPECT_EQ(pull(aboveTheHandle, -quarter), std::pair(0L, 100L));
}

TEST_F(ScrollViews, WhileDisabledOnlyCodeMovesIt) {
  ShowColumn();
  view->SetEnabled(false);
  driver.Drag(middle, middle + Vec2(0, 150));
  EXPECT_EQ(Scrolled(), 0);
  view->SetVerticalPosition(0);
  EXPECT_EQ(Scrolled(), 1600);
}

TEST_F(ScrollViews, ADragGoesToTheViewThatScrollsThatWay) {
  const Ref<Object> outer = Show(R"(<image size="400"><ScrollView/><object name="content" anchor="top" size="400 1000">
      <image name="strip" anchor="top" size="400"><ScrollView horizontal="true" vertical="false"/>
        <object name="content" anchor="left" size="1000 400"/></image></object></image>)");
  const Ref<ScrollView> strip = driver.Get("strip")->Get<ScrollView>();
  driver.Drag(middle, middle + Vec2(-150, 30));
  driver.Drag(middle, middle + Vec2(-30, 150));
  EXPECT_NEAR(strip->HorizontalPosition(), 0.25f, 0.001f);
  EXPECT_NEAR(outer->Get<ScrollView>()->VerticalPosition(), 0.75f, 0.001f);
}

}  // namespace
}  // namespace engine
