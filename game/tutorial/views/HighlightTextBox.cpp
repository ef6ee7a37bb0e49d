/*
 * Fills the text box in which a member of the staff speaks, and shows, hides and shakes it through
 * the animator's parameters. ShowTextBox starts a task that waits, frame by frame, for the target
 * to be found. Showing and hiding both stop earlier tasks first, so a box hidden during the wait
 * doesn't come up late.
 */
#include "game/tutorial/views/HighlightTextBox.h"

#include "engine/motion/Animator.h"
#include "engine/ui/Label.h"
#include "game/tutorial/views/StaffPortrait.h"

namespace vexa {

DESCRIBE_COMPONENT(HighlightTextBox, TutorialTextBox, portrait, characterGlow, speaker)

constexpr float kTextIndent = 12;

void HighlightTextBox::SetupTextBox(std::string text, vexa::TalkingCharacter talkingCharacter,
                                    Direction arrowDirection) {
  SetContent(std::move(text), arrowDirection);
  TalkingCharacter = talkingCharacter;
  portrait->Show(talkingCharacter);
  speaker->SetText(StaffPortrait::TitleOf(talkingCharacter));
  characterGlow->SetActive(talkingCharacter != vexa::TalkingCharacter::None);
  // The head juts out of the box just where an arrow to the top bar's Home stands.
  if (arrowDirection == Direction::Up) PutSpeakerOnTheRight();
}

void HighlightTextBox::PutSpeakerOnTheRight() {
  const float width = portrait->GetObject().Width();
  const auto move = [](Object& part, float by) { part.SetAnchoredPosition(part.AnchoredPosition() + Vec2(by, 0)); };
  // Mirrors the portrait's distance from the edge: in a body 600 wide, a portrait 100 wide at x =
  // 20 moves by 600 - 100 - 40 = 460. The texts move by 12 - 100 = -88, into the room it left.
  const float across = body->Width() - width - 2 * portrait->GetObject().AnchoredPosition().x;
  move(portrait->GetObject(), across);
  move(*characterGlow, across);
  for (const Ref<Label>& text : std::initializer_list<Ref<Label>>{speaker, label})
    move(text->GetObject(), kTextIndent - width);
}

void HighlightTextBox::ShowTextBox() {
  StopAllTasks();
  StartTask(ShowBesideTarget());
}

Task HighlightTextBox::ShowBesideTarget() {
  while (IsTargetMissing()) co_await NextFrame();
  // A shake asked for before the box came up would otherwise still be waiting and play now.
  animator->ResetTrigger("Shake");
  animator->SetBool("IsHidden", false);
}

void HighlightTextBox::HideTextBox() {
  StopAllTasks();
  animator->SetBool("IsHidden", true);
}

void HighlightTextBox::ShakeTextBox() { animator->SetTrigger("Shake"); }

}  // namespace vexa
