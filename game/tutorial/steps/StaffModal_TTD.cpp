/*
 * Builds the pop-up inactive at initialisation, then activates and fills it at the start. Its
 * callback goes through the manager to complete the step, and clean-up destroys it.
 */
#include "game/tutorial/steps/StaffModal_TTD.h"

#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/views/TutorialStaff_Modal.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(StaffModal_TTD, TutorialTypeData, TextTranslationPath, Character, TutorialStaffModal)

void StaffModal_TTD::InitializeTutorialStep() {
  TutorialManager::Instance()->OverlayClear();
  StaffModal = TutorialStaffModal->Instantiate<TutorialStaff_Modal>(&GetObject());
  // Else it would show empty through the fading load screen.
  StaffModal->SetActive(false);
}

void StaffModal_TTD::StartTutorialStep() {
  SetTopBar();
  // A pop-up that is active has been filled already, so starting again neither resets its text nor
  // hands it another callback.
  if (!MayShow() || StaffModal->IsActive()) return;
  StaffModal->SetActive(true);
  StaffModal->Init(LocalizeHelper::Get("Tutorial/" + TextTranslationPath), Character,
                   {this, [] { TutorialManager::Instance()->CompleteTutorialStep(); }});
}

void StaffModal_TTD::CleanUp() {
  if (StaffModal) StaffModal->GetObject().Destroy();
}

}  // namespace vexa
