/*
 * Drives a developer page with simulated taps, keys and time, and checks what its controls lead
 * to: another page, a dialog, flying tokens, a server request, a tutorial step, a scheduled
 * notification or erased preferences. The fixture logs in and opens the page before each test
 * body. A test then acts through the driver and reads the outcome from shared managers such as
 * PageManager and ModalManager, or from the requests that the test server recorded. Since replies
 * and animations take time, the tests wait between an action and its check.
 */
#include "game/ui/developer/Test_Page.h"

#include "engine/core/Clock.h"
#include "engine/platform/LocalNotifications.h"
#include "engine/platform/Preferences.h"
#include "game/app/Config.h"
#include "game/economy/RewardModalData.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/developer/DemoRewards.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/TutorialSteps.h"

namespace vexa {
namespace {

using testing::ElementsAre;

class Test_PageTest : public GameTest {
 protected:
  Test_PageTest() {
    LogIn();
    Open(PageState::Test);
  }

  static PageManager& Pages() { return *PageManager::Instance(); }
  static Test_Page& Page() { return *Pages().pageHolder->GetBelow<Test_Page>(); }
  // Turns "no current dialog" into EMPTY, so a test can compare the absence of a dialog like any
  // other type.
  static ModalType Dialog() {
    const Ref<Modal> dialog = ModalManager::Instance()->CurrentModal();
    return dialog ? dialog->modalType : ModalType::EMPTY;
  }

  // Ctrl+A selects the old content, so the typed text replaces it instead of being added. The
  // field keeps the focus afterwards, and a later plain Type goes on at the end of the text.
  void TypeInto(const char* field, const std::string& text) {
    driver.Tap(field);
    driver.Key("ctrl+a");
    driver.Type(text);
  }
  /// Waits until the button would take another tap.
  void Use(const char* button) {
    driver.Tap(button);
    driver.Wait(0.6);
  }
};

TEST_F(Test_PageTest, APageButtonOpensThePageOfItsNameInAnyCaseAndBackReturns) {
  for (const Ref<MainButton>& button : driver.Get("pageList")->GetAllBelow<MainButton>()) {
    SCOPED_TRACE(button->GetObject().Name());
    const std::optional<PageState> state = ParseEnum<PageState>(button->GetObject().Name(), Case::Ignored);
    ASSERT_TRUE(state);
    // A name can be a valid page state and still have no page of its own, so the load path is
    // compared with that of the placeholder page.
    EXPECT_NE(Pages().GetPageConfig().GetPageDefinition(*state)->loadPath, "Pages/PageNotImplemented_Page");
  }
  driver.Tap("pageList/Inbox");
  WaitForPage(PageState::INBOX);
  driver.Key("escape");
  WaitForPage(PageState::Test);
}

TEST_F(Test_PageTest, TypedIdsRelabelTheirButtonsAndTravelWithThePage) {
  TypeInto("InputTeamIdField", "10000");
  EXPECT_EQ(driver.Text("GoToTeamBtn"), "Go To 10000");
  // Typed without selecting first, so the digit is appended: 10000 becomes 100001. The page option
  // below must hold this last value, not the one the label was first checked with.
  driver.Type("1");
  driver.Tap("GoToTeamBtn");
  WaitForPage(PageState::GAMEROOM);
  EXPECT_EQ(Pages().GetPageOptions().GetString("teamID"), "100001");

  Open(PageState::Test);
  // The text looks like markup on purpose: it must reach both the button label and the page option
  // unchanged.
  TypeInto("InputPlayerIdField", "<b>4");
  EXPECT_EQ(driver.Text("FindPlayerBtn"), "Find Player: <b>4");
  driver.Tap("FindPlayerBtn");
  WaitForPage(PageState::PLAYER);
  EXPECT_EQ(Pages().GetPageOptions().GetString("player_id"), "<b>4");
}

TEST_F(Test_PageTest, EachButtonOpensItsDialog) {
  using enum ModalType;
  const std::pair<const char*, ModalType> buttons[] = {
      {"apiCallStatsTestBtn", APICALLSTATSTEST}, {"popErrorLogTestBtn", ERRORLOGGINGTEST},
      {"popRateUsModalTestBtn", RATEUS},         {"demoChestBtn", REWARDCHEST_MODAL},
      {"demoArrayChestBtn", REWARDCHEST_MODAL},  {"skinRarityChestBtn", REWARDCHEST_MODAL},
      {"cardRarityChestBtn", REWARDCHEST_MODAL}};
  for (const auto& [button, dialog] : buttons) {
    Use(button);
    EXPECT_EQ(Dialog(), dialog) << button;
    // Four neighbouring buttons expect the same REWARDCHEST_MODAL. A dialog left open from one
    // round would satisfy the check of the next even if that button did nothing.
    ModalManager::Instance()->HideInstantly();
  }
}

TEST_F(Test_PageTest, ItsTokensFlyWithoutADialog) {
  for (const auto& [button, firstIcon] : {std::pair("demoTokenBtn", "64x"), {"demoArrayTokenBtn", "39x"}}) {
    Use(button);
    EXPECT_EQ(driver.Text("tokenParent"), firstIcon);
    EXPECT_EQ(Dialog(), ModalType::EMPTY);
    // Gives the first batch of tokens time to finish, so that the second round reads the text of
    // its own button's tokens.
    driver.Wait(7);
  }
}

// Feeds the page's sample texts to the reward parser and checks the fields that come out. The size
// is asserted before the elements are indexed, and the rewards are read with at(), which throws on
// a list that is too short.
TEST_F(Test_PageTest, ItsRewardsReadAsRealOnes) {
  const auto group = [](const Json& json) { return RewardModalSubData::RewardModalSubDataFromToken(json); };
  const SharedJson crates = ParseJson(DemoRewards::Crates());
  ASSERT_EQ(Elements(*crates).size(), 3);
  const RewardModalSubData crate = group(Elements(*crates)[1]);
  EXPECT_EQ(crate.rarity, 2);
  EXPECT_EQ(crate.rewards.at(2).rarity(), 2);
  EXPECT_FALSE(group(Elements(*crates)[2]).isCrate);
  EXPECT_EQ(group(*ParseJson(DemoRewards::Tokens())).rewards.size(), 4);
  EXPECT_TRUE(group(*ParseJson(Page().singleChestTestJSON)).isCrate);
  EXPECT_TRUE(group(*ParseJson(Page().skinRarityChestJSON)).rewards.at(0).skin);
  EXPECT_TRUE(group(*ParseJson(Page().cardRarityChestJSON)).rewards.at(0).tacticCard);
}

TEST_F(Test_PageTest, AnEmptyOrBrokenRewardTextShowsNothing) {
  for (const char* text : {"", "{\"rewards\": ["}) {
    // Overwrites the text on the open page, so the tap that follows reads this value. One text is
    // empty and the other breaks off inside an array; neither may open a dialog.
    Page().singleChestTestJSON = text;
    Use("demoChestBtn");
    EXPECT_EQ(Dialog(), ModalType::EMPTY) << text;
  }
}

TEST_F(Test_PageTest, TheErrorTestSendsItsCodeAndEndsInThePopUp) {
  TypeInto("errorCodeField", "500");
  driver.Tap("errorTestBtn");
  // The pop-up depends on the server's reply, so the test waits for it before it looks at the
  // recorded request.
  driver.WaitUntil([] { return Pages().errorMessageManager->IsVisible(); });
  EXPECT_EQ(server.Requests("test/error").at(0).Field("code"), "500");
  TakeErrors();
}

TEST_F(Test_PageTest, TheEndlessLoadOutlastsItsChestAndTimesOut) {
  Use("infiniteLoadErrorTestBtn");
  EXPECT_EQ(server.Requests("test/give-chest").at(0).Field("rarity"), "5");
  EXPECT_EQ(Dialog(), ModalType::REWARDCHEST_MODAL);
  // Together with the 0.6 seconds in Use, more than ten seconds have passed since the tap. By then
  // the error message is up while the load screen still shows, although the chest has long
  // arrived.
  driver.Wait(10);
  EXPECT_TRUE(Pages().loadingSpinner->IsLoadScreenShown());
  EXPECT_TRUE(Pages().errorMessageManager->IsVisible());
}

TEST_F(Test_PageTest, AChestReplyWithoutARewardShowsNothing) {
  server.Answer("test/give-chest", server::Fault::Reply(200, R"({"data": {}})"));
  Use("infiniteLoadErrorTestBtn");
  // Shows that the tap did send its request. Otherwise the missing dialog could simply mean that
  // nothing had happened. The reply has status 200, so it is the absent reward that is tested and
  // not a failed call.
  EXPECT_EQ(server.Requests("test/give-chest").size(), 1);
  EXPECT_EQ(Dialog(), ModalType::EMPTY);
}

TEST_F(Test_PageTest, OnlyAWholeNumberStartsTheTutorial) {
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  Config::Testing().ENABLE_ADMIN_SIMULATION = true;
  UseTutorialSteps("<repeat count='3'><use template='Tutorial/Steps/None' Index='{i}' pageState='Test'/></repeat>");
  std::vector<int> started;
  // The valid text must come last, because a started step stays current and would be recorded
  // again in later rounds. The others are a word, a fraction and 2 to the power of 32, which would
  // become 0 if it were cut to 32 bits. A step started by one of them would add an entry and break
  // the comparison with a single 1.
  for (const char* text : {"two", "1.5", "4294967296", "1"}) {
    TypeInto("tutorialStepNumberField", text);
    Use("tutorialTestBtn");
    if (tutorial->CurrentStep) started.push_back(tutorial->CurrentStep->Index);
  }
  EXPECT_THAT(started, ElementsAre(1));
  driver.Tap("endSimulationBtn");
  WaitForPage(PageState::HOME);
  EXPECT_FALSE(TutorialManager::IsRunning() || driver.Sees("SimulationOverlay"));
}

TEST_F(Test_PageTest, TheStaffMessageCoversThePageUntilItIsAnswered) {
  Use("popStaffModalTestBtn");
  EXPECT_TRUE(driver.Sees("StaffModal/sportsImage") && !driver.Sees("StaffModal/coachImage"));
  // The dialog lies over the page, so the driver cannot reach the button and throws. The exception
  // is the proof that the page is covered.
  EXPECT_THROW(driver.Tap("confettiTestBtn"), DriverError);
  driver.Tap("text:Hell Yeah!");
  EXPECT_TRUE(driver.Sees("closeEffectAnimObject"));
  driver.WaitUntilGone("StaffModal", 0.3);
}

TEST_F(Test_PageTest, ConfettiFallsForSevenSeconds) {
  driver.Tap("confettiTestBtn");
  // Sets the lower bound: the confetti is still there at 6.8 seconds and has to be gone within
  // another 0.4, so its end lies between 6.8 and about 7.2 seconds.
  driver.Wait(6.8);
  EXPECT_TRUE(driver.Sees("Confetti"));
  driver.WaitUntilGone("Confetti", 0.4);
}

TEST_F(Test_PageTest, SchedulesAReminderAndForgetsTheRating) {
  driver.Tap("pushNotificationTestBtn");
  // ElementsAre with one matcher also requires that exactly one notification is scheduled. Its
  // time may differ by a second from ten seconds after now.
  EXPECT_THAT(LocalNotifications::Scheduled(),
              ElementsAre(testing::Field(&LocalNotification::deliveryTime, testing::DoubleNear(Clock::Utc() + 10, 1))));

  const char* keys[] = {"VEXA_Rate_App_TimeStamp", "VEXA_Rate_App_Last_Value"};
  // Both keys are written first, so that their absence after the tap shows a removal and not that
  // they never existed.
  for (const char* key : keys) Preferences::SetInt(key, 4);
  driver.Tap("resetRateUsDelayBtn");
  for (const char* key : keys) EXPECT_FALSE(Preferences::Has(key)) << key;
}

}  // namespace

}  // namespace vexa
