#include "game/ui/framework/input/BackLogic.h"

#include "game/tutorial/FreeTutorialManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"

namespace vexa {

void BackLogic::GoBack() {
  if (TutorialManager::IsRunning()) return;
  if (PageManager::Instance()->loadingSpinner->IsLoadScreenShown()) return;
  if (FreeTutorialManager::Instance()->ContinueFromPopUp()) return;
  if (ModalManager::Instance()->CurrentModal()) return ModalManager::Instance()->Hide();
  PageManager::Instance()->HistoryGoBack();
}

}  // namespace vexa
