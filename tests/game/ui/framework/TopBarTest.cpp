#include "game/ui/framework/menu/TopBarV3.h"

#include <algorithm>

#include "engine/core/Json.h"
#include "engine/core/Scene.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "game/app/DataManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/menu/Alerts.h"
#include "game/ui/toolkit/buttons/ButtonClickBehaviour.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/TutorialSteps.h"

namespace vexa {
namespace {

using enum TopBarV3::Currency;
using testing::ElementsAre;
using testing::IsEmpty;

class TopBarTest : public GameTest {
 protected:
  TopBarTest() {
    LogIn();
    driver.Wait(0.5);
    bar = PageManager::Instance()->topBar;
    Session().SetCash(100);
  }

  static DataManager& Session() { return DataManager::Instance(); }
  std::string ShownCash() const { return driver.Text("topBar/cash"); }
  float Y() const { return bar->canvas->GetObject().AnchoredPosition().y; }

  /// The buttons that carry a mark after these alerts.
  std::vector<std::string> MarksAfter(std::string_view alerts) {
    Alerts::UpdateAlerts(*ParseJson(alerts));
    std::vector<std::string> buttons;
    for (const Ref<Object>& mark : driver.FindAll("topBar/mark")) buttons.push_back(mark->Parent()->Name());
    return buttons;
  }

  Ref<TopBarV3> bar;
};

TEST_F(TopBarTest, EachCounterFollowsItsBalanceAndStaysInPlace) {
  const Vec2 place = driver.PointOf(bar->cashAmountTxt);
  Session().SetYouthTokens(1);
  Session().SetTrainingTokens(2);
  Session().SetLadderTokens(3);
  Session().SetCash(2'399'999);
  EXPECT_THAT(driver.Texts("topBar"), ElementsAre("Home", "2.3M", "1", "2", "3"));

  bar->GotCurrencyReward(Cash, 5000);
  driver.Wait(1);
  EXPECT_EQ(driver.PointOf(bar->cashAmountTxt), place);
}

TEST_F(TopBarTest, ARewardCountsUpAlikeAtAnyFrameRate) {
  for (const int framesPerSecond : {5, 60}) {
    SCOPED_TRACE(framesPerSecond);
    driver.SetFrameRate(framesPerSecond);
    Session().SetCash(100);
    bar->SetPendingCurrencyReward(true);
    Session().SetCash(900);
    driver.Wait(1);

    bar->CreditsUpdatingInProgress = true;
    bar->GotCurrencyReward(Cash, 800);
    EXPECT_FALSE(bar->PendingCurrencyReward());
    // It waits a quarter of a second, and then takes half of one, slowing down.
    for (const int expected : {100, 508, 828, 900}) {
      driver.WaitFrames(framesPerSecond / 5);
      EXPECT_NEAR(std::stoi(ShownCash()), expected, expected % 100 ? 1 : 0);
      EXPECT_EQ(bar->CreditsUpdatingInProgress, expected != 900);
    }
  }
}

TEST_F(TopBarTest, ACountUpEndsOnTheNewestAmount) {
  bar->CountUpCredits(100, 900, Cash);
  driver.Wait(0.4);
  bar->CountUpCredits(200, 300, Cash);
  driver.Wait(1);
  EXPECT_EQ(ShownCash(), "300");

  bar->CountUpCredits(300, 900, Cash);
  driver.Wait(0.4);
  Session().SetCash(50);
  driver.Wait(1);
  EXPECT_EQ(ShownCash(), "50");
}

TEST_F(TopBarTest, APendingRewardFreezesTheCountersUntilItComesFailsOrLosesItsClaimer) {
  const Ref<Object> claimer = Object::Create("claimer");
  bar->SetPendingCurrencyReward(true, claimer.Get());
  Session().SetCash(200);
  bar->GotCurrencyReward(Credits, 5);
  bar->GotCurrencyReward(All, 5);
  driver.Wait(1);
  EXPECT_TRUE(bar->PendingCurrencyReward());
  EXPECT_EQ(ShownCash(), "100");

  claimer->Destroy();
  driver.WaitFrames();
  EXPECT_EQ(ShownCash(), "200");

  bar->SetPendingCurrencyReward(true);
  Session().SetCash(300);
  bar->SetPendingCurrencyReward(false);
  EXPECT_EQ(ShownCash(), "300");

  bar->SetPendingCurrencyReward(true);
  Session().SetYouthTokens(7);
  bar->GotCurrencyReward(Cash, 0);
  EXPECT_FALSE(bar->PendingCurrencyReward());
  bar->SetPendingCurrencyReward(false);
  EXPECT_EQ(driver.Text("youthTokens/amount"), "7") << "no reward came for it, but time has passed";
}

TEST_F(TopBarTest, RedirectPagesHoldTheCountersUntilTheNextPage) {
  for (const char* path : {"major/get-stage", "aux/get-status"}) server.Answer(path, server::Fault::Never());
  for (const PageState redirect : {PageState::TOURNAMENTS_REDIRECT, PageState::SECONDARYTOURNAMENTS_REDIRECT}) {
    Session().SetCash(100);
    PageManager::Instance()->ShowPage(redirect);
    driver.Wait(1);
    Session().SetCash(200);
    EXPECT_EQ(ShownCash(), "100");
    Open(PageState::HELP_CENTER);
    EXPECT_EQ(ShownCash(), "200");
  }
}

TEST_F(TopBarTest, SlidesAndTheNewestWishHolds) {
  bar->ToggleVisibility(false, true);
  driver.Wait(0.2);
  EXPECT_NEAR(Y(), 26.5f, 0.1f);
  EXPECT_TRUE(bar->IsVisible() && bar->canvas->IsEnabled());

  for (const bool show : {false, true})
    for (const bool animate : {false, true}) {
      SCOPED_TRACE(testing::Message() << "show " << show << ", animate " << animate);
      bar->ToggleVisibility(show, false);
      bar->ToggleVisibility(!show, true);
      driver.Wait(0.2);
      bar->ToggleVisibility(show, animate);
      driver.Wait(1);
      EXPECT_EQ(bar->IsVisible(), show);
      EXPECT_EQ(bar->canvas->IsEnabled(), show);
      EXPECT_EQ(Y(), show ? -64 : 64);
    }
}

TEST_F(TopBarTest, SlidesInAnewWhenItsMiddleComesBack) {
  bar->ToggleMiddle(true);
  EXPECT_EQ(Y(), -64);
  bar->ToggleMiddle(false);
  bar->ToggleMiddle(true);
  EXPECT_EQ(Y(), 64);
  driver.Wait(0.5);
  EXPECT_EQ(Y(), -64);
}

TEST_F(TopBarTest, ButtonsNavigateButNotUnderADialog) {
  driver.Tap("storeBtn");
  WaitForPage(PageState::SHOP);
  EXPECT_EQ(driver.Text("pageNameTxt"), "Shop");

  // Not shown yet, so that nothing covers the bar.
  const Ref<Modal> dialog = ModalManager::Instance()->SetModal(ModalType::CONFIRM);
  for (const char* button : {"buttonBack", "topBar/homeBtn", "buttonMainMenu"}) driver.Tap(button);
  driver.Wait(1);
  EXPECT_EQ(CurrentPage(), PageState::SHOP);
  ASSERT_TRUE(dialog);

  dialog->GetObject().Destroy();
  driver.Tap("topBar/homeBtn");
  WaitForPage(PageState::HOME);
  EXPECT_EQ(PageManager::Instance()->GetHistoryString(5), "HOME <- SHOP <- HOME");
}

TEST_F(TopBarTest, BackClosesTheMenuAndWhatWouldDoNothingIsDimmed) {
  const auto lit = [&] {
    std::string names;
    for (const auto& button : {bar->buttonBack, bar->homeBtn, bar->storeBtn, bar->buttonMainMenu, bar->helpBtn})
      if (button->buttonComponent->IsUsable()) names += button->GetObject().Name() + " ";
    return names;
  };
  const std::string others = "homeBtn storeBtn buttonMainMenu helpBtn ";
  EXPECT_EQ(lit(), others) << "there is no way back from the first page";
  driver.Tap("buttonMainMenu");
  driver.Wait(1);
  EXPECT_EQ(lit(), "buttonBack helpBtn ");
  driver.Tap("buttonBack");
  driver.WaitUntilGone("MainMenu_Modal");
  EXPECT_EQ(CurrentPage(), PageState::HOME);

  Open(PageState::SHOP);
  EXPECT_THAT(lit(), testing::StartsWith("buttonBack homeBtn"));
}

TEST_F(TopBarTest, EachTapOnBackLeadsOnePageFurtherBack) {
  for (const PageState page : {PageState::TOURNAMENTS_LADDER, PageState::GAMEROOM, PageState::SHOP}) Open(page);
  const Vec2 arrow = driver.PointOf("buttonBack");
  for (const PageState page : {PageState::GAMEROOM, PageState::TOURNAMENTS_LADDER, PageState::HOME}) {
    driver.Tap(arrow);
    WaitForPage(page);
    driver.Wait(0.2);
  }
}

TEST_F(TopBarTest, HomeFromAMatchResultLeavesNoWayBackToIt) {
  const char* const record = R"({"match": {"maps": [], "player_stats": [], "team1": {}, "team2": {}, "veto": []}})";
  Open(PageState::MATCHES_POSTMATCH, PageOptions().Add("data", ParseJson(record)));
  driver.Tap("topBar/homeBtn");
  WaitForPage(PageState::HOME);
  EXPECT_EQ(PageManager::Instance()->GetHistoryString(5), "HOME");
}

TEST_F(TopBarTest, DuringTheTutorialHomeCompletesTheStepAndNoMarkShows) {
  Open(PageState::SHOP);
  BeginTutorial("<repeat count='2'><use template='Tutorial/Steps/None' Index='{i}' pageState='SHOP'/></repeat>");
  EXPECT_THAT(MarksAfter(R"({"shop": 1, "youth": 1})"), IsEmpty());
  driver.Tap("topBar/homeBtn");
  driver.Wait(1);
  EXPECT_EQ(CurrentPage(), PageState::SHOP);
  EXPECT_EQ(TutorialManager::Instance()->CurrentStepNumber, 1);
}

TEST_F(TopBarTest, AlertsMarkTheButtonThatLeadsToThem) {
  Alerts::SetOfflineAlertInPlayerPrefs(PageState::SKINOFFERS, 3600);
  EXPECT_THAT(MarksAfter(R"({"shop": 1, "youth": 0})"), ElementsAre("storeBtn"));
  for (const std::string key : {"skin_offers", "major", "youth", "ladder", "free_agent", "staff"})
    EXPECT_THAT(MarksAfter("{\"" + key + "\": 1}"), ElementsAre("buttonMainMenu")) << key;
  EXPECT_THAT(MarksAfter("{}"), IsEmpty());
}

TEST_F(TopBarTest, ConfettiFliesAndClearsItselfAway) {
  PageManager::Instance()->ShowConfetti();
  driver.Wait(1);
  EXPECT_GT(driver.Get("confettiHolder")->GetBelow<ParticleSystem>()->ParticleCount(), 0);
  driver.Wait(6.1);
  EXPECT_EQ(driver.Get("confettiHolder")->ChildCount(), 0);
}

}  // namespace
}  // namespace vexa
