#include "game/tutorial/TutorialManager.h"

#include <algorithm>
#include <ranges>

#include "engine/assets/Template.h"
#include "engine/platform/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/analytics/DeltaDNAEventHelper.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/net/APICallManager.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/tutorial/views/TutorialMask.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

DESCRIBE_COMPONENT(TutorialManager, Component, TutorialSteps, TutorialOverlay, SimulationOverlay, SimulationInput,
                   EndTestingTutorial)

namespace {

constexpr const char* kProgressKey = "TutorialProgress";
constexpr const char* kEntranceKey = "auxEntranceKey";
constexpr int kFinishedPosition = 27;

/// The steps that can be current while the server reports a status.
struct StatusWindow {
  std::string_view status;
  int first, last;
  /// The deed took the first step's button away, so that step can't be done again.
  bool firstIsSpent = false;
};

constexpr StatusWindow kStatusWindows[] = {
    {"create", 4, 5},
    {"pick_player", 5, 9},
    {"ladder", 9, 16},
    {"ladder_reward", 16, 19},
    {"ladder_mission", 19, 21, true},
    {"youth_create", 21, 22},
    {"youth_spin", 22, 24},
    {"youth_respin", 24, 25},
    {"youth_accept_spin", 25, 26, true},
};

bool HasUser() { return DataManager::Instance().GetUser().id > 0; }

Ref<TutorialTypeData> TypeOf(const Ref<TutorialStep>& step) { return step ? step->GetTutorialTypeData() : nullptr; }

}  // namespace

void TutorialManager::Init() {
  CreateSteps();
  CurrentStepNumber = 0;
}

void TutorialManager::Init(std::string_view serverStatus) {
  CreateSteps();
  ReadPosition();
  for (const StatusWindow& window : kStatusWindows) {
    if (window.status != serverStatus) continue;
    ServerStepCheck(window.first, window.last);
    if (window.firstIsSpent && CurrentStepNumber == window.first) ++CurrentStepNumber;
  }
  if (serverStatus == "finished") {
    CurrentStepNumber = kFinishedPosition;
    EndForcedTutorial();
  }
  if (!HasUser()) return;
  SavePosition();
  CurrentStepNumber = kUnread;
}

void TutorialManager::CreateSteps() {
  DestroySteps();
  // The overlay comes first, so that the steps' boxes lie over it.
  OverlayObject = TutorialOverlay->Instantiate(&GetObject());
  OverlayMask = OverlayObject->GetBelow<TutorialMask>();
  OverlayMask->Get<Button>()->onClick.Add(this, &TutorialManager::OnMaskPressed);
  OverlayClear();

  TutorialStepObject = TutorialSteps->Instantiate(&GetObject());
  Tutorials = TutorialStepObject->GetAllBelow<TutorialStep>();
  std::ranges::stable_sort(Tutorials, {}, [](const Ref<TutorialStep>& step) { return step->Index; });
  SimulationOverlay->MoveToLast();

  // New steps know nothing of what the old ones were handed, so they go on from the last checkpoint.
  CurrentStepNumber = kUnread;
  TurnOffTutorial = false;
  IsInitialized = true;
}

void TutorialManager::DestroySteps() {
  Tutorials.clear();
  if (TutorialStepObject) TutorialStepObject->Destroy();
  if (OverlayObject) OverlayObject->Destroy();
}

void TutorialManager::ReadPosition() {
  if (CurrentStepNumber != kUnread) return;
  if (TestForcedTutorial && Config::ADMIN())
    CurrentStepNumber = SimulatedStepNumber;
  else
    CurrentStepNumber = HasUser() ? PlayerPrefHelper::GetInt(PlayerPrefHelper::OwnTeamId(), kProgressKey) : 0;
}

void TutorialManager::SavePosition() const {
  PlayerPrefHelper::SetInt(PlayerPrefHelper::OwnTeamId(), kProgressKey, CurrentStepNumber);
}

void TutorialManager::ServerStepCheck(int firstStepIndex, int lastStepIndex) {
  if (CurrentStepNumber < firstStepIndex || CurrentStepNumber > lastStepIndex) CurrentStepNumber = lastStepIndex;
}

Ref<TutorialStep> TutorialManager::FirstStepFrom(int index) const {
  for (const Ref<TutorialStep>& step : Tutorials)
    if (step->Index >= index) return step;
  return {};
}

bool TutorialManager::CheckForForcedTutorial() {
  if (TurnOffTutorial || !IsInitialized) return false;
  ReadPosition();
  return bool(FirstStepFrom(CurrentStepNumber));
}

void TutorialManager::NextForcedTutorial(bool isInit) {
  if (!CheckForForcedTutorial()) return;
  if (TestForcedTutorial) {
    SimulationOverlay->SetActive(true);
    SimulationInput->SetText(std::to_string(CurrentStepNumber));
  }
  CurrentStep = FirstStepFrom(CurrentStepNumber);
  if (!isInit || !CurrentStep->SkipOnStartup) return CurrentStep->InitializeTutorialStep();
  DeactivateStepLogging();
  CompleteTutorialStep();
}

/// The help is such a step's only way on, so it comes back when an error's Reload has closed it.
void TutorialManager::Update() {
  if (!CurrentStep || !GetCurrentTutorialTypeData()->ShowHelpOnPage) return;
  const Ref<PageManager> pages = PageManager::Instance();
  const bool pageIsFree = pages->CurrentPageInfo().page && PageManager::PageIsInSight();
  if (pageIsFree && pages->DestinationPageState() == CurrentStep->pageState) pages->topBar->ShowHelp(false);
}

Ref<TutorialTypeData> TutorialManager::GetCurrentTutorialTypeData() const { return TypeOf(CurrentStep); }

Ref<TutorialTypeData> TutorialManager::GetNextTutorialTypeData(int currentIndex) const {
  if (currentIndex < 0 && !CurrentStep) return {};
  return TypeOf(FirstStepFrom((currentIndex < 0 ? CurrentStep->Index : currentIndex) + 1));
}

Ref<TutorialTypeData> TutorialManager::GetPreviousTutorialTypeData() const {
  if (!CurrentStep) return {};
  for (const Ref<TutorialStep>& step : std::views::reverse(Tutorials))
    if (step->Index < CurrentStep->Index) return TypeOf(step);
  return {};
}

bool TutorialManager::AllowTopBarHighlighting() {
  if (!CheckForForcedTutorial()) return true;
  if (!CurrentStep || CurrentStep->Index >= std::ssize(Tutorials)) return false;
  const Ref<TutorialTypeData> next = GetNextTutorialTypeData();
  return next && next->AllowTopBarHighlighting;
}

void TutorialManager::FinshedLoading() {
  if (CurrentStep) CurrentStep->OnFinishedLoading();
}

void TutorialManager::CloseTutorialStep(Callback<> callback) {
  OverlayBlock();
  if (CurrentStep) CurrentStep->CloseTutorialStep(std::move(callback));
}

void TutorialManager::CompleteTutorialStep(bool overlayBlock) {
  if (overlayBlock) OverlayBlock();
  if (CurrentStep) CurrentStep->CompleteTutorialStep();
}

void TutorialManager::CompleteTutorialStep(const PageOptions& pageOptions) {
  OverlayBlock();
  if (CurrentStep) CurrentStep->CompleteTutorialStep(pageOptions);
}

void TutorialManager::CompleteTutorialStep(const WebFields& postData) {
  OverlayBlock();
  if (CurrentStep) CurrentStep->CompleteTutorialStep(postData);
}

void TutorialManager::ReInitializeTutorialStep() {
  if (CurrentStep) CurrentStep->InitializeTutorialStep();
}

void TutorialManager::UpdateTutorialProgress(std::optional<int> currentStepNumber) {
  const int behind = currentStepNumber.value_or(CurrentStepNumber) + 1;
  const Ref<TutorialStep> next = FirstStepFrom(behind);
  CurrentStepNumber = next ? next->Index : behind;
  const bool isCheckPoint = CurrentStep && GetCurrentTutorialTypeData()->ProgressCheckPoint;
  if (isCheckPoint && !TestForcedTutorial && HasUser()) SavePosition();
}

void TutorialManager::LogTutorialStepEnded(const TutorialStep& step) const {
  if (!step.LogOnComplete) return;
  LogUtil::Log("TUTORIAL STEP ENDED: " + NameOf(step.Name));
  if (SimulationOverlay->IsActive()) return;
  DeltaDNAEventHelper::SendTutorialEvent(std::to_string(DataManager::Instance().GetUser().id), step, TUTORIAL_VERSION);
}

void TutorialManager::DeactivateStepLogging() {
  if (CurrentStep) CurrentStep->LogOnComplete = false;
}

void TutorialManager::EndForcedTutorial() {
  TurnOffTutorial = true;
  // The way back would lead through the first match to founding a team.
  PageManager::Instance()->HistoryClear();
  CreateEntrance();
  FreeTutorialManager::Instance()->Init();
  SimulationOverlay->SetActive(false);
  DestroySteps();
}

void TutorialManager::CreateEntrance() {
  const std::string key = PlayerPrefHelper::GetKey(PlayerPrefHelper::OwnTeamId(), kEntranceKey);
  if (Preferences::Has(key)) return LogUtil::Log("Entrance Is already created");
  LogUtil::Log("Create Entrance");
  APICallManager::Instance()->PostSilent(
      "aux/create-entrance",
      [key](const Json&) {
        LogUtil::Log("Create Entrance Success!");
        Preferences::SetInt(key, 1);
      },
      [](const std::string& error) { LogUtil::Log("Create Entrance Failed. | Error: " + error); });
}

void TutorialManager::OverlayBlock() {
  if (OverlayMask) OverlayMask->Free("");
}

void TutorialManager::OverlayClear() {
  if (OverlayObject) OverlayObject->SetActive(false);
}

void TutorialManager::OverlayActive() {
  if (OverlayObject) OverlayObject->SetActive(true);
}

void TutorialManager::OverlayActive(std::string screenMask, std::string spotlight, bool dims) {
  OverlayActive();
  if (OverlayMask) OverlayMask->Free(std::move(screenMask), std::move(spotlight), dims);
}

void TutorialManager::OnMaskPressed() {
  if (CurrentStep) CurrentStep->OnMaskPressed();
}

void TutorialManager::StartTestingTutorial(int tutorialStepIndex) {
  SimulatedStepNumber = std::max(tutorialStepIndex, 0);
  TestForcedTutorial = true;
  CreateSteps();
  if (CheckForForcedTutorial()) return NextForcedTutorial(false);
  DestroySteps();
  EndTestingTutorial();
}

void TutorialManager::EndTestingTutorial() {
  TestForcedTutorial = false;
  TurnOffTutorial = true;
  FreeTutorialManager::Instance()->Init();
  CurrentStepNumber = kUnread;
  OverlayClear();
  SimulationOverlay->SetActive(false);
  CompleteTutorialStep();
}

}  // namespace vexa
