// The forced tutorial's machinery, with steps of the tests' own.

#include "engine/assets/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/steps/HighlightTextBoxSlim_TTD.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/TutorialSteps.h"

namespace vexa {
namespace {

using server::Fault;
using testing::ElementsAre;

/// Pages that will never have a template, and so do nothing by themselves.
constexpr PageState kPage = PageState::FEATUREDSKINS, kNextPage = PageState::FEATUREDPLAYERS;
constexpr const char* kFakeMatch = "tutorial/get-fake-match";

std::string Step(const char* kind, int index, std::string_view attributes = "", PageState page = kPage) {
  return Format("<use template='Tutorial/Steps/{0}' Index='{1}' pageState='{2}' {3}/>", kind, index, NameOf(page),
                attributes);
}

class TutorialTest : public GameTest {
 protected:
  TutorialTest() {
    LogIn();
    Open(kPage);
  }

  static TutorialManager& Tutorial() { return *TutorialManager::Instance(); }
  static int Position() { return Tutorial().CheckForForcedTutorial() ? Tutorial().CurrentStep->Index : -1; }
  static int Stored() { return PlayerPrefHelper::GetInt(PlayerPrefHelper::OwnTeamId(), "TutorialProgress"); }

  /// A button in the page's lower right corner that completes the step, beside one that only counts.
  void AddButtons() {
    const Ref<Object> buttons = Template::Parse(R"(<object fill="0">
      <image name="key" anchor="bottom-right" at="-32 32" size="200 64"><Button/></image>
      <image name="beside" anchor="bottom-right" at="-233 32" size="200 64"><Button/></image></object>)")
                                    ->Instantiate(PageManager::Instance()->pageHolder);
    buttons->Find("key")->Get<Button>()->onClick.Add([] { Tutorial().CompleteTutorialStep(); });
    buttons->Find("beside")->Get<Button>()->onClick.Add([this] { ++strayTaps; });
  }

  /// "step/substep" of each analytics event.
  std::vector<std::string> Events() {
    driver.WaitFrames(2);
    std::vector<std::string> events;
    for (const server::Request& request : server.Requests("public/send-delta-event")) {
      const SharedJson parameters = ParseJson(request.Field("params"));
      events.push_back(TextOf(Member(*parameters, "tutorialStep")) + "/" +
                       TextOf(Member(*parameters, "tutorialSubstep")));
    }
    return events;
  }

  int strayTaps = 0;
};

TEST_F(TutorialTest, ALoginGoesOnAtAStepThatFitsTheServersStatus) {
  UseTutorialSteps(
      "<repeat count='27'><use template='Tutorial/Steps/None' Index='{i}' pageState='FEATUREDSKINS'/></repeat>");
  for (const auto& [stored, status, expected] : {std::tuple(12, "ladder", 12),
                                                 {3, "ladder", 16},
                                                 {20, "ladder", 16},
                                                 {0, "create", 5},
                                                 {19, "ladder_reward", 19},
                                                 {19, "ladder_mission", 20},
                                                 {0, "ladder_mission", 21},
                                                 {25, "youth_respin", 25},
                                                 {25, "youth_accept_spin", 26},
                                                 {7, "unheard of", 7},
                                                 {7, "finished", -1}}) {
    PlayerPrefHelper::SetInt(PlayerPrefHelper::OwnTeamId(), "TutorialProgress", stored);
    Tutorial().Init(status);
    Tutorial().NextForcedTutorial(true);
    EXPECT_EQ(Position(), expected) << stored << " " << status;
    EXPECT_EQ(Stored(), expected < 0 ? 27 : expected);
  }
  EXPECT_EQ(server.Requests("aux/create-entrance").size(), 1) << "the first login's";
}

TEST_F(TutorialTest, StepsFollowEachOtherAndOnlyCheckpointsAreStored) {
  UseTutorialSteps(Step("PopUp", 5, "Name='LADDER_PAGE' ProgressCheckPoint='true'", kNextPage) +
                   Step("Box", 0, "SkipOnStartup='true'") + Step("Auto", 2, "Name='CREATE_CLUB'") + Step("None", 7) +
                   Step("None", 9, "LogOnComplete='false'"));
  Tutorial().Init();
  Tutorial().NextForcedTutorial(true);
  WaitForPage(kNextPage);
  int resumed = 0;
  Tutorial().CurrentStep->OnCompleteCallback = [&] { ++resumed; };
  driver.Tap("text:Awesome");
  WaitForPage(kPage);
  EXPECT_TRUE(Position() == 7 && Stored() == 7 && resumed == 1 && !driver.Sees("StaffModal"));

  Tutorial().CompleteTutorialStep();
  EXPECT_TRUE(Position() == 9 && Stored() == 7);
  Tutorial().CompleteTutorialStep();
  WaitForPage(PageState::HOME);
  EXPECT_EQ(Position(), -1);
  EXPECT_THAT(Events(), ElementsAre("4/0", "8/0", "0/0"));
}

TEST_F(TutorialTest, TheMaskFreesOneButtonAndTheBoxKeepsBesideItInAnyWindow) {
  AddButtons();
  BeginTutorial(Step("Box", 0, "ScreenMask='key' ArrowDirection='Down'") + Step("None", 1));
  for (const auto& [width, height] : {std::pair(1280, 720), {1600, 720}, {960, 720}}) {
    driver.SetScreenSize(width, height);
    driver.Wait(0.5);
    EXPECT_THROW(driver.Tap("beside"), DriverError);
    driver.Tap(driver.PointOf("beside"));
    const Vec2 arrow = driver.PointOf("TextBox/bottomArrow"), key = driver.PointOf("key");
    EXPECT_TRUE(std::abs(arrow.x - key.x) < 20 && arrow.y > key.y) << width;
    EXPECT_LT(driver.PointOf("TextBox/body").x + 280 * std::min(1.f, width / 1280.f), width);
  }
  EXPECT_EQ(strayTaps, 0);

  driver.Tap("key");
  EXPECT_THROW(driver.Tap("key"), DriverError) << "the opening closes at the first tap";
  EXPECT_EQ(Position(), 0) << "until the box has gone";
  driver.WaitUntilGone("TextBox", 1);
  EXPECT_EQ(Position(), 1);
  driver.Tap("beside");
}

TEST_F(TutorialTest, AButtonIsFreeBeforeItsLateBoxWhichThenNeverComes) {
  AddButtons();
  BeginTutorial(Step("Box", 0, "ScreenMask='key' ShowDelay='2'") + Step("None", 1));
  driver.Wait(1.5);
  EXPECT_EQ(driver.Text("tutorial"), "");
  EXPECT_THROW(driver.Tap("beside"), DriverError);
  driver.Tap("key");
  EXPECT_EQ(Position(), 1);
  driver.Wait(1);
  EXPECT_EQ(driver.Text("tutorial"), "");
}

TEST_F(TutorialTest, ClosingABoxTellsOnceWhetherOrNotItHadCome) {
  for (const double seconds : {0.0, 1.0}) {
    BeginTutorial(Step("Box", 0));
    driver.Wait(seconds);
    int told = 0;
    Tutorial().CloseTutorialStep([&] { ++told; });
    EXPECT_EQ(told, seconds == 0);
    driver.Wait(1);
    EXPECT_TRUE(told == 1 && Position() == 0);
    EXPECT_EQ(driver.Text("tutorial"), "") << "it doesn't come back, or at all";
  }
}

TEST_F(TutorialTest, ASecondLoginLeavesNothingOfTheFirstsMask) {
  AddButtons();
  BeginTutorial(Step("Box", 0, "ScreenMask='key'"));
  driver.Wait(0.5);
  Tutorial().Init("finished");
  EXPECT_FALSE(driver.Sees("TextBox"));
  driver.Tap("beside");
}

TEST_F(TutorialTest, TheFirstMatchIsHandedOnOrFetchedAndAskedForAgainWithALimit) {
  const auto hasMatch = [] { return PageManager::Instance()->GetPageOptions().Has("TutorialResult"); };
  server.Answer(kFakeMatch, Fault::Reply(200, R"({"error": "busy"})"), 4);
  BeginTutorial(Step("None", 0, "OnTutorialComplete='GET_FAKE_MATCH'") +
                Step("None", 1, "DataBackup='GET_FAKE_MATCH'", kNextPage) +
                Step("None", 2, "DataBackup='GET_FAKE_MATCH'"));
  const Ref<GamePage> page = PageManager::Instance()->CurrentPageInfo().page;
  for (int tap = 0; tap < 2; ++tap) Tutorial().CompleteTutorialStep();
  driver.Wait(2.5);
  EXPECT_EQ(server.Requests(kFakeMatch).size(), 3);
  driver.Wait(5);
  EXPECT_EQ(server.Requests(kFakeMatch).size(), 4);
  driver.Tap("text:Reload");
  EXPECT_TRUE(page) << "it isn't opened anew";
  WaitForPage(kNextPage);
  EXPECT_TRUE(Position() == 1 && hasMatch() && server.Requests(kFakeMatch).size() == 5);

  Tutorial().CompleteTutorialStep();
  WaitForPage(kPage);
  EXPECT_TRUE(hasMatch() && server.Requests(kFakeMatch).size() == 6);
}

TEST_F(TutorialTest, APageThatListensGetsTheReplyAndHoldsTheStep) {
  server.Answer("tutorial/spin-youth", Fault::Status(500), 1);
  AnswerOnce("tutorial/spin-youth", R"({"data": null})");
  BeginTutorial(Step("Box", 0, "OnTutorialComplete='SPIN_YOUTH' ScreenMask='topBar/homeBtn'") + Step("None", 1));
  int columns = 0;
  Tutorial().GetCurrentTutorialTypeData()->OnCompleteCallFinished.Add(
      [&](const Json& reply) { columns = Read<int>(Member(reply, "data"), "spinner_columns"); });
  driver.Wait(1);
  driver.Tap("topBar/homeBtn");
  driver.Wait(1);
  driver.Tap("text:Reload");
  driver.Wait(2);
  EXPECT_GE(columns, 3) << "of the academy as it stands";
  EXPECT_EQ(Position(), 0);
  EXPECT_THROW(driver.Tap("topBar/homeBtn"), DriverError) << "the load screen's end didn't open the mask again";
  Tutorial().CompleteTutorialStep();
  EXPECT_EQ(Position(), 1);
  TakeErrors();
}

TEST_F(TutorialTest, AListStandsStillInTheStepsThatAskForItAndAfterwardsIsAsItWas) {
  const Ref<ScrollView> list = Template::Parse(R"(<use template="Controls/Basic/ScrollView">
      <TutorialContentScrollBlocker/></use>)")
                                   ->Instantiate<ScrollView>(PageManager::Instance()->pageHolder);
  BeginTutorial(Step("None", 1, "BlockScrolling='true'") + Step("None", 2) + Step("None", 3, "BlockScrolling='true'"));
  std::vector<bool> scrolls;
  for (int step = 0; step < 4; ++step) {
    driver.WaitFrames();
    scrolls.push_back(list->IsVertical());
    step < 2 ? Tutorial().CompleteTutorialStep() : Tutorial().EndForcedTutorial();
  }
  EXPECT_THAT(scrolls, ElementsAre(false, true, false, true));
}

TEST_F(TutorialTest, TheTimeOutOffersNoWayHome) {
  BeginTutorial();
  PageManager::Instance()->errorMessageManager->PopTimeout();
  EXPECT_TRUE(driver.Sees("generalButton") && !driver.Sees("errorMessageManager/homeButton"));
}

TEST_F(TutorialTest, SlimBoxesAtOneIndexEndTogether) {
  BeginTutorial(Step("Slim", 15, "Name='FIRST_MATCH_WATCHED' LinkedTextBoxSlimTutorialSteps='../forward, ../skip'") +
                Step("Slim", 15, "name='forward' Name='FIRST_MATCH_FFW' TextTranslationPath='Speaker/Coach'") +
                Step("Slim", 15, "name='skip' Name='FIRST_MATCH_SKIP' TextTranslationPath='Speaker/Finance'") +
                Step("None", 16, "", kNextPage));
  const auto group = Tutorial().GetCurrentTutorialTypeData().As<HighlightTextBoxSlim_TTD>();
  group->SetVisibility(false);
  driver.Wait(2);
  EXPECT_EQ(driver.Text("tutorial"), "");
  group->SetVisibility(true);
  driver.Wait(2);
  group->SetTriggers(2, 7);
  Tutorial().CompleteTutorialStep(false);
  driver.Wait(2);
  EXPECT_THAT(driver.Texts("tutorial"), ElementsAre("Coach", "Financial director"));

  group->SetTriggers(0, 20);
  Tutorial().CompleteTutorialStep(PageOptions().Add("from", "viewer"));
  group->SetVisibility(true);
  driver.Wait(0.9);
  EXPECT_EQ(Position(), 15);
  WaitForPage(kNextPage);
  EXPECT_EQ(PageManager::Instance()->GetPageOptions().GetString("from"), "viewer");
  EXPECT_THAT(Events(), ElementsAre("15/7", "13/0"));
}

}  // namespace
}  // namespace vexa
