#pragma once

#include <vector>

#include "game/app/Singleton.h"
#include "game/tutorial/TutorialStep.h"

namespace vexa {

/// The forced tutorial, as far as navigation must know it. The game has no steps yet, so it answers "not running".
class TutorialManager : public Singleton<TutorialManager> {
  COMPONENT(TutorialManager)

 public:
  /// For a new device: from the first step.
  void Init() { currentStep = 0; }
  /// For a known team: moves to a step that fits the server's status, and past the last one for "finished".
  void Init(std::string_view serverStatus);
  /// Starts the current step. `isInit` tells that the app has just logged in.
  void NextForcedTutorial(bool isInit);
  /// For developers: goes on from this step, also when the tutorial was finished.
  void StartTestingTutorial(int tutorialStepIndex);

  /// Whether a step is still to be done. Meanwhile the player can't go back or home.
  bool CheckForForcedTutorial() const { return currentStep < Tutorials.size(); }
  /// Whether the top bar may show its marks: always outside the tutorial, and within it as the next step says.
  bool AllowTopBarHighlighting() const;
  /// Outside the tutorial it asks for nothing.
  TutorialTypeData GetCurrentTutorialTypeData() const;
  void CompleteTutorialStep();
  /// Told when the load screen has gone.
  void FinshedLoading() { OnFinishedLoading.Raise(); }

  std::vector<TutorialStep> Tutorials;
  /// With the step that starts, and whether the app has just logged in.
  Event<TutorialStep, bool> OnStepStarted;
  /// For a step that waits for its page.
  Event<> OnFinishedLoading;

 private:
  std::size_t currentStep = 0;
};

}  // namespace vexa
