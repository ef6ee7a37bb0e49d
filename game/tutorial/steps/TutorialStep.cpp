/*
 * Runs a step by handing the work to the type data beside it. Start and completion each have two
 * paths: with a server call set, the method makes that call and returns; without one, it goes
 * straight on to the page and guidance, or to the type's own completion.
 */
#include "game/tutorial/steps/TutorialStep.h"

#include <utility>

#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/steps/TutorialType.h"

namespace vexa {

DESCRIBE_COMPONENT(TutorialStep, Component, Index, pageState, Name, Part, Substep, LogOnComplete, SkipOnStartup, Type)

Ref<TutorialTypeData> TutorialStep::GetTutorialTypeData() const { return Type->GetTypeData(); }

void TutorialStep::InitializeTutorialStep() {
  const Ref<TutorialTypeData> type = GetTutorialTypeData();
  // Called again, the step skips this set-up, so its guidance isn't built twice.
  if (!std::exchange(IsInitalized, true)) type->InitializeTutorialStep();

  const TutorialAPICalls backup = std::exchange(type->DataBackup, TutorialAPICalls::None);
  // A call kept in DataBackup is restored only while its result is missing; the backup is emptied
  // either way.
  if (backup != TutorialAPICalls::None && !type->HasTutorialResult()) type->OnTutorialStart = backup;
  if (type->OnTutorialStart != TutorialAPICalls::None) return type->ServerCallOnTutorialStart();

  type->LoadTutorialPage(pageState);
  type->StartTutorialStep();
}

void TutorialStep::CompleteTutorialStep() {
  if (GetTutorialTypeData()->OnTutorialComplete == TutorialAPICalls::None) std::exchange(OnCompleteCallback, {})();
  CompleteTutorialStep(WebFields());
}

void TutorialStep::CompleteTutorialStep(const WebFields& postData) {
  const Ref<TutorialTypeData> type = GetTutorialTypeData();
  if (type->OnTutorialComplete == TutorialAPICalls::None) return type->CompleteTutorialStep();
  type->HideBeforeClosing();
  type->ServerCallOnTutorialComplete(postData);
}

void TutorialStep::CompleteTutorialStep(const PageOptions& pageOptions) {
  const int lastIndex = GetTutorialTypeData()->LastIndex();
  // Starting from LastIndex() passes over linked steps, so the options reach the step after the
  // whole group.
  if (const Ref<TutorialTypeData> next = TutorialManager::Instance()->GetNextTutorialTypeData(lastIndex))
    next->ReceivePageOptions(pageOptions);
  CompleteTutorialStep();
}

}  // namespace vexa
