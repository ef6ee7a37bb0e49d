/*
 * Moves between pages by taps, keys and direct requests, and checks the history, the options each
 * page gets and the steps the probe pages record. Open and GoTo lead forward, Back and
 * ExpectBackIsIgnored state the two possible outcomes of a back key, and History gives the stack
 * as text with the current page first. TakeSteps empties its record, so tests call it once before
 * the action they measure. The later tests cover placeholders, slides, the background and the
 * scrolling list.
 */
#include "engine/assets/Template.h"
#include "engine/draw/Sprite.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Input.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/Slide.h"
#include "game/ui/framework/backgrounds/BackgroundConfig.h"
#include "game/ui/framework/input/KeyBoardControlsSimulator.h"
#include "tests/game/support/TutorialSteps.h"
#include "tests/game/ui/framework/ProbeTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class PageManagerTest : public ProbeTest {
 protected:
  void Back(PageState expected, std::string_view key = "escape") {
    driver.Key(key);
    WaitForPage(expected);
  }
  // Waits a second before comparing, so that a page change which the key only sets in motion is
  // noticed as well.
  void ExpectBackIsIgnored(std::string_view key = "escape") {
    const std::string before = History();
    driver.Key(key);
    driver.Wait(1);
    EXPECT_EQ(History(), before) << key;
  }
  Object& Background() { return Pages().pageBackground->GetObject(); }
};

TEST_F(PageManagerTest, GoesBackByEachKeyWithTheOptionsOfThen) {
  // Each round ends on HOME with nothing below it, which is where the next one starts.
  for (const char* key : {"escape", "backspace", "mouse 3"}) {
    SCOPED_TRACE(key);
    Open(A);
    GoTo(B);
    GoTo(C);
    EXPECT_EQ(History(), "C <- B <- A <- HOME");
    Back(B, key);
    // B was opened from A by GoTo, which passed "from" as "A". Coming back from C must bring that
    // option again, while A was opened without options and shows an empty label.
    EXPECT_EQ(driver.Text("origin"), "A");
    Back(A, key);
    EXPECT_EQ(driver.Text("origin"), "");
    Back(PageState::HOME, key);
    ExpectBackIsIgnored(key);
    EXPECT_EQ(History(), "HOME");
  }
}

TEST_F(PageManagerTest, ThePageOnScreenIsStackedAgainOnlyWhenThereIsNoWayBack) {
  Open(PageState::HOME);
  // The first Open finds HOME alone in the history and stacks it a second time. Now there is a way
  // back, so this one adds nothing.
  Open(PageState::HOME);
  EXPECT_EQ(History(), "HOME <- HOME");
  Open(A);
  // The argument limits how many earlier pages are listed: the history holds A, HOME and HOME, and
  // 1 shows just the nearest. Clearing it afterwards keeps the page on screen as the sole entry.
  EXPECT_EQ(Pages().GetHistoryString(1), "FEATUREDSKINS <- HOME");
  Pages().HistoryClear();
  EXPECT_EQ(History(), "A");
}

TEST_F(PageManagerTest, BackPassesOverAPageThatIsOver) {
  Open(A);
  GoTo(B);
  Pages().ReplacePage(C);
  WaitForPage(C);
  EXPECT_EQ(History(), "C <- A <- HOME");

  // It may lead to where it was begun, and be overtaken by another request.
  Pages().ReplacePage(B);
  // One frame lets the replacement get under way before A overtakes it. Neither C, which is over,
  // nor B, which never arrived, keeps an entry, and A meets its own entry below instead of being
  // stacked twice.
  driver.WaitFrames();
  Pages().ShowPage(A);
  WaitForPage(A);
  EXPECT_EQ(History(), "A <- HOME");
  Back(PageState::HOME);
}

TEST_F(PageManagerTest, AListIsWhereThePlayerLeftItWhenHeComesBackAndAtItsTopOnANewVisit) {
  const auto position = [] { return Pages().CurrentPageInfo().page->scrollRect->VerticalPosition(); };
  // With "asks" the page is ready only after a reply, so the position has to be restored on a page
  // that finishes loading late.
  Open(A, PageOptions().Add("asks", kQuery));
  driver.TurnWheel("list", -20);
  driver.Wait(1);
  const float left = position();
  // 1 is the top and 0 the bottom. The probe's list shows 400 of 2400 units, so 0.9 means that at
  // least 200 of the 2000 units of travel have been scrolled.
  ASSERT_LT(left, 0.9f);
  // The second visit shows that a restored position is itself kept when the page is left again.
  for (int visit = 0; visit < 2; ++visit) {
    GoTo(B);
    Back(A);
    EXPECT_EQ(position(), left);
  }
  driver.TurnWheel("list", 1);
  driver.Wait(1);
  EXPECT_GT(position(), left) << "it is the player's again";
  // Opening A by request is a new visit, even though an earlier A lies in the history, so its list
  // starts at the top.
  Open(B);
  Open(A);
  EXPECT_EQ(position(), 1);
}

TEST_F(PageManagerTest, GoingBackRestoresWhatAPageWroteButReloadingDropsIt) {
  Open(A);
  // Writes into the record of the page on screen, which the history keeps. Going back to A
  // therefore shows "written", although A was opened without options.
  Pages().GetPageOptions().Add("from", "written");
  GoTo(B);
  // Overwrites the "from" that GoTo gave to B, so on return the label reads "replaced" and not
  // "A".
  Pages().AddOptionsToCurrentPageHistory(PageOptions().Add("from", "replaced"));
  GoTo(C);
  Back(B);
  EXPECT_EQ(driver.Text("origin"), "replaced");
  Back(A);
  EXPECT_EQ(driver.Text("origin"), "written");

  Pages().ReloadPage();
  WaitForPage(A);
  EXPECT_EQ(driver.Text("origin"), "");
  EXPECT_EQ(History(), "A <- HOME");
}

TEST_F(PageManagerTest, ARedirectNeverStartsAndStaysInTheHistoryInPlaceOfItsStage) {
  Open(A);
  TakeSteps();
  // B asks for C while it is being enabled. B therefore has an "enable" step but no "start", and
  // since C is requested without history, B's entry stands for it.
  Pages().ShowPage(B, PageOptions().Add("redirect", C));
  WaitForPage(C);
  EXPECT_THAT(TakeSteps(),
              ElementsAre("enable B", "enable C", "start C", "show slide 0", "show slide 1", "show slide 2"));
  EXPECT_EQ(History(), "B <- A <- HOME");

  GoTo(A);
  // The entry gone back to is B with its "redirect" option, so B is enabled again and passes on to
  // C.
  Back(C);
  EXPECT_EQ(History(), "B <- A <- HOME") << "back to a stage leads through its redirect";
  Back(A);
  EXPECT_EQ(History(), "A <- HOME");
}

TEST_F(PageManagerTest, TheNewestRequestWinsAndTakesTheOldersPlace) {
  // With 0 the second request comes before any frame has run, with 1 after the change to B has
  // begun. In both cases B must leave neither a page object nor a history entry.
  for (const int framesBetween : {0, 1}) {
    SCOPED_TRACE(framesBetween);
    Open(A);
    TakeSteps();
    Pages().ShowPage(B);
    driver.WaitFrames(framesBetween);
    Open(C);
    EXPECT_EQ(Pages().pageHolder->ChildCount(), 1);
    EXPECT_THAT(TakeSteps(), testing::Not(testing::Contains("enable B")));
    EXPECT_EQ(History(), "C <- A <- HOME");
    // Returns to A so that the next round starts from the same history; its Open(A) finds a way
    // back and stacks nothing.
    Back(A);
  }
}

TEST_F(PageManagerTest, AReloadBetweenTwoPagesLetsTheNextOneCome) {
  Pages().ShowPage(A);
  // After this frame the change to A is under way but not complete. A reload at that moment must
  // not cancel the request.
  driver.WaitFrames();
  Pages().ReloadPage();
  WaitForPage(A);
}

TEST_F(PageManagerTest, BackKeysBelongToTheFieldThatIsTypedIn) {
  Open(A);
  driver.Tap("field");
  driver.Type("ab");
  ExpectBackIsIgnored("backspace");
  EXPECT_EQ(driver.Text("field"), "a");
  ExpectBackIsIgnored("escape");

  driver.Tap("field");
  // The press is pushed as two events so that the focus can leave the field between them. The
  // release then happens outside the field, but must not count as a back key because the press
  // belonged to the field.
  Input::Push({.kind = InputEvent::Kind::KeyDown, .key = "backspace"});
  driver.Tap(Vec2(10, 10));
  Input::Push({.kind = InputEvent::Kind::KeyUp, .key = "backspace"});
  driver.Wait(1);
  EXPECT_EQ(CurrentPage(), A) << "the key went down in the field";
  Back(PageState::HOME, "backspace");
}

// Each obstacle is removed before the next is put up, so each has to block the key by itself. The
// last two lines show that back works again once all are gone.
TEST_F(PageManagerTest, BackWaitsForTheLoadScreenThePopupAndTheTutorial) {
  Open(A);
  PageManager::ShowLoadingOverlay();
  ExpectBackIsIgnored();
  LoadScreen().Hide(true);

  Popup().PopError("Broken");
  ExpectBackIsIgnored();
  Popup().CloseError();

  BeginTutorial();
  ExpectBackIsIgnored();
  TutorialManager::Instance()->EndForcedTutorial();
  GoTo(B);
  Back(A);
}

TEST_F(PageManagerTest, TheDevelopersBackspaceGoesBackOncePastDialogAndTutorial) {
  Open(A);
  GoTo(B);
  Pages().GetObject().Add<KeyBoardControlsSimulator>();
  // The page manager listens to the same key as the simulator. If both acted, B would go back past
  // A to HOME.
  Back(A, "backspace");
  EXPECT_EQ(History(), "A <- HOME") << "the key's release must not go back again";

  Modals().SetModalAndShow(kDialog);
  // With a dialog and a forced tutorial up, the simulator's key still changes the page, and the
  // dialog is left open instead of being closed by it.
  BeginTutorial();
  Back(PageState::HOME, "backspace");
  EXPECT_TRUE(Modals().CurrentModal());
}

TEST_F(PageManagerTest, AControlCanQuitTheApp) {
  Template::Parse(R"(<image name="quit" size="80"><MenuHandler/><Button onClick="MenuHandler.Quit"/></image>)")
      ->Instantiate(Pages().pageHolder);
  driver.Key("escape");
  EXPECT_FALSE(AppEvents::IsQuitting()) << "back on the first page doesn't";
  driver.Tap("quit");
  EXPECT_TRUE(AppEvents::IsQuitting());
}

TEST_F(PageManagerTest, EveryPageAndBackgroundHasItsAssets) {
  const PageConfig& config = Pages().GetPageConfig();
  // The comparison works both ways: a page without a definition fails, and so does a definition
  // for EMPTY.
  for (const PageState state : MembersOf<PageState>())
    EXPECT_EQ(config.GetPageDefinition(state) != nullptr, state != PageState::EMPTY) << NameOf(state);
  for (const BackgroundType type : MembersOf<BackgroundType>())
    EXPECT_TRUE(BackgroundConfig::GetBackgroundSprite(type)) << NameOf(type);
}

TEST_F(PageManagerTest, APageWithoutATemplateIsAPlaceholderUnderItsOwnName) {
  Open(PageState::TOURNAMENTS_CUP);
  EXPECT_EQ(driver.Text("pageNameTxt"), "Cup");
  EXPECT_EQ(driver.Text("notice/message"), "Coming soon");
  // Leaving opens HOME as a new entry instead of going back, which is why the back key can return
  // to the placeholder afterwards.
  driver.Tap("leaveButton");
  WaitForPage(PageState::HOME);
  Back(PageState::TOURNAMENTS_CUP);
}

TEST_F(PageManagerTest, ANumberThatNamesNoPageEndsInTheTimeOut) {
  Pages().ShowPage(PageState{3});
  // No page ever arrives to end the loading, so the error screen has to come up by itself and
  // offer the way home.
  driver.WaitFor("overallErrorHolder");
  EXPECT_THAT(TakeErrors(), ElementsAre("Page definition doesnt exist. Current State>>3"));
  driver.Tap("homeButton");
  WaitForPage(PageState::HOME);
}

TEST_F(PageManagerTest, TheActiveSlidesAreLaidOutAndOnlyTheLivingAreShown) {
  Open(A);
  const Ref<GamePage> page = Pages().CurrentPageInfo().page;
  // A copy of the list, so that the indices below keep their meaning after RemoveSlide.
  const std::vector<Ref<Slide>> slides = Pages().CurrentPageInfo().slideScripts;
  ASSERT_EQ(slides.size(), 3);
  const auto placeAndAlpha = [&](int index) {
    return std::pair(slides[index]->GetObject().Position().x - page->GetObject().Position().x,
                     slides[index]->Get<CanvasGroup>()->Alpha());
  };

  // An inactive slide takes no room: slide 1 moves to 0 and is visible, and slide 2 waits one
  // screen width, 1280, to the right with alpha 0.
  slides[0]->SetActive(false);
  page->RepositionSlides();
  driver.WaitFrames(2);
  EXPECT_EQ(placeAndAlpha(1), std::pair(0.f, 1.f));
  EXPECT_EQ(placeAndAlpha(2), std::pair(1280.f, 0.f));

  slides[0]->SetActive(true);
  TakeSteps();
  // Removal lays out the rest without a call to RepositionSlides. Slide 2 closes the gap, and the
  // removed slide must not be told that it is shown.
  page->RemoveSlide(slides[1]);
  driver.WaitFrames(2);
  EXPECT_THAT(TakeSteps(), testing::UnorderedElementsAre("show slide 0", "show slide 2"));
  EXPECT_EQ(placeAndAlpha(0), std::pair(0.f, 1.f));
  EXPECT_EQ(placeAndAlpha(2), std::pair(1280.f, 0.f));
}

TEST_F(PageManagerTest, TheBackgroundKeepsItsShapeAndCoversAnyScreen) {
  Open(A);
  // 900 to 1280 is the same ratio as 1125 to 1600, so there the width sets the size. 960 by 720 is
  // a 4:3 screen, which is 960 high when its width counts as 1280; the 900 that the width asks for
  // would leave a gap, so the height decides.
  for (const auto [width, height, expected] : {std::tuple(1280, 720, 900), {1600, 720, 1125}, {960, 720, 960}}) {
    driver.SetScreenSize(width, height);
    EXPECT_NEAR(Background().Height(), expected, 0.01) << width;
  }
}

TEST_F(PageManagerTest, TheBackgroundDriftsWithTheListAndGlidesWhenThatGrowsAgain) {
  Open(A);
  const Ref<ScrollView> list = driver.Get("list")->Get<ScrollView>();
  const auto driftAfter = [&](double seconds) {
    driver.Wait(seconds);
    return Background().AnchoredPosition().y;
  };
  // At the bottom the whole 2000 units of travel are scrolled and the drift is 180. It follows the
  // scrolled share: with a height of 4400 those are 2000 of 4000, giving 90, and with 8400 they
  // are 2000 of 8000, giving 45.
  list->SetVerticalPosition(0);
  EXPECT_NEAR(driftAfter(0.1), 180, 0.1);
  list->Content()->SetHeight(4400);
  EXPECT_NEAR(driftAfter(0.1), 90, 0.1) << "the first growth isn't smoothed";
  list->Content()->SetHeight(8400);
  // Partway through the glide the value lies near the middle of 90 and 45. Another 0.4 seconds
  // must bring it to rest at 45.
  EXPECT_NEAR(driftAfter(0.3), 67, 6);
  EXPECT_NEAR(driftAfter(0.4), 45, 0.1);

  // A new page starts with no drift, and nothing of the last page's list carries over.
  Open(PageState::NOTIMPLEMENTED);
  EXPECT_NEAR(driftAfter(0), 0, 0.1);
}

TEST_F(PageManagerTest, APagesListGlidesButNeverDrifts) {
  Open(A);
  const Ref<ScrollView> list = driver.Get("list")->Get<ScrollView>();
  // A slow movement is cut to a stop within three frames, while a fast one keeps gliding.
  for (const auto& [speed, glides] : {std::pair(60.f, false), {200.f, true}}) {
    list->SetVelocity({0, speed});
    driver.WaitFrames(3);
    EXPECT_EQ(list->Velocity().y > 0, glides) << speed;
  }

  // The list is turned sideways by hand; by the end of a sideways swipe it must be vertical again.
  list->SetVertical(false);
  list->SetHorizontal(true);
  driver.Swipe("list", {-100, 0});
  EXPECT_TRUE(list->IsVertical());
}

}  // namespace
}  // namespace vexa
