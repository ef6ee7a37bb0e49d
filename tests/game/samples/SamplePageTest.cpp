/*
 * Works the sample page of engine controls as a player would, with taps, drags, swipes and typing,
 * and checks the state that the controls end in. Both tests open the page through the fixture and
 * find controls by name. One repeats a whole run at several frame rates and expects the same end
 * each time; the other takes a set of controls through the pressed, focused and disabled states,
 * with pictures on request.
 */
#include <cstdlib>

#include "engine/core/Text.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/ScrollBar.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"
#include "tests/engine/support/DrivenTest.h"

namespace engine {
namespace {

class SamplePage : public DrivenTest {
 protected:
  void Open() {
    showcase.Show("Samples/EngineControls");
    driver.WaitFrames();
  }

  template <class T>
  Ref<T> The(const char* name) {
    return driver.Get(name)->Get<T>();
  }

  /// Into the folder that the environment's kPictures names, if any.
  void SavePicture(const std::string& name) {
    if (const char* folder = std::getenv("PICTURES")) driver.SavePicture(Format("{0}/{1}.png", folder, name));
  }
};

TEST_F(SamplePage, OneRunEndsInTheSameStateAtAnyFrameRate) {
  for (const int rate : {5, 30, 60}) {
    SCOPED_TRACE(rate);
    // Each rate starts afresh, so nothing chosen in the run before can help this one to its
    // result.
    Restart();
    driver.SetFrameRate(rate);
    Open();
    const Ref<RecyclingList> ladder = The<RecyclingList>("ladder");
    // Taken before the swipes, as the last check measures only how far the ladder moved.
    const float middle = ladder->ScrollPosition();

    driver.Tap("skinsTab");
    driver.Tap("music");
    driver.Tap("hints");
    driver.Tap("volume");
    driver.Tap("reset");
    driver.Drag("volume/handle", driver.PointOf("volume/handle") + Vec2(81, 0));
    driver.Drag("pace/handle", driver.PointOf("pace/handle") + Vec2(150, 0));
    driver.Tap("region");
    driver.Tap("text:Asia");
    driver.Tap("teamName");
    // "Vexx" loses its last letter to the backspace and gains an "a", which makes "Vexa".
    driver.Type("Vexx");
    driver.Key("backspace");
    driver.Type("a");
    driver.Swipe("strip", {-400, 0}, 0.2);
    // 200 units in 0.4 seconds let the list go at 500 units a second, the speed at which the glide
    // below begins.
    driver.Swipe("ladder", {0, 200}, 0.4);
    // Slowing from 500 to 20 takes ln(25) / 2, about 1.6 seconds, so the glide is over by then at
    // any of the rates.
    driver.Wait(4);

    EXPECT_EQ(The<ToggleGroup>("tabs")->Chosen(), The<Toggle>("skinsTab"));
    EXPECT_FALSE(The<Toggle>("music")->IsOn());
    EXPECT_TRUE(The<Toggle>("hints")->IsOn());
    EXPECT_EQ(The<Slider>("volume")->Value(), 65);
    EXPECT_EQ(The<ScrollBar>("pace")->Value(), 0.75f);
    EXPECT_EQ(driver.Text("region"), "Asia");
    EXPECT_EQ(The<InputField>("teamName")->Text(), "Vexa");
    EXPECT_EQ(The<ScrollView>("strip")->HorizontalPosition(), 1);
    // 200 by the finger, and a glide from 500 down to 20 units a second that loses 2 of them a unit.
    EXPECT_NEAR(ladder->ScrollPosition() - middle, 200 + 240, 1);
  }
}

TEST_F(SamplePage, EachControlIsPressedFocusedAndDisabled) {
  using enum Selectable::State;
  Open();
  SavePicture("page");
  const char* const controls[] = {"tacticsTab", "music", "volume", "pace", "teamName", "save", "region"};
  for (const std::string name : controls) {
    driver.Press(name);
    driver.Wait(0.2);
    EXPECT_EQ(The<Selectable>(name.c_str())->GetState(), Pressed) << name;
    SavePicture(name + "-pressed");
    driver.Release();
    driver.Wait(0.3);
    EXPECT_EQ(The<Selectable>(name.c_str())->GetState(), Focused) << name;
    SavePicture(name + "-focused");
  }

  // The region comes last among the controls, and its release opened the list, which has to be
  // gone before the controls are disabled.
  The<Dropdown>("region")->Close();
  The<CanvasGroup>("controls")->SetInteractable(false);
  driver.Wait(2);
  for (const char* name : controls) EXPECT_EQ(The<Selectable>(name)->GetState(), Disabled) << name;
  SavePicture("disabled");
}

}  // namespace
}  // namespace engine
