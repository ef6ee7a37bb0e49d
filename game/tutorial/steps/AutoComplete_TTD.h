#pragma once

#include "game/tutorial/steps/TutorialTypeData.h"

namespace vexa {

/// A step that only counts for analytics: it is over as soon as it starts.
class AutoComplete_TTD : public TutorialTypeData {
  COMPONENT(AutoComplete_TTD)

 public:
  void InitializeTutorialStep() override {}
  void StartTutorialStep() override;
  void CompleteTutorialStep() override { FinishStep(); }
  void OnFinishedLoading() override {}
};

}  // namespace vexa
