// The game's own hints, and the pointers with which pages show them.

#include <set>

#include "engine/assets/Template.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Settings.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/tutorial/pointers/FFHand.h"
#include "game/tutorial/pointers/FFHighlightBox.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::Not;

class FreeFlowTest : public GameTest {
 protected:
  void LogInAnew(double secondsLater = 0) {
    Reopen(secondsLater);
    Settings::Set("hints", "on");
    LogIn();
    ModalManager::Instance()->HideInstantly();
  }
  static FreeTutorialManager& Hints() { return *FreeTutorialManager::Instance(); }
  static std::string Key() { return PlayerPrefHelper::GetKey(PlayerPrefHelper::OwnTeamId(), "FreeTutorialProgress"); }
  void Continue() {
    driver.Tap("StaffModal/continueBtn");
    driver.WaitUntilGone("StaffModal", 1);
  }
  template <class T>
  Ref<T> Add(const char* path) {
    return Template::Load(path)->Instantiate<T>(PageManager::Instance()->pageHolder);
  }
};

TEST_F(FreeFlowTest, EachHintHasANameAndNumberOfItsOwnAndItsWords) {
  LogInAnew();
  std::set<std::string> names;
  for (const FreeFlowEntry& entry : Hints().FreeFlowTutorials) {
    EXPECT_TRUE(names.insert(entry.FreeFlowTitle).second && names.insert(std::to_string(entry.FlowIndex)).second);
    for (const std::string& term : {entry.StaffModalSettings.Message, entry.StaffModalSettings.ButtonText})
      if (!term.empty()) EXPECT_NE(LocalizeHelper::Get("FreeFlow/" + term, ""), "") << term;
  }
}

TEST_F(FreeFlowTest, AFirstVisitsPopUpComesOnceAndEndsItsAlert) {
  LogInAnew();
  EXPECT_THAT(Hints().GetFreeFlowAlerts(), Not(Contains(PageState::TACTICSCARDINVENTORY)));
  LogInAnew(601);
  EXPECT_THAT(Hints().GetFreeFlowAlerts(), Contains(PageState::TACTICSCARDINVENTORY));
  Open(PageState::TACTICSCARDINVENTORY);
  driver.Wait(1);
  EXPECT_THAT(driver.Texts("StaffModal"), ElementsAre("Coach", testing::StartsWith("These are our"), "Got it"));
  Continue();

  LogInAnew();
  EXPECT_THAT(Hints().GetFreeFlowAlerts(), Not(Contains(PageState::TACTICSCARDINVENTORY)));
  Open(PageState::TACTICSCARDINVENTORY);
  driver.Wait(1);
  EXPECT_FALSE(driver.Sees("StaffModal"));
}

TEST_F(FreeFlowTest, TheBackKeyPressesThePopUpsButtonAndThePageStays) {
  LogInAnew();
  Open(PageState::TACTICSCARDINVENTORY);
  driver.WaitFor("StaffModal", 1);
  for (int press = 0; press < 2; ++press) driver.Key("escape");
  driver.WaitUntilGone("StaffModal", 1);
  EXPECT_EQ(CurrentPage(), PageState::TACTICSCARDINVENTORY);
  EXPECT_FALSE(Hints().StaffModalEntryNotCompleted("Tacticcardinventory1visit"));
  driver.Key("escape");
  WaitForPage(PageState::HOME);
}

TEST_F(FreeFlowTest, AFirstVisitsPopUpWaitsForAPageThatCame) {
  LogInAnew();
  PlayerPrefsManager::SetHasSeenHelp(PageState::HOME);
  server.Answer("ladder/get-ladder", server::Fault::Lost(), 1);
  PageManager::Instance()->ShowPage(PageState::TOURNAMENTS_LADDER);
  driver.Wait(3);
  driver.Tap("homeBtnGroup/homeBtn");
  WaitForPage(PageState::HOME);
  driver.Wait(1);
  EXPECT_FALSE(driver.Sees("StaffModal"));
  Open(PageState::TOURNAMENTS_LADDER);
  driver.WaitFor("StaffModal", 1);
}

TEST_F(FreeFlowTest, APagesHintsAreDueOnThatPageAndInTheirOrder) {
  LogInAnew();
  const auto open = [] {
    return Format("{0}{1}{2}", int(Hints().OnPageEntryNotCompleted("Transferagent1buy")),
                  int(Hints().OnPageEntryNotCompleted("Transferagent2buy")),
                  int(Hints().StaffModalEntryNotCompleted("Transferagent1buyBought")));
  };
  EXPECT_EQ(open(), "000");
  Open(PageState::TRANSFER_FREEAGENTS);
  EXPECT_EQ(open(), "101");
  Hints().CompleteOnPageEntry("Transferagent1buy");
  int continued = 0;
  Hints().SetupStaffEntry("Transferagent1buyBought", TalkingCharacter::Finance, "Well done", "Yes",
                          [&] { ++continued; });
  Hints().ShowTitledEntry("Transferagent1buyBought");
  EXPECT_EQ(open(), "011");
  Continue();
  EXPECT_TRUE(open() == "010" && continued == 1);
}

TEST_F(FreeFlowTest, SavedProgressSurvivesStrangersAndDamageCostsNoLogin) {
  LogInAnew();
  Preferences::SetText(Key(), R"([{"FlowIndex": 99, "StatusIndex": 2}, {"StatusIndex": 2, "FlowIndex": 1}])");
  LogInAnew();
  EXPECT_THAT(Preferences::Text(Key()), testing::StartsWith(R"([{"FlowIndex":1,"StatusIndex":2,"SetupMessage":"",)"
                                                            R"("AlertIsActive":true,"AlertIsComplete":false,)"));
  Preferences::SetText(Key(), "[{");
  LogInAnew();
  EXPECT_THAT(TakeErrors(), ElementsAre("Corrupted save data"));
  EXPECT_EQ(Hints().FreeFlowTutorials[0].Status, FreeFlowEntryStatus::NotShown);
}

TEST_F(FreeFlowTest, ATeamOlderThanTheHintsIsSparedElevenOfThem) {
  constexpr std::int64_t kEighthOfJune2021 = 1'623'110'400;
  for (const auto& [created, done] : {std::pair(kEighthOfJune2021, 0), {kEighthOfJune2021 - 1, 11}}) {
    ChangeOwnTeam([&](server::Team& team) { team.created = created; });
    LogInAnew();
    EXPECT_EQ(std::ranges::count(Hints().FreeFlowTutorials, FreeFlowEntryStatus::Completed, &FreeFlowEntry::Status),
              done);
  }
}

TEST_F(FreeFlowTest, AHighlightBoxEndsAsItWasLastToldHoweverSoonThatCame) {
  LogIn();
  const auto box = Add<FFHighlightBox>("Tutorial/FFHighlightBox");
  box->Initialize(FreeFlowArrowDirection::LeftDown, TalkingCharacter::Coach, "Look", true);
  for (int frames = 0; frames < 20; ++frames)
    for (const bool endsOpen : {false, true}) {
      endsOpen ? box->CloseAndDeactivate() : box->ActivateAndOpen();
      driver.WaitFrames(frames);
      endsOpen ? box->ActivateAndOpen() : box->CloseAndDeactivate();
      driver.Wait(1.2);
      EXPECT_TRUE(box->IsOpen == endsOpen && box->IsHidden != endsOpen) << frames;
      EXPECT_EQ(driver.Texts("FFHighlightBox").empty(), !endsOpen) << frames;
      // The next round begins from the state that it first leaves.
      endsOpen ? box->CloseAndDeactivate() : box->ActivateAndOpen();
      driver.Wait(1.2);
    }
}

TEST_F(FreeFlowTest, AHandFinishesItsGestureBeforeItHides) {
  LogIn();
  const auto hand = Add<FFHand>("Tutorial/FFHandScroll");
  hand->ActivateAndShow();
  driver.Wait(2);
  hand->HideHand();
  driver.Wait(0.5);
  EXPECT_FALSE(hand->IsHidden);
  driver.Wait(1);
  EXPECT_TRUE(hand->IsHidden);
}

}  // namespace
}  // namespace vexa
