#pragma once

#include "game/tutorial/views/TutorialTextBox.h"

namespace vexa {

/// A line of text at a control of the match viewer. It reports that it has come or gone a second after it was told to.
class HighlightTextBoxSlim : public TutorialTextBox {
  COMPONENT(HighlightTextBoxSlim)

 public:
  void SetupTextBox(std::string text, float boxWidth, Direction arrowDirection);
  void ShowTextBox() { StartTask(Turn(true)); }
  void HideTextBox() { StartTask(Turn(false)); }

 private:
  /// What can't be pressed needs no pointer, which would only cover what is behind it.
  void Update() override { body->SetActive(!IsTargetDisabled()); }
  Task Turn(bool on);
};

}  // namespace vexa
