#include "game/tutorial/FreeTutorialManager.h"

#include <algorithm>
#include <utility>

#include "engine/assets/Template.h"
#include "engine/core/Clock.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Settings.h"
#include "game/app/DataManager.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/tutorial/views/HighlightTextBox.h"
#include "game/tutorial/views/TutorialStaff_Modal.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(FreeTutorialManager, Component, FreeFlowTutorials, OverlayObject, StaffModal, HighlightBox,
                   RemoveSaveOnStartup)

struct FreeFlowEntrySaveData {
  int FlowIndex = 0;
  int StatusIndex = 0;
  std::string SetupMessage;
  bool AlertIsActive = false;
  bool AlertIsComplete = false;
  std::int64_t AlertTriggerTimeStamp = 0;
};
DESCRIBE(FreeFlowEntrySaveData, FlowIndex, StatusIndex, SetupMessage, AlertIsActive, AlertIsComplete,
         AlertTriggerTimeStamp)

namespace {

using Status = FreeFlowEntryStatus;

constexpr std::chrono::sys_days kFirstDayWithHints = std::chrono::year(2021) / 6 / 8;
constexpr std::string_view kKnownToOlderTeams[] = {
    "Ladder2visit",        "Players1visit",     "Tacticcardinventory1visit", "Major1visit",
    "Skininventory1visit", "Skintradeup1visit", "Skinoffers1visit"};

std::string ProgressKey() { return PlayerPrefHelper::GetKey(PlayerPrefHelper::OwnTeamId(), "FreeTutorialProgress"); }

std::int64_t LocalNow() { return Clock::UnixSeconds() + Clock::LocalOffset(Clock::UnixSeconds()); }

/// The entry of this index, or null; as constant as the list is.
auto* Find(auto& entries, int index) {
  const auto found = std::ranges::find(entries, index, &FreeFlowEntry::FlowIndex);
  return found == entries.end() ? nullptr : &*found;
}

auto* Find(auto& entries, std::string_view title) {
  const auto found = std::ranges::find(entries, title, &FreeFlowEntry::FreeFlowTitle);
  return found == entries.end() ? nullptr : &*found;
}

void Activate(FreeFlowAlert& alert) {
  if (alert.IsActive || alert.IsCompleted) return;
  alert.TriggerTime = LocalNow();
  alert.IsActive = true;
}

void Complete(FreeFlowAlert& alert) {
  if (alert.IsActive) alert.IsCompleted = true;
}

void MarkDone(FreeFlowEntry& entry) {
  entry.Status = Status::Completed;
  entry.Alert.IsCompleted = true;
}

/// A date that can't be read must not cost the login: such a team simply gets every hint.
bool TeamIsOlderThanHints() {
  try {
    return DataManager::Instance().GetUser().GetCreationDate() < kFirstDayWithHints;
  } catch (const std::exception&) {
    return false;
  }
}

void TakeOver(FreeFlowEntry& entry, const FreeFlowEntrySaveData& saved) {
  entry.Status = static_cast<Status>(saved.StatusIndex);
  for (std::string* message : {&entry.StaffModalSettings.Message, &entry.HighlightSettings.Message})
    if (!message->empty()) *message = saved.SetupMessage;
  entry.Alert.IsActive = saved.AlertIsActive;
  entry.Alert.IsCompleted = saved.AlertIsComplete;
  if (saved.AlertTriggerTimeStamp != 0) entry.Alert.TriggerTime = saved.AlertTriggerTimeStamp;
}

FreeFlowEntrySaveData SaveDataOf(const FreeFlowEntry& entry) {
  const std::string& highlight = entry.HighlightSettings.Message;
  return {.FlowIndex = entry.FlowIndex,
          .StatusIndex = static_cast<int>(entry.Status),
          .SetupMessage = highlight.empty() ? entry.StaffModalSettings.Message : highlight,
          .AlertIsActive = entry.Alert.IsActive,
          .AlertIsComplete = entry.Alert.IsCompleted,
          .AlertTriggerTimeStamp = entry.Alert.TriggerTime};
}

}  // namespace

void FreeTutorialManager::Init() {
  RemoveStaffModal();
  FreeFlowTutorials = untouchedEntries;
  if (RemoveSaveOnStartup) DeleteSaves();
  LoadProgress();
  IsActive = true;
  AutoCompletes();
  if (Settings::Has("hints") && !Settings::IsOn("hints")) {
    std::ranges::for_each(FreeFlowTutorials, MarkDone);
    PlayerPrefsManager::SetHasSeenHelp(PageState::HOME);
  }
  OnStartAlertTrigger();
  SaveProgress();
}

void FreeTutorialManager::LoadProgress() {
  const std::string text = Preferences::Text(ProgressKey());
  if (text.empty()) return;
  try {
    for (const auto& saved : FromJsonText<std::vector<FreeFlowEntrySaveData>>(text))
      if (FreeFlowEntry* entry = Find(FreeFlowTutorials, saved.FlowIndex)) TakeOver(*entry, saved);
  } catch (const JsonError&) {
    Log::Error("Corrupted save data");
  }
}

void FreeTutorialManager::SaveProgress() const {
  std::vector<FreeFlowEntrySaveData> records;
  for (const FreeFlowEntry& entry : FreeFlowTutorials) records.push_back(SaveDataOf(entry));
  Preferences::SetText(ProgressKey(), ToJsonText(records));
}

void FreeTutorialManager::DeleteSaves() const { Preferences::Delete(ProgressKey()); }

void FreeTutorialManager::AutoCompletes() {
  if (!TeamIsOlderThanHints()) return;
  for (FreeFlowEntry& entry : FreeFlowTutorials)
    if (entry.Page == PageState::TRANSFER_FREEAGENTS || std::ranges::count(kKnownToOlderTeams, entry.FreeFlowTitle))
      MarkDone(entry);
}

void FreeTutorialManager::ShowFirstOnPageLoad() {
  FreeFlowEntry* first = nullptr;
  for (FreeFlowEntry& entry : FreeFlowTutorials) {
    if (entry.Show != FreeFlowTriggers::OnPageLoad || entry.Status != Status::NotShown || !IsDue(&entry)) continue;
    if (!first || entry.FlowIndex < first->FlowIndex) first = &entry;
  }
  if (first) ShowEntry(*first, true);
}

void FreeTutorialManager::ShowEntry(FreeFlowEntry& entry, bool translate) {
  ShownEntry = entry.FlowIndex;
  if (entry.Type == FreeFlowEntryType::StaffModal) SpawnStaffModal(entry, translate);
  entry.Status = Status::Shown;
  RunAlertTriggers(entry.FlowIndex, AlertTrigger::OnEntryShow, AlertTrigger::OnBindingShow);
  SaveProgress();
}

void FreeTutorialManager::ShowTitledEntry(std::string_view flowTitle) {
  if (FreeFlowEntry* entry = Find(FreeFlowTutorials, flowTitle)) ShowEntry(*entry, false);
}

void FreeTutorialManager::SetupStaffEntry(std::string_view flowTitle, TalkingCharacter talkingCharacter,
                                          std::string message, std::string buttonText, Callback<> onContinueCallback) {
  FreeFlowEntry* entry = Find(FreeFlowTutorials, flowTitle);
  if (!entry) return;
  entry->StaffModalSettings = {std::move(message), std::move(buttonText), talkingCharacter};
  ModalContinueCallback = std::move(onContinueCallback);
}

void FreeTutorialManager::SpawnStaffModal(FreeFlowEntry& entry, bool translate) {
  // A signing brings one of its own, also while another is open.
  RemoveStaffModal();
  StaffModalSetup& setup = entry.StaffModalSettings;
  if (translate) {
    setup.Message = LocalizeHelper::Get("FreeFlow/" + setup.Message);
    setup.ButtonText = LocalizeHelper::Get("FreeFlow/" + setup.ButtonText);
  }
  ShownStaffModal = StaffModal->Instantiate<TutorialStaff_Modal>(&GetObject());
  ShownStaffModal->Init(setup.Message, setup.TalkingCharacter, setup.ButtonText,
                        {this, &FreeTutorialManager::OnStaffModalContinue});
  OverlayObject->SetActive(true);
}

bool FreeTutorialManager::ContinueFromPopUp() {
  // A page may have brought one of its own.
  const Ref<TutorialStaff_Modal> popUp = Scene::FindFirst<TutorialStaff_Modal>();
  if (!popUp) return false;
  popUp->Continue();
  return true;
}

void FreeTutorialManager::OnStaffModalContinue() {
  RemoveStaffModal();
  const FreeFlowEntry* entry = Find(FreeFlowTutorials, ShownEntry);
  if (entry && entry->Complete == FreeFlowTriggers::OnStaffModalContinue) CompleteShown();
  std::exchange(ModalContinueCallback, {})();
}

void FreeTutorialManager::RemoveStaffModal() {
  OverlayObject->SetActive(false);
  if (ShownStaffModal) ShownStaffModal->GetObject().Destroy();
}

void FreeTutorialManager::SpawnHighlightTextBox() {
  const FreeFlowEntry* entry = Find(FreeFlowTutorials, ShownEntry);
  if (!entry) return;
  const HighlightBoxSetup& setup = entry->HighlightSettings;
  ShownHighlightTextBox = HighlightBox->Instantiate<HighlightTextBox>(&GetObject());
  ShownHighlightTextBox->SetupTextBox(setup.Message, setup.TalkingCharacter, setup.ArrowDirection);
}

void FreeTutorialManager::CompleteEntry(FreeFlowEntry& entry) {
  entry.Status = Status::Completed;
  RunAlertTriggers(entry.FlowIndex, AlertTrigger::OnEntryComplete, AlertTrigger::OnBindingComplete);
  SaveProgress();
}

void FreeTutorialManager::CompleteShown() { CompleteOnPageEntry(ShownEntry); }

void FreeTutorialManager::CompleteOnPageEntry(int index) {
  if (FreeFlowEntry* entry = Find(FreeFlowTutorials, index)) CompleteEntry(*entry);
}

void FreeTutorialManager::CompleteOnPageEntry(std::string_view flowTitle) {
  if (FreeFlowEntry* entry = Find(FreeFlowTutorials, flowTitle)) CompleteEntry(*entry);
}

bool FreeTutorialManager::IsDue(const FreeFlowEntry* entry) const {
  if (!IsActive || !entry || entry->Page != PageManager::Instance()->CurrentPageInfo().pageState) return false;
  if (entry->EntryBindingIndex == 0) return true;
  const FreeFlowEntry* binding = Find(FreeFlowTutorials, entry->EntryBindingIndex);
  return binding && binding->Status == Status::Completed;
}

bool FreeTutorialManager::IsOpen(const FreeFlowEntry* entry, FreeFlowEntryType type) const {
  return IsDue(entry) && entry->Type == type && entry->Status != Status::Completed;
}

bool FreeTutorialManager::OnPageEntryNotCompleted(int index) const {
  return IsOpen(Find(FreeFlowTutorials, index), FreeFlowEntryType::OnPage);
}

bool FreeTutorialManager::OnPageEntryNotCompleted(std::string_view flowTitle) const {
  return IsOpen(Find(FreeFlowTutorials, flowTitle), FreeFlowEntryType::OnPage);
}

bool FreeTutorialManager::OnPageEntryNotShown(std::string_view flowTitle) const {
  return OnPageEntryNotCompleted(flowTitle) && EntryNotShown(flowTitle);
}

bool FreeTutorialManager::StaffModalEntryNotCompleted(int index) const {
  return IsOpen(Find(FreeFlowTutorials, index), FreeFlowEntryType::StaffModal);
}

bool FreeTutorialManager::StaffModalEntryNotCompleted(std::string_view flowTitle) const {
  return IsOpen(Find(FreeFlowTutorials, flowTitle), FreeFlowEntryType::StaffModal);
}

bool FreeTutorialManager::StaffModalEntryNotShown(std::string_view flowTitle) const {
  return StaffModalEntryNotCompleted(flowTitle) && EntryNotShown(flowTitle);
}

bool FreeTutorialManager::EntryNotShown(std::string_view flowTitle) const {
  const FreeFlowEntry* entry = Find(FreeFlowTutorials, flowTitle);
  return IsDue(entry) && entry->Status == Status::NotShown;
}

void FreeTutorialManager::OnStartAlertTrigger() {
  for (FreeFlowEntry& entry : FreeFlowTutorials) {
    if (entry.Alert.Trigger == AlertTrigger::OnFreeFlowStart) Activate(entry.Alert);
    if (entry.Alert.Complete == AlertTrigger::OnFreeFlowStart) Complete(entry.Alert);
  }
}

void FreeTutorialManager::RunAlertTriggers(int flowIndex, AlertTrigger own, AlertTrigger binding) {
  for (FreeFlowEntry& entry : FreeFlowTutorials) {
    const auto fires = [&](AlertTrigger trigger) {
      return (trigger == own && entry.FlowIndex == flowIndex) ||
             (trigger == binding && entry.EntryBindingIndex == flowIndex);
    };
    if (fires(entry.Alert.Trigger)) Activate(entry.Alert);
    if (fires(entry.Alert.Complete)) Complete(entry.Alert);
  }
}

std::vector<PageState> FreeTutorialManager::GetFreeFlowAlerts() const {
  std::vector<PageState> pages;
  for (const FreeFlowEntry& entry : FreeFlowTutorials) {
    const FreeFlowAlert& alert = entry.Alert;
    const bool isDue = alert.IsActive && !alert.IsCompleted && alert.TriggerTime < LocalNow() - alert.Delay;
    if (isDue && !std::ranges::count(pages, entry.Page)) pages.push_back(entry.Page);
  }
  return pages;
}

}  // namespace vexa
