/*
 * Drives the transition that covers the viewer between rounds, on its own and without a match. The
 * fixture hangs the widget into the top bar and collects what its skip button reports, while the
 * tests call the widget's methods directly and look at the screen after its animations. They cover
 * the changes between views, the sides of the banners, the map overlay and the button's states.
 */
#include <gmock/gmock.h>

#include "engine/assets/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "game/ui/framework/PageManager.h"
#include "game/viewer/hud/IntermissionTransition.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using enum IntermissionTransition::SkipHighlighButtonBehaviour;
using testing::ElementsAre;

class IntermissionTest : public GameTest {
 protected:
  IntermissionTest() {
    LogIn();
    widget = Template::Load("Viewer/Intermission")
                 ->Instantiate<IntermissionTransition>(&PageManager::Instance()->topBarCanvas->GetObject());
    widget->Init({}, true, {}, MapType::Train, [this](auto behaviour) { clicks.push_back(behaviour); });
  }

  /// The views that show once all has come to rest.
  std::string Shown() {
    driver.Wait(1);
    std::string shown;
    for (const char* view : {"coverView", "switchView", "skipView", "highlightView"})
      if (driver.Sees(view) && CanvasGroup::AlphaOf(*driver.Get(view)) > 0) shown += view;
    return driver.Sees("curtain") ? shown : "nothing";
  }

  Ref<IntermissionTransition> widget;
  std::vector<IntermissionTransition::SkipHighlighButtonBehaviour> clicks;
};

TEST_F(IntermissionTest, TheWantedViewComesOrLeaves) {
  EXPECT_EQ(Shown(), "nothing");
  const std::pair<const char*, std::function<void()>> views[] = {
      {"switchView", [&] { widget->SkipSwitch(); }},
      {"coverView", [&] { widget->TransitionIn(); }},
      {"skipView", [&] { widget->SkipTransitionIn(1, 2); }},
      {"highlightView", [&] { widget->HighlightTransitionInt(3, false); }}};
  // Goes through every ordered pair of views. TransitionOut at the end brings each pair back to an
  // empty screen, and the asserts stop at the first wrong one because later steps build on it.
  for (const auto& [name, show] : views) {
    for (const auto& [nextName, showNext] : views) {
      SCOPED_TRACE(Format("{0}, then {1}", name, nextName));
      show();
      ASSERT_EQ(Shown(), name);
      if (name != nextName) {
        showNext();
        ASSERT_EQ(Shown(), nextName);
      }
      widget->TransitionOut();
      ASSERT_EQ(Shown(), "nothing");
    }
  }
}

TEST_F(IntermissionTest, TheBannersEndUnderTheSidesThatAreNowPlayed) {
  // An x of 640 is taken as the middle of the screen.
  const auto defenceIsLeft = [&](const char* banner) { return driver.PointOf(banner).x < 640; };
  for (const bool leftDefends : {false, true}) {
    widget->SwitchTransitionIn(8, 7);
    driver.Wait(0.5);
    // Half a second in, the banners still stand on the old sides; at 3 seconds they have changed
    // places. The second turn of the loop switches them back, so both directions are covered.
    EXPECT_NE(defenceIsLeft("defenceBanner"), leftDefends);
    driver.Wait(2.5);
    EXPECT_EQ(defenceIsLeft("defenceBanner"), leftDefends);
    // A skip doesn't switch sides, so its view must show those that the switch left behind.
    widget->SkipTransitionIn(8, 7);
    driver.Wait(1);
    EXPECT_EQ(defenceIsLeft("CTWind"), leftDefends);
  }
}

TEST_F(IntermissionTest, AnUnknownAreaMarksTheMiddleAndAnUnknownMapHasNoPicture) {
  const Ref<Image> overlay = widget->GetObject().FindBelow("Overlay")->Get<Image>();
  // Areas are told apart by case here: a small "a" is unknown and falls back to the middle.
  widget->SetZone("a");
  EXPECT_EQ(overlay->GetSprite()->Name(), "overlay_train_mid");
  widget->SetupMapSelection(MapType::None);
  // Even a proper area shows no overlay once the map is unknown, and the map picture is turned off
  // as well.
  widget->SetZone("A");
  EXPECT_FALSE(overlay->IsEnabled() || widget->GetObject().FindBelow("Map")->Get<Image>()->IsEnabled());
}

TEST_F(IntermissionTest, TheSkipButtonTellsWhatItMayDoJustNow) {
  const auto click = [&] {
    driver.Tap("skipHighlightBtn");
    driver.Wait(0.6);
  };
  widget->FadeSkipButtonIn();
  widget->SetSkipButtonToQueueSkip();
  // Four taps give three reports. In the queueing state the first tap is refused and the one 0.6
  // seconds later is accepted, the third skips within the clip, and the tap after the fade-out
  // reports nothing.
  click();
  click();
  widget->SetSkipButtonToMidClipSkip();
  click();
  widget->FadeSkipButtonOut();
  click();
  EXPECT_THAT(clicks, ElementsAre(NotAllowed, SkipFromTransition, SkipMidClip));
  EXPECT_FALSE(driver.Sees("skipHighlightBtn"));
}

}  // namespace
}  // namespace vexa
