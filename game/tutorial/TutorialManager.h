#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/app/Singleton.h"
#include "game/tutorial/steps/TutorialStep.h"

namespace engine {
class Label;
class Template;
}  // namespace engine

namespace vexa {

class TutorialMask;

/// Leads a new player through the forced tutorial, step by step. While it runs, a page completes the current step in
/// place of its key action. Whatever concerns the current step does nothing without one.
class TutorialManager : public Singleton<TutorialManager> {
  COMPONENT(TutorialManager)

 public:
  static constexpr int TUTORIAL_VERSION = 4;

  /// For a new device: from the first step. Both forms replace the steps, overlay and boxes of an earlier login.
  void Init();
  /// For a known team: from the stored position, as far as that fits the server's status.
  void Init(std::string_view serverStatus);
  /// A position outside these becomes the last.
  void ServerStepCheck(int firstStepIndex, int lastStepIndex);

  /// The gate: whether a step is still to be done. Meanwhile the player can't go back or home.
  bool CheckForForcedTutorial();
  static bool IsRunning() { return Instance()->CheckForForcedTutorial(); }
  /// Runs the step at the position. `isInit` tells that the app has just logged in.
  void NextForcedTutorial(bool isInit);

  /// None outside the tutorial.
  Ref<TutorialTypeData> GetCurrentTutorialTypeData() const;
  /// Of the first step behind this `Index`, by default the current one's; or none.
  Ref<TutorialTypeData> GetNextTutorialTypeData(int currentIndex = -1) const;
  Ref<TutorialTypeData> GetPreviousTutorialTypeData() const;
  /// Whether the top bar may show its marks: always outside the tutorial, and within it as the next step says.
  bool AllowTopBarHighlighting();
  /// Told when the load screen has gone.
  void FinshedLoading();

  /// Takes a step's box away, and then runs the callback. Steps without a box never run it.
  void CloseTutorialStep(Callback<> callback);
  // These close the mask's opening, so that nothing is tapped until the next step.
  void CompleteTutorialStep(bool overlayBlock = true);
  void CompleteTutorialStep(const PageOptions& pageOptions);
  void CompleteTutorialStep(const WebFields& postData);
  // These leave the mask alone.
  void ReInitializeTutorialStep();
  void ReCompleteTutorialStep() { CompleteTutorialStep(false); }

  /// Moves behind this `Index`, by default the position's, and stores that when the current step is a checkpoint.
  void UpdateTutorialProgress(std::optional<int> currentStepNumber = {});
  void LogTutorialStepEnded(const TutorialStep& step) const;
  void DeactivateStepLogging();
  /// Hands over to the hints. A team that has finished comes through here at every login.
  void EndForcedTutorial();
  /// Enters the team for its first tournament, once.
  void CreateEntrance();

  void OverlayBlock();
  void OverlayClear();
  void OverlayActive();
  /// With an opening over the first of these objects, and the second lit: see `TutorialTarget`.
  void OverlayActive(std::string screenMask, std::string spotlight = {}, bool dims = true);
  void OnMaskPressed();

  /// For admins: goes on from this step, also when the tutorial was finished. Nothing is stored or reported.
  void StartTestingTutorial(int tutorialStepIndex);
  void EndTestingTutorial();

  /// Its children are the steps.
  Needed<Template> TutorialSteps;
  /// By rising `Index`.
  std::vector<Ref<TutorialStep>> Tutorials;
  /// The `Index` at which the next step is looked up.
  int CurrentStepNumber = kUnread;
  Ref<TutorialStep> CurrentStep;
  bool IsInitialized = false;
  bool TurnOffTutorial = false;

 private:
  static constexpr int kUnread = -1;

  void Update() override;

  void CreateSteps();
  void DestroySteps();
  void ReadPosition();
  void SavePosition() const;
  Ref<TutorialStep> FirstStepFrom(int index) const;

  Needed<Template> TutorialOverlay;
  Needed<Object> SimulationOverlay;
  Needed<Label> SimulationInput;

  bool TestForcedTutorial = false;
  int SimulatedStepNumber = 0;
  Ref<Object> TutorialStepObject, OverlayObject;
  Ref<TutorialMask> OverlayMask;
};

}  // namespace vexa
