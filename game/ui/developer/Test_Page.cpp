/*
 * Wires a page of developer buttons each time it is enabled, and leaves the work to the page,
 * modal, tutorial and call managers. Buttons either open a page or dialog directly, or go through
 * a method of this class that first reads a field or a reward text. Local reward texts go through
 * ShowRewardText, which parses them and hands the result to ShowReward; a server's reply arrives
 * as JSON and joins at ShowReward. The two id fields rewire their buttons on each change, so those
 * buttons act on the text last typed.
 */
#include "game/ui/developer/Test_Page.h"

#include <utility>

#include "engine/core/Log.h"
#include "engine/platform/Preferences.h"
#include "game/app/notifications/LocalNotificationHelper.h"
#include "game/home/support/RateUs_Modal.h"
#include "game/net/APICallManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/views/TutorialStaff_Modal.h"
#include "game/ui/developer/DemoRewards.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"

namespace vexa {
namespace {

// The name is logged before it is parsed, so a button whose name matches no page state leaves its
// name in the log and opens nothing.
void OpenPageNamed(const std::string& name) {
  Log::Info(name);
  if (const auto state = ParseEnum<PageState>(name, Case::Ignored)) PageManager::Instance()->ShowPage(*state);
}

// The state, key and value are copied into the callback, which outlives this call. The options are
// requested at the click and not at the wiring, so each click asks for them anew.
Callback<> PageOpener(PageState state, std::string key, std::string value) {
  return [=] { PageManager::Instance()->ShowPage(state, PageOptions::GetInstance(key, value)); };
}

Callback<> DialogOpener(ModalType type) {
  return [type] { ModalManager::Instance()->SetModalAndShow(type); };
}

// Both keys go together, so that neither a time nor a value of an earlier rating stays behind
// alone.
void ForgetRating() {
  Preferences::Delete(RateUs_Modal::VEXA_RATE_APP_TIMESTAMP);
  Preferences::Delete(RateUs_Modal::VEXA_RATE_APP_LAST_VALUE);
}

void ScheduleReminder() { LocalNotificationHelper::Schedule(LocalNotificationHelper::NotificationType::DEBUG, 10); }

}  // namespace

DESCRIBE_COMPONENT(Test_Page, GamePage, PageButtonList, GoToTeamBtn, InputTeamIdField, FindPlayerBtn,
                   InputPlayerIdField, singleChestTestJSON, skinRarityChestJSON, cardRarityChestJSON, tokenParent,
                   demoChestBtn, demoArrayChestBtn, demoTokenBtn, demoArrayTokenBtn, skinRarityChestBtn,
                   cardRarityChestBtn, errorTestBtn, errorCodeField, infiniteLoadErrorTestBtn, tutorialTestBtn,
                   tutorialStepNumberField, confettiTestBtn, pushNotificationTestBtn, apiCallStatsTestBtn,
                   popStaffModalTestBtn, staffModal, popRateUsModalTestBtn, resetRateUsDelayBtn, popErrorLogTestBtn)

void Test_Page::Enable() {
  // Init takes this overlay down in its last line, so an early return added there would leave it
  // on the screen.
  PageManager::ShowLoadingOverlay();
  Init();
}

void Test_Page::Init() {
  WirePages();
  WireRewards();
  WireDialogs();
  WireServerAndDevice();
  PageManager::HideLoadingOverlay();
}

void Test_Page::WirePages() {
  for (const Ref<MainButton>& button : PageButtonList) {
    // The object's name serves as both label and target, so renaming a button in the template
    // changes the page it opens. The callback keeps its own copy, as this one ends with the loop's
    // pass.
    const std::string name = button->GetObject().Name();
    button->Setup(name, [name] { OpenPageNamed(name); });
  }
  InputTeamIdField->onValueChanged.Add(this, &Test_Page::OnTeamIdChanged);
  InputPlayerIdField->onValueChanged.Add(this, &Test_Page::OnPlayerIdChanged);
  tutorialTestBtn->SetupWithoutTextChanges({this, &Test_Page::StartTutorial});
}

void Test_Page::WireRewards() {
  demoChestBtn->SetupWithoutTextChanges({this, &Test_Page::ChestDemo});
  demoArrayChestBtn->SetupWithoutTextChanges({this, &Test_Page::ChestArrayDemo});
  demoTokenBtn->SetupWithoutTextChanges({this, &Test_Page::TokenDemo});
  demoArrayTokenBtn->SetupWithoutTextChanges({this, &Test_Page::TokenArrayDemo});
  skinRarityChestBtn->SetupWithoutTextChanges({this, &Test_Page::SkinRarityChestDemo});
  cardRarityChestBtn->SetupWithoutTextChanges({this, &Test_Page::CardRarityChestDemo});
}

void Test_Page::WireDialogs() {
  apiCallStatsTestBtn->SetupWithoutTextChanges(DialogOpener(ModalType::APICALLSTATSTEST));
  popErrorLogTestBtn->SetupWithoutTextChanges(DialogOpener(ModalType::ERRORLOGGINGTEST));
  popRateUsModalTestBtn->SetupWithoutTextChanges(DialogOpener(ModalType::RATEUS));
  resetRateUsDelayBtn->SetupWithoutTextChanges(ForgetRating);
  popStaffModalTestBtn->SetupWithoutTextChanges({this, &Test_Page::ShowStaffModal});
  confettiTestBtn->SetupWithoutTextChanges([] { PageManager::Instance()->ShowConfetti(); });
}

void Test_Page::WireServerAndDevice() {
  errorTestBtn->SetupWithoutTextChanges({this, &Test_Page::ErrorTest});
  infiniteLoadErrorTestBtn->SetupWithoutTextChanges({this, &Test_Page::InfiniteLoadErrorTest});
  pushNotificationTestBtn->SetupWithoutTextChanges(ScheduleReminder);
}

void Test_Page::OnTeamIdChanged(const std::string& text) {
  // Only the label is escaped, so that typed tags aren't read as markup; the page receives the
  // text exactly as typed.
  GoToTeamBtn->Setup("Go To " + EscapeTags(text), PageOpener(PageState::GAMEROOM, "teamID", text));
}

void Test_Page::OnPlayerIdChanged(const std::string& text) {
  FindPlayerBtn->SetupWithOnlyTextChanges("Find Player: " + EscapeTags(text),
                                          PageOpener(PageState::PLAYER, "player_id", text));
}

void Test_Page::ChestArrayDemo() { ShowRewardText(DemoRewards::Crates()); }

void Test_Page::TokenDemo() { ShowRewardText(DemoRewards::Token()); }

void Test_Page::TokenArrayDemo() { ShowRewardText(DemoRewards::Tokens()); }

void Test_Page::ShowRewardText(std::string_view text) {
  // ShowReward is inside the try as well, so a JsonError raised while a well-formed text is being
  // shown also ends as a warning. Server replies don't pass through here and have no such catch.
  try {
    ShowReward(*ParseJson(text));
  } catch (const JsonError& error) {
    Log::Warning(Format("The test reward can't be read: {0}", error.what()));
  }
}

void Test_Page::ShowReward(const Json& reward) { ModalManager::Instance()->ShowRewardModal(reward, tokenParent); }

void Test_Page::ErrorTest() { APICallManager::Instance()->Post({{"code", errorCodeField->Text()}}, "test/error"); }

void Test_Page::InfiniteLoadErrorTest() {
  PageManager::TestInfiniteLoadTime();
  // The rarity travels as text, not as a number. On success the reply goes to OnSuccessChestDemo,
  // which shows the reward in the same modal as the local demos.
  APICallManager::Instance()->Post({{"rarity", "5"}}, "test/give-chest", {this, &Test_Page::OnSuccessChestDemo});
}

// The reward lies two levels down: from {"data": {"reward": R}}, R alone is shown.
void Test_Page::OnSuccessChestDemo(const Json& reply) { ShowReward(Member(Member(reply, "data"), "reward")); }

void Test_Page::StartTutorial() {
  const std::optional<std::int64_t> step = ParseInteger(Trim(tutorialStepNumberField->Text()));
  // The parser yields 64 bits but the tutorial takes an int, so the range is checked before the
  // cast. " 12 " starts step 12; 3000000000 parses but doesn't fit a 32-bit int, so it starts
  // nothing, like an empty or wordy field.
  if (step && std::in_range<int>(*step)) TutorialManager::Instance()->StartTestingTutorial(static_cast<int>(*step));
}

void Test_Page::ShowStaffModal() {
  // Each press makes a new pop-up under the tutorial manager's object, not under this page. Its
  // button's callback destroys that one instance.
  const Ref<TutorialStaff_Modal> popUp =
      staffModal->Instantiate<TutorialStaff_Modal>(&TutorialManager::Instance()->GetObject());
  popUp->Init("This is only a drill, boss.\nIf you can read both lines, the staff can reach you.",
              TalkingCharacter::SportsDirector, "Hell Yeah!", {popUp.Get(), [popUp] { popUp->GetObject().Destroy(); }});
}

}  // namespace vexa
