#pragma once

#include "game/tutorial/TalkingCharacter.h"
#include "game/tutorial/views/TutorialTextBox.h"

namespace vexa {

class StaffPortrait;

/// A member of the staff says what to tap. Its animations tell when it has come and gone.
class HighlightTextBox : public TutorialTextBox {
  COMPONENT(HighlightTextBox)

 public:
  void SetupTextBox(std::string text, vexa::TalkingCharacter talkingCharacter, Direction arrowDirection);
  /// As soon as what it points at is there.
  void ShowTextBox();
  void HideTextBox();
  void ShakeTextBox();

  vexa::TalkingCharacter TalkingCharacter = vexa::TalkingCharacter::None;

 private:
  void PutSpeakerOnTheRight();
  Task ShowBesideTarget();

  Needed<StaffPortrait> portrait;
  Needed<Object> characterGlow;
  Needed<Label> speaker;
};

}  // namespace vexa
