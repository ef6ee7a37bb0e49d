/*
 * Pairs the base's alpha switch with animator triggers: the hand is made visible before its
 * gesture starts. HideHand() only sets a flag, which OnFinishedClosing() takes up and clears.
 */
#include "game/tutorial/pointers/FFHand.h"

#include <utility>

namespace vexa {

DESCRIBE_COMPONENT(FFHand, FreeFlowObject, handAnimator, OnFinishedClosing)

void FFHand::ActivateAndShow() {
  Activate();
  handAnimator->SetTrigger("start");
}

void FFHand::DeactivateAndHide() {
  Deactivate();
  handAnimator->SetTrigger("end");
}

void FFHand::Initialize() {
  handAnimator->ResetTrigger("start");
  handAnimator->ResetTrigger("end");
}

void FFHand::OnFinishedClosing() {
  if (std::exchange(HideOnEnd, false)) DeactivateAndHide();
}

}  // namespace vexa
