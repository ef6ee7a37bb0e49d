#pragma once

#include <string>
#include <vector>

#include "game/app/Singleton.h"
#include "game/tutorial/FreeFlowEntry.h"

namespace engine {
class Template;
}

namespace vexa {

class HighlightTextBox;
class TutorialStaff_Modal;

/// The hints that come up once the player moves freely. A page shows its own pointers after asking here; pop-ups are
/// shown from here. A title or index that names no hint is ignored.
class FreeTutorialManager : public Singleton<FreeTutorialManager> {
  COMPONENT(FreeTutorialManager)

 public:
  /// When the forced tutorial has ended. With the setting "hints" off, all of them and home's help count as done.
  void Init();
  void LoadProgress();
  void SaveProgress() const;
  void DeleteSaves() const;
  /// Teams that are older than the hints are spared those about what they long know.
  void AutoCompletes();

  /// Shows the first hint that comes up with the current page and hasn't been shown.
  void ShowFirstOnPageLoad();
  void ShowEntry(FreeFlowEntry& entry, bool translate);
  void ShowTitledEntry(std::string_view flowTitle);
  /// Gives a pop-up texts that are already translated, ahead of `ShowTitledEntry`.
  void SetupStaffEntry(std::string_view flowTitle, TalkingCharacter talkingCharacter, std::string message,
                       std::string buttonText, Callback<> onContinueCallback = {});
  /// Presses the open pop-up's button, if there is one.
  bool ContinueFromPopUp();
  void SpawnHighlightTextBox();

  void CompleteEntry(FreeFlowEntry& entry);
  void CompleteShown();
  // Whatever its page, type or status.
  void CompleteOnPageEntry(int index);
  void CompleteOnPageEntry(std::string_view flowTitle);

  // These hold only for a hint that is due: one of the current page, whose binding is completed.
  bool OnPageEntryNotCompleted(int index) const;
  bool OnPageEntryNotCompleted(std::string_view flowTitle) const;
  bool OnPageEntryNotShown(std::string_view flowTitle) const;
  bool StaffModalEntryNotCompleted(int index) const;
  bool StaffModalEntryNotCompleted(std::string_view flowTitle) const;
  bool StaffModalEntryNotShown(std::string_view flowTitle) const;
  bool EntryNotShown(std::string_view flowTitle) const;

  /// The pages with a hint whose alert is due, each once.
  std::vector<PageState> GetFreeFlowAlerts() const;

  /// From `Init` on.
  bool IsActive = false;
  std::vector<FreeFlowEntry> FreeFlowTutorials;

 private:
  void WakeAsInstance() override { untouchedEntries = FreeFlowTutorials; }

  bool IsDue(const FreeFlowEntry* entry) const;
  bool IsOpen(const FreeFlowEntry* entry, FreeFlowEntryType type) const;
  void OnStartAlertTrigger();
  void RunAlertTriggers(int flowIndex, AlertTrigger own, AlertTrigger binding);
  void SpawnStaffModal(FreeFlowEntry& entry, bool translate);
  void OnStaffModalContinue();
  void RemoveStaffModal();

  Needed<Object> OverlayObject;
  Needed<Template> StaffModal, HighlightBox;
  bool RemoveSaveOnStartup = false;

  /// What each login begins with, so that one team's progress isn't another's.
  std::vector<FreeFlowEntry> untouchedEntries;
  /// Its `FlowIndex`.
  int ShownEntry = 0;
  Ref<TutorialStaff_Modal> ShownStaffModal;
  Ref<HighlightTextBox> ShownHighlightTextBox;
  Callback<> ModalContinueCallback;
};

}  // namespace vexa
