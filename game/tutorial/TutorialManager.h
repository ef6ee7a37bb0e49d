#pragma once

#include <vector>

#include "game/app/Singleton.h"
#include "game/tutorial/TutorialStep.h"

namespace vexa {

/// The forced tutorial, as far as navigation must know it. The game has no steps yet, so it answers "not running".
class TutorialManager : public Singleton<TutorialManager> {
  COMPONENT(TutorialManager)

 public:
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
  /// For a step that waits for its page.
  Event<> OnFinishedLoading;

 private:
  std::size_t currentStep = 0;
};

}  // namespace vexa
