/*
 * Sets a view's vertical scrolling from BlockScrolling whenever the step number changes, and puts
 * the view's own setting back when the tutorial no longer runs.
 */
#include "game/tutorial/views/TutorialContentScrollBlocker.h"

#include "game/tutorial/TutorialManager.h"

namespace vexa {

DESCRIBE_COMPONENT(TutorialContentScrollBlocker, Component, scrollRect)

void TutorialContentScrollBlocker::Update() {
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  if (!TutorialManager::IsRunning()) {
    if (lastStatusIndex > 0 && oldStatus) scrollRect->SetVertical(*oldStatus);
    return;
  }
  if (!tutorial->CurrentStep || tutorial->CurrentStepNumber == lastStatusIndex) return;
  lastStatusIndex = tutorial->CurrentStepNumber;
  // Read once, before the first change, so that a blocked state isn't taken for the view's own.
  if (!oldStatus) oldStatus = scrollRect->IsVertical();
  scrollRect->SetVertical(!tutorial->GetCurrentTutorialTypeData()->BlockScrolling);
}

}  // namespace vexa
