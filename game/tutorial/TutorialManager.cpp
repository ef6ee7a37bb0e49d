#include "game/tutorial/TutorialManager.h"

#include <algorithm>

namespace vexa {

DESCRIBE_COMPONENT(TutorialManager, Component)

void TutorialManager::Init(std::string_view serverStatus) {
  if (serverStatus == "finished") currentStep = Tutorials.size();
}

void TutorialManager::NextForcedTutorial(bool isInit) {
  if (CheckForForcedTutorial()) OnStepStarted.Raise(Tutorials[currentStep], isInit);
}

void TutorialManager::StartTestingTutorial(int tutorialStepIndex) {
  currentStep = std::max(tutorialStepIndex, 0);
  NextForcedTutorial(false);
}

bool TutorialManager::AllowTopBarHighlighting() const {
  if (!CheckForForcedTutorial()) return true;
  const std::size_t next = currentStep + 1;
  return next < Tutorials.size() && Tutorials[next].typeData.AllowTopBarHighlighting;
}

TutorialTypeData TutorialManager::GetCurrentTutorialTypeData() const {
  return CheckForForcedTutorial() ? Tutorials[currentStep].typeData : TutorialTypeData();
}

void TutorialManager::CompleteTutorialStep() {
  if (CheckForForcedTutorial()) ++currentStep;
}

}  // namespace vexa
