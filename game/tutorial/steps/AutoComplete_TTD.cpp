/*
 * Sets the top bar, then asks the manager to complete the step at once.
 */
#include "game/tutorial/steps/AutoComplete_TTD.h"

#include "game/tutorial/TutorialManager.h"

namespace vexa {

DESCRIBE_COMPONENT(AutoComplete_TTD, TutorialTypeData)

void AutoComplete_TTD::StartTutorialStep() {
  SetTopBar();
  TutorialManager::Instance()->CompleteTutorialStep();
}

}  // namespace vexa
