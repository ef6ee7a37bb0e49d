#include "game/ui/framework/loading/RequestTimeOut.h"

#include "game/net/APICallManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"

namespace vexa {

DESCRIBE_COMPONENT(RequestTimeOut, Component)

void RequestTimeOut::Update() {
  const Ref<PageManager> pages = PageManager::Instance();
  if (pages->loadingSpinner->IsLoadScreenShown() || pages->errorMessageManager->IsVisible())
    lastTold = Clock::GameTime();
  const double patience = pages->loadingSpinner->LoadingTimeout;
  if (Clock::GameTime() - lastTold < patience) return;

  auto overdue = APICallManager::Instance()->UnansweredFor(patience);
  if (!overdue.empty()) pages->errorMessageManager->PopTimeout(std::move(overdue));
}

}  // namespace vexa
