/*
 * Shows a pop-up in which a member of the staff speaks, with either one button or a yes and a no.
 * Each way of setting it up prepares its buttons and ends in Fill, which sets the content and
 * starts the intro. Continue hides the pop-up, shows the closing effect and hands the stored
 * callback to FlyToHelpButton. The answers to a question go straight to their buttons and skip
 * that effect.
 */
#include "game/tutorial/views/TutorialStaff_Modal.h"

#include "engine/motion/Tween.h"
#include "game/tutorial/views/FlyToHelpButton.h"
#include "game/tutorial/views/StaffPortrait.h"

namespace vexa {
namespace {

constexpr float kIntroSeconds = 0.35f;
constexpr float kIntroRise = 40;

}  // namespace

DESCRIBE_COMPONENT(TutorialStaff_Modal, Component, UIHolder, closeEffectHolder, closeEffectAnimObject,
                   staffImageAnimationObject, portrait, speaker, messageTxt, textCanvasGroup, continueBtn, yesBtn,
                   noBtn)

void TutorialStaff_Modal::Init(std::string message, TalkingCharacter character, std::string_view buttonText,
                               Callback<> onContinue) {
  // Kept here because the button runs Continue, and the callback has to wait for the end of the
  // flight.
  ContinueCallback = std::move(onContinue);
  continueBtn->Setup(buttonText, MainButtonColorPreset::ORANGE_IMPORTANT, {this, &TutorialStaff_Modal::Continue});
  Fill(TutorialStaffModalType::Continue, std::move(message), character);
}

void TutorialStaff_Modal::Init(std::string message, TalkingCharacter character, Callback<> onContinue) {
  Init(std::move(message), character, "Buttons/Awesome", std::move(onContinue));
}

void TutorialStaff_Modal::Init(std::string message, TalkingCharacter character, Callback<> onYes, Callback<> onNo) {
  yesBtn->Setup("Buttons/Confirm", MainButtonColorPreset::ORANGE_IMPORTANT, std::move(onYes));
  noBtn->Setup("Buttons/Cancel", MainButtonColorPreset::ORANGE_IMPORTANT, std::move(onNo));
  Fill(TutorialStaffModalType::YesOrNo, std::move(message), character);
}

void TutorialStaff_Modal::Fill(TutorialStaffModalType type, std::string message, TalkingCharacter character) {
  // All three are switched each time, so what shows depends on the type alone and not on how the
  // buttons stood before.
  continueBtn->SetActive(type == TutorialStaffModalType::Continue);
  yesBtn->SetActive(type == TutorialStaffModalType::YesOrNo);
  noBtn->SetActive(type == TutorialStaffModalType::YesOrNo);
  messageTxt->SetText(std::move(message));
  speaker->SetText(StaffPortrait::TitleOf(character));
  portrait->Show(character);
  IntroAnimation();
}

void TutorialStaff_Modal::IntroAnimation() {
  textCanvasGroup->SetAlpha(0);
  Tween::Alpha(textCanvasGroup, 1, kIntroSeconds);
  // Only y is set, to 40 below its resting place at 0, and the image rises from there while the
  // text fades in. Its x stays as laid out.
  staffImageAnimationObject->SetAnchoredPosition({staffImageAnimationObject->AnchoredPosition().x, -kIntroRise});
  Tween::MoveAnchored(staffImageAnimationObject, Axis::Y, 0, kIntroSeconds);
}

void TutorialStaff_Modal::Continue() {
  // The holder's state doubles as the mark that closing has begun: a second tap during the flight
  // ends here, and the callback isn't handed over twice.
  if (!UIHolder->IsActive()) return;
  UIHolder->SetActive(false);
  closeEffectHolder->SetActive(true);
  FlyToHelpButton(closeEffectAnimObject, ContinueCallback);
}

}  // namespace vexa
