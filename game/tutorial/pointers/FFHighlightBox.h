#pragma once

#include <string>

#include "game/tutorial/TalkingCharacter.h"
#include "game/tutorial/pointers/FreeFlowObject.h"

namespace engine {
class Animator;
class Label;
}  // namespace engine

namespace vexa {

class StaffPortrait;

ENUM(FreeFlowArrowDirection, None, Up, Down, LeftUp, Left, LeftDown, RightUp, Right, RightDown);

/// A member of the staff with a message and an arrow. Activated, it shows the speaker; opened, also what they say.
class FFHighlightBox : public FreeFlowObject {
  COMPONENT(FFHighlightBox)

 public:
  void Initialize(FreeFlowArrowDirection arrowDirection, vexa::TalkingCharacter talkingCharacter, std::string message,
                  bool isAnimating);
  void Initialize(FreeFlowArrowDirection arrowDirection, bool isAnimating);

  void Activate() override;
  void Deactivate() override;
  void Open();
  void Close();
  // The second half of each waits for the first's animation, and is dropped when the other is asked for meanwhile.
  void ActivateAndOpen();
  void CloseAndDeactivate();
  /// Draws the eye to it once more.
  void Highlight();

  bool IsOpen = false;
  bool IsArrowAnimating = false;
  vexa::TalkingCharacter TalkingCharacter = vexa::TalkingCharacter::None;
  FreeFlowArrowDirection ArrowDirection = FreeFlowArrowDirection::None;

 private:
  void OnFinishedShowing();
  void OnFinishedOpening() { IsOpen = true; }
  void OnFinishedClosing();
  void OnFinsihedHiding() { IsHidden = true; }
  void OnHighlightFinshed();

  Needed<Animator> animator;
  Needed<Label> label, speaker;
  Needed<StaffPortrait> portrait;
  Needed<Object> upArrow, downArrow, leftArrow, leftUpArrow, leftDownArrow, rightArrow, rightUpArrow, rightDownArrow;

  bool openOnActivation = false;
  bool deactivateOnClosing = false;
};

}  // namespace vexa
