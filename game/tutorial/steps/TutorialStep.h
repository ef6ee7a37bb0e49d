#pragma once

#include "game/tutorial/steps/TutorialState.h"
#include "game/tutorial/steps/TutorialTypeData.h"

namespace vexa {

class TutorialType;

/// One step of the forced tutorial: which it is, and on which page. What it shows is up to the step type beside it.
class TutorialStep : public Component {
  COMPONENT(TutorialStep)

 public:
  /// Makes the start call, if there is one, then opens the page and shows the guidance.
  void InitializeTutorialStep();
  void CompleteTutorialStep();
  /// Hands the options to the next step.
  void CompleteTutorialStep(const PageOptions& pageOptions);
  /// The fields go with the step's complete call.
  void CompleteTutorialStep(const WebFields& postData);
  void CloseTutorialStep(Callback<> callback) { GetTutorialTypeData()->CloseTutorialStep(std::move(callback)); }
  void OnMaskPressed() { GetTutorialTypeData()->OnMaskPressed(); }
  void OnFinishedLoading() { GetTutorialTypeData()->OnFinishedLoading(); }

  Ref<TutorialTypeData> GetTutorialTypeData() const;
  bool AllowTopBarHighlighting() const { return GetTutorialTypeData()->AllowTopBarHighlighting; }
  /// For whoever puts steps together: its place among its siblings becomes its `Index`.
  void UpdateTutorialIndex() { Index = GetObject().SiblingIndex(); }

  int Index = 0;
  PageState pageState = PageState::EMPTY;
  TutorialState Name = TutorialState::LANDING_PAGE;
  /// For analytics. `Step` is the number of its name.
  int Part = 0, Step = 0, Substep = 0;
  bool LogOnComplete = true;
  /// Met first after a login, it is completed unseen.
  bool SkipOnStartup = false;
  /// Runs once, when the step completes without a server call.
  Callback<> OnCompleteCallback;

 private:
  void Wake() override { Step = static_cast<int>(Name); }

  Needed<TutorialType> Type;
  bool IsInitalized = false;
};

}  // namespace vexa
