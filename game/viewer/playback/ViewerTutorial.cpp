#include "game/viewer/playback/ViewerTutorial.h"

#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/steps/HighlightTextBoxSlim_TTD.h"
#include "game/tutorial/steps/TutorialStep.h"

namespace vexa {
namespace {

Ref<HighlightTextBoxSlim_TTD> TextBox() {
  if (!TutorialManager::IsRunning()) return {};
  return TutorialManager::Instance()->GetCurrentTutorialTypeData().As<HighlightTextBoxSlim_TTD>();
}

void SetTriggers(ViewerTutorial::Trigger trigger, int round) {
  if (const auto box = TextBox()) box->SetTriggers(static_cast<int>(trigger), round);
}

}  // namespace

void ViewerTutorial::SetTextBoxVisible(bool visible) {
  if (const auto box = TextBox()) box->SetVisibility(visible);
}

void ViewerTutorial::Report(Trigger trigger, int round) {
  if (!TutorialManager::IsRunning()) return;
  SetTriggers(trigger, round);
  TutorialManager::Instance()->CompleteTutorialStep(false);
}

void ViewerTutorial::ReportEnd(int round, const PageOptions& postMatchOptions) {
  SetTriggers(Trigger::WatchedToTheEnd, round);
  TutorialManager::Instance()->CompleteTutorialStep(postMatchOptions);
}

void ViewerTutorial::Interrupt(Callback<> resume) {
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  const Ref<TutorialTypeData> next = tutorial->GetNextTutorialTypeData();
  // Without a further step nobody would ever call back.
  if (!next) return resume();
  next->Step()->OnCompleteCallback = std::move(resume);
  tutorial->CompleteTutorialStep();
}

}  // namespace vexa
