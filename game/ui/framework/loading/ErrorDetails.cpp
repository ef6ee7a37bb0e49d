#include "game/ui/framework/loading/ErrorDetails.h"

#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(ErrorDetails, Component, animatingHolder, expandIcon, shrinkIcon, expandButton, expandTextGroup,
                   exceptionMessageTxt, normalHight, expandedHight, Toggle)

constexpr float kStepSeconds = 0.25f;

void ErrorDetails::Offer(const std::string& exception) {
  Tween::Cancel(motion);
  expandTextGroup->SetAlpha(0);
  expandTextGroup->SetActive(false);
  animatingHolder->SetHeight(normalHight);
  expandButton->SetActive(!exception.empty());
  exceptionMessageTxt->SetPlainText(exception);
  ShowIcon(false);
}

void ErrorDetails::Toggle() {
  if (Tween::IsRunning(motion)) return;
  expandTextGroup->IsActive() ? Fold() : Unfold();
}

void ErrorDetails::Unfold() {
  ShowIcon(true);
  const auto showText = [this] {
    expandTextGroup->SetActive(true);
    motion = Tween::Alpha(expandTextGroup, 1, kStepSeconds);
  };
  motion = Tween::Resize(animatingHolder, Axis::Y, expandedHight, kStepSeconds).Then({this, showText});
}

void ErrorDetails::Fold() {
  ShowIcon(false);
  const auto shrink = [this] {
    expandTextGroup->SetActive(false);
    motion = Tween::Resize(animatingHolder, Axis::Y, normalHight, kStepSeconds);
  };
  motion = Tween::Alpha(expandTextGroup, 0, kStepSeconds).Then({this, shrink});
}

void ErrorDetails::ShowIcon(bool unfolded) {
  expandIcon->SetActive(!unfolded);
  shrinkIcon->SetActive(unfolded);
}

}  // namespace vexa
