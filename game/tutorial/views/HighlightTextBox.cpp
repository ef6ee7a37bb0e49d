#include "game/tutorial/views/HighlightTextBox.h"

#include "engine/motion/Animator.h"
#include "engine/ui/Label.h"
#include "game/tutorial/views/StaffPortrait.h"

namespace vexa {

DESCRIBE_COMPONENT(HighlightTextBox, TutorialTextBox, portrait, characterGlow, speaker)

void HighlightTextBox::SetupTextBox(std::string text, vexa::TalkingCharacter talkingCharacter,
                                    Direction arrowDirection) {
  SetContent(std::move(text), arrowDirection);
  TalkingCharacter = talkingCharacter;
  portrait->Show(talkingCharacter);
  speaker->SetText(StaffPortrait::TitleOf(talkingCharacter));
  characterGlow->SetActive(talkingCharacter != vexa::TalkingCharacter::None);
}

void HighlightTextBox::ShowTextBox() {
  animator->ResetTrigger("Shake");
  animator->SetBool("IsHidden", false);
}

void HighlightTextBox::HideTextBox() { animator->SetBool("IsHidden", true); }

void HighlightTextBox::ShakeTextBox() { animator->SetTrigger("Shake"); }

}  // namespace vexa
