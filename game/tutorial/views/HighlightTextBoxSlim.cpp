#include "game/tutorial/views/HighlightTextBoxSlim.h"

#include "engine/motion/Animator.h"

namespace vexa {

DESCRIBE_COMPONENT(HighlightTextBoxSlim, TutorialTextBox)

void HighlightTextBoxSlim::SetupTextBox(std::string text, float boxWidth, Direction arrowDirection) {
  SetContent(std::move(text), arrowDirection);
  body->SetWidth(boxWidth);
}

Task HighlightTextBoxSlim::Turn(bool on) {
  // A trigger that found nothing to do would undo this one later.
  animator->ResetTrigger(on ? "hide" : "show");
  animator->SetTrigger(on ? "show" : "hide");
  co_await Seconds(1);
  on ? OnFinishedShowing() : OnFinishedHidding();
}

}  // namespace vexa
