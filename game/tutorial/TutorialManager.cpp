#include "game/tutorial/TutorialManager.h"

#include <algorithm>

namespace vexa {

DESCRIBE_COMPONENT(TutorialManager, Component)

namespace {

/// The steps that can be current while the server reports a status.
struct StatusRange {
  std::string_view status;
  std::size_t first, last;
};

constexpr StatusRange kStatusRanges[] = {
    {"create", 4, 5},          {"pick_player", 5, 9},      {"ladder", 9, 16},
    {"ladder_reward", 16, 19}, {"ladder_mission", 19, 21}, {"youth_create", 21, 22},
    {"youth_spin", 22, 24},    {"youth_respin", 24, 25},   {"youth_accept_spin", 25, 26},
};

}  // namespace

void TutorialManager::Init(std::string_view serverStatus) {
  if (serverStatus == "finished") currentStep = Tutorials.size();
  for (const auto& [status, first, last] : kStatusRanges)
    if (status == serverStatus && (currentStep < first || currentStep > last)) currentStep = last;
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
