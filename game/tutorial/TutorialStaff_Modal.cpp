#include "game/tutorial/TutorialStaff_Modal.h"

#include "engine/motion/Tween.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/TopBarV3.h"

namespace vexa {
namespace {

constexpr float kIntroSeconds = 0.35f;
constexpr float kIntroRise = 40;
constexpr float kCloseSeconds = 0.15f;

}  // namespace

DESCRIBE_COMPONENT(TutorialStaff_Modal, Component, UIHolder, closeEffectHolder, closeEffectAnimObject,
                   staffImageAnimationObject, coachImage, financeImage, sportsImage, messageTxt, textCanvasGroup,
                   continueBtn)

void TutorialStaff_Modal::Init(std::string message, TalkingCharacter character, std::string_view buttonText,
                               Callback<> onContinue) {
  ContinueCallback = std::move(onContinue);
  messageTxt->SetText(std::move(message));
  continueBtn->Setup(buttonText, MainButtonColorPreset::ORANGE_IMPORTANT,
                     {this, &TutorialStaff_Modal::OnCloseClickEvent});
  SetStaffImage(character);
  IntroAnimation();
}

void TutorialStaff_Modal::SetStaffImage(TalkingCharacter character) {
  coachImage->SetActive(character == TalkingCharacter::Coach);
  financeImage->SetActive(character == TalkingCharacter::Finance);
  sportsImage->SetActive(character == TalkingCharacter::SportsDirector);
}

void TutorialStaff_Modal::IntroAnimation() {
  textCanvasGroup->SetAlpha(0);
  Tween::Alpha(textCanvasGroup, 1, kIntroSeconds);
  staffImageAnimationObject->SetAnchoredPosition({staffImageAnimationObject->AnchoredPosition().x, -kIntroRise});
  Tween::MoveAnchored(staffImageAnimationObject, Axis::Y, 0, kIntroSeconds);
}

void TutorialStaff_Modal::OnCloseClickEvent() {
  UIHolder->SetActive(false);
  closeEffectHolder->SetActive(true);
  Tween::Move(closeEffectAnimObject, PageManager::Instance()->topBar->helpBtn->GetObject().Position(), kCloseSeconds);
  Tween::Resize(closeEffectAnimObject, Vec2(0), kCloseSeconds).Then(ContinueCallback);
}

}  // namespace vexa
