/*
 * One class plays two roles: a parent, which has linked steps, runs the group, and each linked
 * step owns one box. The parent has the boxes created, listens to their OnHide, starts them and
 * hides them on completion; it moves on once it is completed and they are all hidden.
 * Initialisation must come before the start, since the delayed show is bound to the box made
 * there.
 */
#include "game/tutorial/steps/HighlightTextBoxSlim_TTD.h"

#include <algorithm>

#include "game/tutorial/TutorialManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(HighlightTextBoxSlim_TTD, TutorialTypeData, LinkedTextBoxSlimTutorialSteps, TextTranslationPath,
                   ArrowDirection, BoxWidth, SpawnDelay, Target, SpawnPosition, HighlightTextBox)

std::vector<Ref<HighlightTextBoxSlim_TTD>> HighlightTextBoxSlim_TTD::Linked() const {
  std::vector<Ref<HighlightTextBoxSlim_TTD>> types;
  for (const auto& step : LinkedTextBoxSlimTutorialSteps) types.push_back(step->Get<HighlightTextBoxSlim_TTD>());
  return types;
}

int HighlightTextBoxSlim_TTD::LastIndex() const {
  // The group uses up its linked steps too, so the next step is sought after the highest index: a
  // parent at 4 with links at 5 and 6 gives 6.
  int last = Step()->Index;
  for (const auto& step : LinkedTextBoxSlimTutorialSteps) last = std::max(last, step->Index);
  return last;
}

void HighlightTextBoxSlim_TTD::InitializeTutorialStep() {
  if (!IsParent()) return CreateBox();
  TutorialManager::Instance()->OverlayClear();
  for (const auto& linked : Linked()) {
    linked->InitializeTutorialStep();
    linked->TextBox->OnHide.Add(this, &HighlightTextBoxSlim_TTD::RoundUpTutorialCompletion);
  }
  IsCompleted = false;
}

void HighlightTextBoxSlim_TTD::CreateBox() {
  TextBox = HighlightTextBox->Instantiate<HighlightTextBoxSlim>(&GetObject());
  TextBox->SetupTextBox(LocalizeHelper::Get("Tutorial/" + TextTranslationPath), BoxWidth, ArrowDirection);
  TextBox->PointAt(Target);
  TextBox->GetObject().SetAnchoredPosition(SpawnPosition);
}

void HighlightTextBoxSlim_TTD::LoadTutorialPage(PageState pageState) {
  if (IsParent()) TutorialTypeData::LoadTutorialPage(pageState);
}

void HighlightTextBoxSlim_TTD::StartTutorialStep() {
  if (!IsParent()) {
    // The id is kept so that hiding can cancel a show that still waits; otherwise a box could
    // appear after the group has closed.
    pendingShows.push_back(Tween::Call(this, SpawnDelay, {TextBox.Get(), &HighlightTextBoxSlim::ShowTextBox}));
    return;
  }
  SetTopBar();
  if (!MayShow() || IsCompleted) return;
  for (const auto& linked : Linked()) linked->StartTutorialStep();
}

void HighlightTextBoxSlim_TTD::HideBeforeClosing() {
  Tween::Cancel(pendingShows);
  if (TextBox) TextBox->HideTextBox();
}

void HighlightTextBoxSlim_TTD::SetVisibility(bool isShown) {
  // Shown again, the boxes would never report that they have gone.
  if (IsCompleted) return;
  for (const auto& linked : Linked()) {
    Tween::Cancel(linked->pendingShows);
    if (linked->TextBox) isShown ? linked->TextBox->ShowTextBox() : linked->TextBox->HideTextBox();
  }
}

void HighlightTextBoxSlim_TTD::SetTriggers(int triggerIndex, int roundIndex) {
  // Triggers count from 1, since 0 stands for the whole group: 2 means the linked step at position
  // 1. One beyond the list makes at() throw.
  if (triggerIndex > 0) LinkedTextBoxSlimTutorialSteps.at(triggerIndex - 1)->Substep = roundIndex;
  TriggerIndex = triggerIndex;
}

bool HighlightTextBoxSlim_TTD::AreTextBoxesHidden() const {
  return std::ranges::all_of(Linked(),
                             [](const auto& linked) { return !linked->TextBox || linked->TextBox->IsHidden; });
}

void HighlightTextBoxSlim_TTD::CompleteTutorialStep() {
  if (IsCompleted) return;
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  // This only logs, so the boxes stay up and IsCompleted stays false. The trigger isn't reset
  // here: SetTriggers() must set it back to 0 before a completion can end the group.
  if (TriggerIndex > 0) return tutorial->LogTutorialStepEnded(*LinkedTextBoxSlimTutorialSteps.at(TriggerIndex - 1));

  // Set before the boxes are hidden, because RoundUpTutorialCompletion() ignores an OnHide that
  // comes while it is false.
  IsCompleted = true;
  if (!IsParent()) return HideBeforeClosing();
  tutorial->LogTutorialStepEnded(*Step());
  for (const auto& linked : Linked()) linked->CompleteTutorialStep();
  RoundUpTutorialCompletion();
}

void HighlightTextBoxSlim_TTD::RoundUpTutorialCompletion() {
  if (IsCompleted && AreTextBoxesHidden()) MoveOn();
}

void HighlightTextBoxSlim_TTD::CleanUp() {
  for (const auto& linked : Linked()) {
    if (!linked->TextBox) continue;
    linked->TextBox->OnHide.Remove(this);
    linked->TextBox->GetObject().Destroy();
  }
}

}  // namespace vexa
