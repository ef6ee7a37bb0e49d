/*
 * Drives the UI controls in a shown scene with taps, presses, drags and setters, and checks their
 * state and what their events report. Each test builds its scene from markup with Show or
 * ShowTabs, adds its listeners where it needs them, then acts. Listeners write to `reports` or to
 * a vector from Record, and the order of the entries is part of what is checked. Points given to
 * the driver are screen positions, with the middle at (640, 360).
 */
#include "engine/core/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollBar.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"
#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class Controls : public DrivenTest {
 protected:
  // The listener and the caller share the vector, so the listener can go on writing to it
  // whichever of the two lets go first.
  template <class T>
  static std::shared_ptr<std::vector<T>> Record(Event<T>& event) {
    const auto values = std::make_shared<std::vector<T>>();
    event.Add([values](const T& value) { values->push_back(value); });
    return values;
  }

  /// Three tabs in a group; `reports` gets "a on", "b off" and so on.
  Ref<Object> ShowTabs(const char* attributes = "") {
    const Ref<Object> bar = Show(Format(R"(<object {0}><ToggleGroup/>
        <image name="a" at="-100 0" size="80"><Toggle isOn="true"/></image>
        <image name="b" size="80"><Toggle/></image>
        <image name="c" at="100 0" size="80"><Toggle/></image></object>)",
                                        attributes));
    // Added only after the scene is built, so `a` starting out switched on leaves no entry.
    for (const Ref<Object>& tab : bar->Children())
      tab->Get<Toggle>()->onValueChanged.Add(
          [this, tab](bool on) { reports.push_back(tab->Name() + (on ? " on" : " off")); });
    return bar;
  }

  std::vector<std::string> reports;
};

TEST_F(Controls, ALockedButtonSwallowsTheClickAndAFailingListenerEndsAlone) {
  const Ref<Object> card =
      Show(R"(<image size="400"><Button/><CanvasGroup/><image name="ok" size="100"><Button/></image></image>)");
  const Ref<Button> button = card->Find("ok")->Get<Button>();
  card->Get<Button>()->onClick.Add([this] { reports.push_back("card"); });
  button->onClick.Add([] { throw std::runtime_error("broken"); });
  button->onClick.Add([this] { reports.push_back("ok"); });

  // The button is locked first by itself, then through the CanvasGroup above it. Neither tap may
  // fall through to the card's own button, which would report "card".
  button->SetInteractable(false);
  driver.Tap("ok");
  button->SetInteractable(true);
  card->Get<CanvasGroup>()->SetInteractable(false);
  driver.Tap("ok");
  EXPECT_THAT(reports, IsEmpty());

  card->Get<CanvasGroup>()->SetInteractable(true);
  driver.Tap("ok");
  // The throwing listener was added first, so "ok" proves that the one after it still ran.
  EXPECT_THAT(reports, ElementsAre("ok"));
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("broken")));
}

TEST_F(Controls, TheTintFadesByTimeAndFollowsTheState) {
  const Ref<Object> object = Show(R"(<image size="100"><Button fadeDuration="0.8" normalColor="#FF0000"
      pressedColor="#000000" focusedColor="#00FF00" disabledColor="#0000FF"/></image>)");
  const Ref<Image> image = object->Get<Image>();
  driver.WaitFrames();
  EXPECT_EQ(image->Tint(), (Color{1, 0, 0, 1})) << "it is shown without a fade";

  // The fade takes 0.8 seconds from red to black, so after 0.2 seconds a quarter is gone and red
  // is 0.75, whether that time was one frame or twelve.
  for (const int rate : {5, 60}) {
    driver.SetFrameRate(rate);
    driver.Press(object);
    driver.Wait(0.2);
    EXPECT_NEAR(image->Tint().r, 0.75f, 0.001f) << rate;
    driver.Release();
    driver.Wait(1);
    EXPECT_EQ(image->Tint(), (Color{0, 1, 0, 1}));
    // A tap beside the button takes the focus away, so the next round starts from the normal red
    // again.
    driver.Tap(Vec2(5, 5));
    driver.Wait(1);
  }

  // Focused at the moment it is locked, the button must both prefer its disabled colour and give
  // up the focus.
  object->Get<Button>()->Focus();
  object->Get<Button>()->SetInteractable(false);
  driver.Wait(1);
  EXPECT_EQ(image->Tint(), (Color{0, 0, 1, 1}));
  EXPECT_FALSE(Selectable::Focused());
}

TEST_F(Controls, InAGroupTheToggleGoingOffReportsFirstAndOneStaysOn) {
  const Ref<Object> bar = ShowTabs();
  // The second tap on c and SetOn(false) change nothing, as the group keeps its last toggle on.
  // Choosing b then reports c going off before b comes on.
  driver.Tap("c");
  driver.Tap("c");
  bar->Find("c")->Get<Toggle>()->SetOn(false);
  bar->Find("b")->Get<Toggle>()->SetOn(true);
  EXPECT_THAT(reports, ElementsAre("a off", "c on", "c off", "b on"));

  bar->Get<ToggleGroup>()->SetAllowSwitchOff(true);
  driver.Tap("b");
  EXPECT_FALSE(bar->Get<ToggleGroup>()->Chosen());
}

TEST_F(Controls, AGroupWorksBeforeItWakesAndKeepsThatChoice) {
  const Ref<Object> bar = ShowTabs(R"(active="false")");
  // The choice is made while the bar is inactive. Waking it must neither bring back `a`, which the
  // markup switches on, nor report anything twice.
  bar->Find("c")->Get<Toggle>()->SetOn(true);
  bar->SetActive(true);
  driver.WaitFrames();
  EXPECT_THAT(reports, ElementsAre("a off", "c on"));
}

TEST_F(Controls, ACopyOfTheChosenToggleJoinsItsGroupSwitchedOff) {
  const Ref<Object> bar = ShowTabs();
  driver.WaitFrames();
  const Ref<Toggle> copy = bar->Find("a")->Clone(bar)->Get<Toggle>();
  driver.WaitFrames();
  EXPECT_FALSE(copy->IsOn());
  EXPECT_TRUE(bar->Find("a")->Get<Toggle>()->IsOn());
}

TEST_F(Controls, AListenerMayChooseAnotherToggle) {
  const Ref<Object> bar = ShowTabs();
  // Tapping b switches `a` off, and this listener chooses c in the middle of that change. The
  // inner choice has to win, so c reports last and b ends up off.
  bar->Find("a")->Get<Toggle>()->onValueChanged.Add([bar](bool) { bar->Find("c")->Get<Toggle>()->SetOn(true); });
  driver.Tap("b");
  EXPECT_EQ(reports.back(), "c on");
  EXPECT_FALSE(bar->Find("b")->Get<Toggle>()->IsOn());
}

TEST_F(Controls, ASliderReportsOnlyRealChanges) {
  const Ref<Slider> slider = Show(R"(<object><Slider maxValue="10" value="5"/></object>)")->Get<Slider>();
  const auto values = Record(slider->onValueChanged);
  // 5 is no change; 12 is held to 10, and so is 11, which therefore stays silent. The new maximum
  // pulls the value to 7.5, and 2.6 is taken as it is. Whole numbers turn that into 3, so 3.2
  // changes nothing, and the new minimum lifts it to 4.
  slider->SetValue(5);
  slider->SetValue(12);
  slider->SetValue(11);
  slider->SetMaxValue(7.5f);
  slider->SetValue(2.6f);
  slider->SetWholeNumbers(true);
  slider->SetValue(3.2f);
  slider->SetMinValue(4);
  EXPECT_THAT(*values, ElementsAre(10, 7.5f, 2.6f, 3, 4));
}

TEST_F(Controls, ASliderFollowsTheFingerInEachDirection) {
  const std::pair<const char*, Vec2> ways[] = {{"right", {1, 0}}, {"left", {-1, 0}}, {"up", {0, 1}}, {"down", {0, -1}}};
  const Vec2 middle{640, 360};
  for (const auto& [direction, way] : ways) {
    const Ref<Object> object =
        Show(Format(R"(<image size="200"><Slider direction="{0}" maxValue="100" wholeNumbers="true"/>
        <object name="handle" size="40"/></image>)",
                    direction));
    const Ref<Slider> slider = object->Get<Slider>();
    // The slider is 200 long, so a point 50 beyond its middle lies at 150 of 200, or 75 of 100.
    driver.Tap(middle + way * 50.f);
    EXPECT_EQ(slider->Value(), 75) << direction;
    EXPECT_EQ(Vec2(object->Find("handle")->LocalPosition()), way * 50.f) << direction;
    // The handle covers 30 to 70 from the middle and is taken at 64. Moved back by 40, its centre
    // goes from 50 to 10, which is 110 of 200, or 55; centring it on the finger would give 62.
    driver.Drag(middle + way * 64.f, middle + way * 24.f);
    EXPECT_EQ(slider->Value(), 55) << "a handle taken off centre doesn't jump, " << direction;
    driver.Drag(middle, middle - way * 300.f);
    EXPECT_EQ(slider->Value(), 0) << direction;
    object->Destroy();
  }
}

TEST_F(Controls, AScrollBarMovesItsHandleByStepsOrFreely) {
  const Ref<Object> object =
      Show(R"(<image size="400 40"><ScrollBar handleSize="0.5"/><object name="handle" fill="0"/></image>)");
  const Ref<ScrollBar> bar = object->Get<ScrollBar>();
  // The handle fills half of 400, which leaves 200 to travel, so a drag of 60 gives 0.3.
  driver.Drag(Vec2(460, 360), Vec2(520, 360));
  EXPECT_NEAR(bar->Value(), 0.3f, 0.001f);
  EXPECT_NEAR(object->Find("handle")->Width(), 200, 0.01f);

  const auto values = Record(bar->onValueChanged);
  bar->SetSteps(5);
  // Five steps allow 0, 0.25, 0.5, 0.75 and 1. Each one reached is reported once, however many
  // frames the drag takes, and going past the bar's end at 840 stops at 1.
  driver.Drag(Vec2(520, 360), Vec2(900, 360), 1);
  EXPECT_THAT(*values, ElementsAre(0.25f, 0.5f, 0.75f, 1));
}

TEST_F(Controls, ADropdownOpensOverMasksAndInsideTheScreenAndClosesAgain) {
  const Ref<Object> page = Show(R"(<object anchor="bottom" size="400 100"><RectMask/>
      <use template="Controls/Basic/Dropdown" name="maps" options="Dunes, &lt;b>Docks, Mill"/></object>)");
  const Ref<Dropdown> dropdown = page->GetBelow<Dropdown>();
  const auto values = Record(dropdown->onValueChanged);

  driver.Tap("maps");
  driver.Tap("text:Mill");
  EXPECT_EQ(driver.Text("maps"), "Mill");
  EXPECT_FALSE(dropdown->IsOpen());

  driver.Tap("maps");
  driver.Tap(Vec2(5, 700));
  EXPECT_FALSE(dropdown->IsOpen());

  dropdown->SetValue(1);
  EXPECT_EQ(driver.Text("maps"), "<b>Docks");
  // Index 1 no longer exists, so the value falls back to 0 and reports it, after the 2 from the
  // tap and the 1 from SetValue.
  dropdown->SetOptions({"Dunes"});
  EXPECT_THAT(*values, ElementsAre(2, 1, 0));

  // The page goes while its list is open, and nothing of the list may stay behind on the canvas.
  driver.Tap("maps");
  page->Destroy();
  driver.WaitFrames();
  EXPECT_EQ(showcase.canvas->ChildCount(), 0);
}

}  // namespace
}  // namespace engine
