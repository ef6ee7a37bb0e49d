#include "engine/draw/Texture.h"
#include "game/ui/toolkit/CustomSlider.h"
#include "game/ui/toolkit/LazyLoadImage.h"
#include "game/ui/toolkit/SwitchUIElement.h"
#include "game/ui/toolkit/buttons/MainTab.h"
#include "tests/game/ui/toolkit/ControlTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;
using testing::FloatNear;
using testing::Pointwise;

class TabTest : public ControlTest {
 protected:
  static bool Looks(const Ref<MainTab>& tab, std::string_view sprite) {
    return tab->Get<Image>()->GetSprite() == Sprite::Load(sprite);
  }

  const Ref<Object> page = Show(R"(<object>
      <ToggleGroup/>
      <use template="Controls/MainTab" name="first" at="-300 0" translationSheet="Buttons" translationKey="All"
           TabMenu="firstPanel"/>
      <use template="Controls/MainTabIcon" name="second" translationSheet="Buttons" translationKey="Unheard of"
           translationKeyWhenHighlighted="News" canBeHighlighted="true" TabMenu="secondPanel"/>
      <object name="firstPanel" active="false"/>
      <object name="secondPanel"/></object>)");
  const Ref<MainTab> first = page->Find("first")->Get<MainTab>(), second = page->Find("second")->Get<MainTab>();
};

TEST_F(TabTest, ShowsItsPanelBeforeItReportsAndTheOneGoingOffReportsFirst) {
  driver.WaitFrames();
  EXPECT_THAT(driver.Texts(), ElementsAre("All", "Unheard of"));
  EXPECT_TRUE(driver.Sees("firstPanel") && !driver.Sees("secondPanel"));

  std::vector<std::string> reports;
  first->callBack = [&] { reports.push_back(Format("first {0}", driver.Sees("firstPanel"))); };
  second->callBack = [&] { reports.push_back(Format("second {0}", driver.Sees("secondPanel"))); };
  driver.Tap(second);
  driver.Tap(second);
  EXPECT_THAT(reports, ElementsAre("first 0", "second 1"));
  EXPECT_TRUE(Looks(first, "UI/tab") && Looks(second, "UI/tab-active"));
}

TEST_F(TabTest, HighlightFromBeforeItsStartHoldsOnAndOff) {
  first->SetAsHighlighted();
  second->SetAsHighlighted();
  driver.WaitFrames();
  EXPECT_TRUE(Looks(first, "UI/tab-active")) << "it can't be highlighted";
  EXPECT_TRUE(Looks(second, "UI/tab-highlighted-inactive"));
  EXPECT_EQ(driver.Text("second"), "News");
  driver.Tap(second);
  EXPECT_TRUE(Looks(second, "UI/tab-highlighted"));
  second->UnsetAsHighlighted();
  EXPECT_TRUE(Looks(second, "UI/tab-active"));
  EXPECT_EQ(driver.Text("second"), "Unheard of");
}

TEST_F(TabTest, LockFromBeforeItsStartHoldsUntilItIsFreed) {
  second->SetCanBeActivated(false);
  driver.Tap(second);
  EXPECT_TRUE(Looks(second, "UI/tab-locked") && driver.Sees("second/padLock"));
  EXPECT_FALSE(driver.Sees("secondPanel"));
  second->SetCanBeActivated(true);
  driver.Tap(second);
  EXPECT_TRUE(driver.Sees("secondPanel") && !driver.Sees("second/padLock"));
}

TEST_F(TabTest, IconEndsAsTheLastChangeWantsIt) {
  const auto expectIcon = [&](float size, int glow) {
    driver.Wait(0.3);
    EXPECT_EQ(driver.Get("Icon")->Size(), Vec2(size));
    EXPECT_FLOAT_EQ(driver.Get("IconGlow")->Get<Image>()->GetColor().a, glow / 255.f);
  };
  driver.WaitFrames();
  driver.Tap(second);
  expectIcon(38, 150);
  for (const Ref<MainTab>& tab : {first, second, first}) driver.Tap(tab);
  expectIcon(28, 0);
}

class SwitchTest : public ControlTest {
 protected:
  void Init(bool on) {
    control->Init([this](int id, int index) { reports.push_back(Format("{0} {1} {2}", id, index, control->on)); }, on,
                  77, 3);
  }
  float DotX() const { return control->GetObject().FindBelow("dotTransform")->LocalPosition().x; }

  const Ref<SwitchUIElement> control = Use<SwitchUIElement>("Switch", R"(isOn="false")");
  std::vector<std::string> reports;
};

TEST_F(SwitchTest, ReportsEachChangeOnceAndSlidesItsDot) {
  Init(false);
  EXPECT_EQ(DotX(), -9);
  driver.Tap(control);
  EXPECT_THAT(reports, ElementsAre("77 3 1"));
  EXPECT_LT(DotX(), 0);
  driver.WaitFrames(30);
  EXPECT_EQ(DotX(), 9);
  EXPECT_EQ(driver.Get("background")->Get<Image>()->GetSprite(), Sprite::Load("UI/switch-on"));

  driver.Tap(control);
  control->OnValueChanged(true);
  driver.WaitFrames(30);
  EXPECT_EQ(DotX(), 9);
  EXPECT_THAT(reports, ElementsAre("77 3 1", "77 3 0", "77 3 1"));
}

TEST_F(SwitchTest, InitThatChangesItReportsButJumps) {
  Init(true);
  EXPECT_THAT(reports, ElementsAre("77 3 1"));
  EXPECT_EQ(DotX(), 9);
}

TEST_F(SwitchTest, ChangedWhileHiddenStandsRightWhenShown) {
  control->SetActive(false);
  control->baseToggle->SetOn(true);
  control->SetActive(true);
  EXPECT_EQ(DotX(), 9);
}

class SteppedSliderTest : public ControlTest {
 protected:
  std::vector<float> Dots() const {
    std::vector<float> places;
    for (const Ref<Object>& dot : control->slider1.stepContainer->Children()) places.push_back(dot->LocalPosition().x);
    return places;
  }

  // Its track is 400 long.
  const Ref<CustomSlider> control = Use<CustomSlider>("CustomSlider", R"(size="444 64")");
};

TEST_F(SteppedSliderTest, HasOneDotForEachStepAtAnyWidth) {
  driver.WaitFrames();
  EXPECT_THAT(Dots(), Pointwise(FloatNear(0.01f), {-100, 0, 100}));
  EXPECT_TRUE(driver.Sees("stepDot3"));
  control->SetupSlider1(true, 4, 10);
  control->GetObject().SetWidth(644);
  EXPECT_THAT(Dots(), Pointwise(FloatNear(0.01f), {-100, 100}));
}

TEST_F(SteppedSliderTest, SnapsToItsDotsOnlyWithSteps) {
  const Vec2 target = driver.PointOf(control) + Vec2(80, 0);
  control->SetupSlider1(true, 5, 20);
  driver.Drag("handle", target);
  EXPECT_FLOAT_EQ(control->slider1.Value(), 15);
  EXPECT_FLOAT_EQ(control->slider1.fillBar->FillAmount(), 0.75f);
  control->SetupSlider1(false, 5, 20);
  driver.Drag("handle", target);
  EXPECT_NEAR(control->slider1.Value(), 14, 0.01);
}

class LazyPictureTest : public ControlTest {};

TEST_F(LazyPictureTest, ShowsAtOnceWhileTheOverlayFadesAndTheLastCallHolds) {
  const auto picture = Use<LazyLoadImage>("LazyLoadImage");
  const Ref<CanvasGroup> overlay = picture->GetObject().GetBelow<CanvasGroup>();
  const Ref<Texture> logo = Texture::Load("UI/circle");
  picture->StopLoading(logo);
  driver.Wait(0.5);
  EXPECT_NEAR(overlay->Alpha(), 0.5f, 0.001f);

  picture->StartLoading();
  EXPECT_FALSE(picture->ImageCanvas->GetTexture());
  driver.Wait(0.5);
  EXPECT_NEAR(overlay->Alpha(), 0.75f, 0.001f);
  picture->StopLoading(logo);
  EXPECT_EQ(picture->ImageCanvas->GetTexture(), logo);
  EXPECT_EQ(picture->ImageCanvas->GetColor(), Color::White());
  driver.Wait(1);
  EXPECT_EQ(overlay->Alpha(), 0);

  picture->StartLoading();
  picture->SetActive(false);
  driver.Wait(1);
  EXPECT_EQ(overlay->Alpha(), 0) << "turning it off ends the fade";
}

}  // namespace
}  // namespace vexa
