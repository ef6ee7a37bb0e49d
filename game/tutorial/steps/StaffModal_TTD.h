#pragma once

#include <string>

#include "engine/assets/Template.h"
#include "game/tutorial/TalkingCharacter.h"
#include "game/tutorial/steps/TutorialTypeData.h"

namespace vexa {

class TutorialStaff_Modal;

/// A step in which a member of the staff says something in a pop-up, whose button completes it.
class StaffModal_TTD : public TutorialTypeData {
  COMPONENT(StaffModal_TTD)

 public:
  void InitializeTutorialStep() override;
  void StartTutorialStep() override;
  void CompleteTutorialStep() override { FinishStep(); }

 private:
  void CleanUp() override;

  /// A term below "Tutorial/".
  std::string TextTranslationPath;
  TalkingCharacter Character = TalkingCharacter::Coach;
  Needed<Template> TutorialStaffModal;

  Ref<TutorialStaff_Modal> StaffModal;
};

}  // namespace vexa
