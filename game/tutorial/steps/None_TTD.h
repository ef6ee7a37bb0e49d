#pragma once

#include "game/tutorial/steps/TutorialTypeData.h"

namespace vexa {

/// A step that shows nothing and leaves its page free, until the page completes it.
class None_TTD : public TutorialTypeData {
  COMPONENT(None_TTD)

 public:
  void InitializeTutorialStep() override;
  void StartTutorialStep() override { SetTopBar(); }
  void CompleteTutorialStep() override { FinishStep(); }
  void OnFinishedLoading() override {}

 private:
  void CleanUp() override;
};

}  // namespace vexa
