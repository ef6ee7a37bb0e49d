#pragma once

#include <string>
#include <vector>

#include "engine/assets/Template.h"
#include "engine/motion/Tween.h"
#include "game/tutorial/steps/TutorialTypeData.h"
#include "game/tutorial/views/HighlightTextBoxSlim.h"

namespace vexa {

/// Several small boxes at once, each at a control of the match viewer. The current step is the parent; each of its
/// linked steps owns one box, and all end together.
class HighlightTextBoxSlim_TTD : public TutorialTypeData {
  COMPONENT(HighlightTextBoxSlim_TTD)

 public:
  /// For the time in which something covers the controls.
  void SetVisibility(bool isShown);
  /// What the next completion means: 0 ends the group; 1 and up only logs that linked step, with the round.
  void SetTriggers(int triggerIndex, int roundIndex);
  bool AreTextBoxesHidden() const;

  void InitializeTutorialStep() override;
  void LoadTutorialPage(PageState pageState) override;
  void StartTutorialStep() override;
  void HideBeforeClosing() override;
  void CompleteTutorialStep() override;
  int LastIndex() const override;

 private:
  bool IsParent() const { return !LinkedTextBoxSlimTutorialSteps.empty(); }
  std::vector<Ref<HighlightTextBoxSlim_TTD>> Linked() const;
  void CreateBox();
  void RoundUpTutorialCompletion();
  void CleanUp() override;

  std::vector<Optional<TutorialStep>> LinkedTextBoxSlimTutorialSteps;
  /// A term below "Tutorial/".
  std::string TextTranslationPath;
  Direction ArrowDirection = Direction::None;
  float BoxWidth = 40;
  float SpawnDelay = 0.1f;
  /// The control that the box stands beside: see `TutorialTarget`.
  std::string Target;
  /// From that place; without a target, from the middle of the screen.
  Vec2 SpawnPosition{0};
  Needed<Template> HighlightTextBox;

  Ref<HighlightTextBoxSlim> TextBox;
  std::vector<TweenId> pendingShows;
  int TriggerIndex = 0;
  bool IsCompleted = false;
};

}  // namespace vexa
