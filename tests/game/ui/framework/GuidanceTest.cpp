// Help, hints and the forced tutorial, where navigation meets them.

#include "engine/platform/Preferences.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/help/OnPageHelp_Modal.h"
#include "game/ui/framework/menu/Alerts.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "tests/game/support/TutorialSteps.h"
#include "tests/game/ui/framework/ProbeTest.h"

namespace vexa {
namespace {

using enum PageState;
using testing::ElementsAre;

class HelpTest : public ProbeTest {
 protected:
  HelpTest() {
    Preferences::Delete(PlayerPrefHelper::GetKey(PlayerPrefHelper::OwnTeamId(), "HelpSeen_HOME"));
    Open(HOME);
  }

  static Ref<OnPageHelp_Modal> Help() { return Modals().CurrentModal().As<OnPageHelp_Modal>(); }
  void CloseHelp() {
    driver.Wait(0.3);
    driver.Tap("UIHolder/closeBtn");
    driver.WaitUntilGone("OnPageHelp_Modal");
  }
};

TEST_F(HelpTest, HomeOpensItWithConfettiUntilItWasSeenOrWhenTheTutorialAsks) {
  ASSERT_TRUE(Help());
  EXPECT_FALSE(Help()->PoppedOnButtonClick());
  EXPECT_TRUE(driver.Sees("Confetti"));
  EXPECT_FALSE(driver.Sees("helpBtn/mark"));
  CloseHelp();
  driver.WaitUntilGone("Confetti");

  Open(HOME);
  EXPECT_FALSE(Help() || driver.Sees("Confetti"));
  EXPECT_TRUE(driver.Sees("helpBtn"));

  BeginTutorial("<use template='Tutorial/Steps/None' pageState='HOME' ShowHelpOnPage='true'/>");
  Open(HOME);
  EXPECT_TRUE(Help() && driver.Sees("Confetti"));
  Modals().HideInstantly();
  driver.WaitFrames();
  ASSERT_TRUE(Help()) << "it is this step's only way on";
  CloseHelp();
  EXPECT_FALSE(TutorialManager::IsRunning());
}

TEST_F(HelpTest, OtherPagesMarkTheButtonUntilItWasSeen) {
  CloseHelp();
  Open(GAMEROOM);
  EXPECT_FALSE(Help());
  EXPECT_TRUE(driver.Sees("helpBtn/mark"));
  driver.Tap("helpBtn");
  ASSERT_TRUE(Help());
  EXPECT_TRUE(Help()->PoppedOnButtonClick());
  EXPECT_FALSE(driver.Sees("helpBtn/mark"));
  CloseHelp();

  Open(YOUTH);
  EXPECT_FALSE(driver.Sees("helpBtn"));
  Pages().topBar->ShowHelp(true);
  EXPECT_FALSE(Modals().CurrentModal());
  Open(GAMEROOM);
  EXPECT_TRUE(driver.Sees("helpBtn") && !driver.Sees("helpBtn/mark"));

  BeginTutorial();
  Open(PLAYER);
  EXPECT_TRUE(driver.Sees("helpBtn") && !driver.Sees("helpBtn/mark")) << "this step allows no marks";
}

TEST_F(HelpTest, ItTakesThePlaceOfTheMenuButOfNoOtherDialog) {
  CloseHelp();
  driver.Tap("buttonMainMenu");
  driver.Wait(0.7);
  driver.Tap("storeBtn");
  driver.Wait(0.7);
  EXPECT_TRUE(CurrentPage() == PageState::HOME && driver.Sees("mainMenuHolder"));
  driver.Tap("helpBtn");
  EXPECT_TRUE(Help() && !driver.Sees("mainMenuHolder"));

  Modals().SetModalAndShow(kDialog);
  Pages().topBar->ShowHelp(true);
  EXPECT_FALSE(Help());
}

class HintsTest : public ProbeTest {
 protected:
  static FreeTutorialManager& Hints() { return *FreeTutorialManager::Instance(); }
};

TEST_F(HintsTest, EachVisitBringsThePagesNextHintOnceThePageHasStarted) {
  Hints().FreeFlowTutorials = {{.FlowIndex = 3, .Page = A},
                               {.FlowIndex = 2, .Page = A},
                               {.FlowIndex = 1, .Show = FreeFlowTriggers::OnPageTrigger, .Page = A},
                               {.FlowIndex = 0, .Page = B}};
  const auto shown = [] {
    std::vector<int> indexes;
    for (const FreeFlowEntry& entry : Hints().FreeFlowTutorials)
      if (entry.Status == FreeFlowEntryStatus::Shown) indexes.push_back(entry.FlowIndex);
    return indexes;
  };

  Pages().ShowPage(B, PageOptions().Add("redirect", A));
  WaitForPage(A);
  EXPECT_THAT(shown(), ElementsAre(2)) << "none for a page that only redirects";
  for (int visit = 0; visit < 2; ++visit) Open(A);
  EXPECT_THAT(shown(), ElementsAre(3, 2));
}

TEST_F(HintsTest, ADueAlertMarksTheWayToItsPage) {
  const FreeFlowAlert inAMinute{.IsActive = true, .Delay = 60, .TriggerTime = Clock::UnixSeconds()};
  Hints().FreeFlowTutorials = {{.Page = HOME, .Alert = inAMinute},
                               {.Page = HOME, .Alert = inAMinute},
                               {.Page = GAMEROOM, .Alert = inAMinute},
                               {.Page = BANMAPS, .Alert = {.IsActive = true, .IsCompleted = true}},
                               {.Page = TRADEOFFERS}};
  EXPECT_THAT(Hints().GetFreeFlowAlerts(), ElementsAre());
  driver.PauseFor(62);
  EXPECT_THAT(Hints().GetFreeFlowAlerts(), ElementsAre(HOME, GAMEROOM));

  Open(HOME);
  EXPECT_TRUE(driver.Sees("topBar/homeBtn/mark"));
  EXPECT_TRUE(Alerts::MenuItemHasAlert(GAMEROOM));
}

}  // namespace
}  // namespace vexa
