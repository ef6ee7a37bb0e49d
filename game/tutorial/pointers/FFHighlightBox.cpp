/*
 * Drives the box through two animator flags, IsHidden for the speaker and IsOpen for the message,
 * while the fields of the same names follow later, in the OnFinished handlers. ActivateAndOpen()
 * and CloseAndDeactivate() each leave a pending flag for the matching handler, so that showing
 * leads on to opening, and closing to hiding.
 */
#include "game/tutorial/pointers/FFHighlightBox.h"

#include <utility>

#include "engine/motion/Animator.h"
#include "engine/ui/Label.h"
#include "game/tutorial/views/StaffPortrait.h"

namespace vexa {

DESCRIBE_COMPONENT(FFHighlightBox, FreeFlowObject, animator, label, speaker, portrait, upArrow, downArrow, leftArrow,
                   leftUpArrow, leftDownArrow, rightArrow, rightUpArrow, rightDownArrow, OnFinishedShowing,
                   OnFinishedOpening, OnFinishedClosing, OnFinsihedHiding, OnHighlightFinshed)

namespace {

using enum FreeFlowArrowDirection;

/// The box opens away from its arrow: 1 to the right, -1 to the left, 0 from its middle.
int OpeningDirection(FreeFlowArrowDirection arrow) {
  if (arrow == LeftUp || arrow == Left || arrow == LeftDown) return 1;
  if (arrow == RightUp || arrow == Right || arrow == RightDown) return -1;
  return 0;
}

}  // namespace

void FFHighlightBox::Initialize(FreeFlowArrowDirection arrowDirection, vexa::TalkingCharacter talkingCharacter,
                                std::string message, bool isAnimating) {
  Initialize(arrowDirection, isAnimating);
  animator->SetInteger("OpeningDirection", OpeningDirection(arrowDirection));
  TalkingCharacter = talkingCharacter;
  portrait->Show(talkingCharacter);
  speaker->SetText(StaffPortrait::TitleOf(talkingCharacter));
  label->SetText(std::move(message));
}

void FFHighlightBox::Initialize(FreeFlowArrowDirection arrowDirection, bool isAnimating) {
  ArrowDirection = arrowDirection;
  IsArrowAnimating = isAnimating;
  // At most one of the eight is on: LeftUp turns on leftUpArrow alone, and None turns them all
  // off, so a box that is set up again keeps no old arrow.
  upArrow->SetActive(arrowDirection == Up);
  downArrow->SetActive(arrowDirection == Down);
  leftUpArrow->SetActive(arrowDirection == LeftUp);
  leftArrow->SetActive(arrowDirection == Left);
  leftDownArrow->SetActive(arrowDirection == LeftDown);
  rightUpArrow->SetActive(arrowDirection == RightUp);
  rightArrow->SetActive(arrowDirection == Right);
  rightDownArrow->SetActive(arrowDirection == RightDown);
  animator->SetBool("IsArrowAnimating", isAnimating);
}

// Unlike the base's versions, these two leave the group's alpha alone, and the IsHidden field
// doesn't change until a handler sets it.
void FFHighlightBox::Activate() { animator->SetBool("IsHidden", false); }
void FFHighlightBox::Deactivate() { animator->SetBool("IsHidden", true); }
void FFHighlightBox::Open() { animator->SetBool("IsOpen", true); }
void FFHighlightBox::Close() { animator->SetBool("IsOpen", false); }
void FFHighlightBox::Highlight() { animator->SetTrigger("Highlight"); }

void FFHighlightBox::ActivateAndOpen() {
  // Drops a pending hide: if the box is still closing, OnFinishedClosing() then won't deactivate
  // it.
  deactivateOnClosing = false;
  openOnActivation = true;
  Activate();
  // One that is shown already, as while it closes, has no animation to wait for.
  if (!IsHidden && !animator->IsInState("hiding")) OnFinishedShowing();
}

void FFHighlightBox::CloseAndDeactivate() {
  openOnActivation = false;
  deactivateOnClosing = true;
  Close();
  // Nor has one that never opened, whose speaker would stay for ever.
  if (!IsOpen) OnFinishedClosing();
}

void FFHighlightBox::OnFinishedShowing() {
  IsHidden = false;
  // The flag is cleared as it is read, so a later Activate() on its own shows the speaker without
  // opening the message.
  if (std::exchange(openOnActivation, false)) Open();
}

void FFHighlightBox::OnFinishedClosing() {
  IsOpen = false;
  if (std::exchange(deactivateOnClosing, false)) Deactivate();
}

void FFHighlightBox::OnHighlightFinshed() { animator->ResetTrigger("Highlight"); }

}  // namespace vexa
