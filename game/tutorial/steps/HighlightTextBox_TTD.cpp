/*
 * Makes the box at initialisation, shows it after a delay and slides it into place. Two routes
 * take it away again and meet in RoundUpTutorialCompletion(): completing finishes the step, while
 * closing runs the caller's callback. Both wait for OnHide, unless the box is hidden already.
 */
#include "game/tutorial/steps/HighlightTextBox_TTD.h"

#include <utility>

#include "game/tutorial/TutorialManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(HighlightTextBox_TTD, TutorialTypeData, TextTranslationPath, Character, ArrowDirection, TextBoxSpeed,
                   SpawnPosition, ShowPosition, ScreenMask, Spotlight, ShowDelay, HighlightTextBox_)

void HighlightTextBox_TTD::InitializeTutorialStep() {
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  ScreenMask.empty() ? tutorial->OverlayClear() : tutorial->OverlayActive(ScreenMask, Spotlight, false);

  TextBox = HighlightTextBox_->Instantiate<HighlightTextBox>(&GetObject());
  TextBox->SetupTextBox(LocalizeHelper::Get("Tutorial/" + TextTranslationPath), Character, ArrowDirection);
  TextBox->PointAt(ScreenMask);
  TextBox->GetObject().SetAnchoredPosition(SpawnPosition);
  TextBox->OnHide.Add(this, &HighlightTextBox_TTD::RoundUpTutorialCompletion);
  IsCompleted = false;
}

void HighlightTextBox_TTD::StartTutorialStep() {
  SetTopBar();
  Tween::Cancel(pendingShow);
  pendingShow = Tween::Call(this, ShowDelay, {this, &HighlightTextBox_TTD::ShowBox});
}

void HighlightTextBox_TTD::ShowBox() {
  // A close that is under way blocks the show as well, since OnCloseCallback stays set until the
  // box has gone.
  if (!MayShow() || IsCompleted || OnCloseCallback) return;
  // A page that was opened anew has forgotten the tap that closed the mask.
  if (!ScreenMask.empty()) TutorialManager::Instance()->OverlayActive(ScreenMask, Spotlight);
  TextBox->ShowTextBox();
  if (SpawnPosition == ShowPosition) return;
  // At the default TextBoxSpeed of 4 the slide takes 4 * 0.01 = 0.04 seconds; a larger value makes
  // it slower.
  Tween::MoveAnchored(TextBox, ShowPosition, TextBoxSpeed * 0.01f).With(Ease::OutSine);
}

void HighlightTextBox_TTD::CloseTutorialStep(Callback<> callback) {
  OnCloseCallback = std::move(callback);
  HideBeforeClosing();
  if (BoxIsHidden()) RoundUpTutorialCompletion();
}

void HighlightTextBox_TTD::HideBeforeClosing() {
  Tween::Cancel(pendingShow);
  if (TextBox) TextBox->HideTextBox();
}

void HighlightTextBox_TTD::CompleteTutorialStep() {
  IsCompleted = true;
  HideBeforeClosing();
  if (BoxIsHidden()) RoundUpTutorialCompletion();
}

void HighlightTextBox_TTD::RoundUpTutorialCompletion() {
  if (IsCompleted) return FinishStep();
  // The callback is taken out before it runs, so it runs once, and ShowBox() is no longer held
  // back by it.
  std::exchange(OnCloseCallback, {})();
}

void HighlightTextBox_TTD::CleanUp() {
  if (!TextBox) return;
  TextBox->OnHide.Remove(this);
  TextBox->GetObject().Destroy();
}

void HighlightTextBox_TTD::OnMaskPressed() {
  if (!IsCompleted && TextBox) TextBox->ShakeTextBox();
}

}  // namespace vexa
