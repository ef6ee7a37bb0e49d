#include "game/tutorial/TutorialTimeOut.h"

#include <utility>

#include "engine/core/Clock.h"
#include "game/net/APICallManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"

namespace vexa {

DESCRIBE_COMPONENT(TutorialTimeOut, Component)

void TutorialTimeOut::Update() {
  if (!TutorialManager::Instance()->CheckForForcedTutorial()) return;
  const Ref<PageManager> pages = PageManager::Instance();
  const bool isToldAlready = pages->loadingSpinner->IsLoadScreenShown() || pages->errorMessageManager->IsVisible();
  const std::shared_ptr<APIRequest> awaited = isToldAlready ? nullptr : APICallManager::Instance()->AwaitedRequest();
  if (std::exchange(watched, awaited) != awaited) watchedSince = Clock::RealTime();
  if (watched && Clock::RealTime() > watchedSince + pages->loadingSpinner->LoadingTimeout)
    pages->errorMessageManager->PopTimeout(watched);
}

}  // namespace vexa
