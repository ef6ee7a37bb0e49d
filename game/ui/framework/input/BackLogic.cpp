#include "game/ui/framework/input/BackLogic.h"

#include "game/economy/crates/Reward2_Modal.h"
#include "game/economy/lists/FilterDialog.h"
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
  if (const Ref<Modal> dialog = ModalManager::Instance()->CurrentModal()) {
    // A selector's filter lies in the selector.
    if (const auto filter = dialog->GetObject().GetBelow<FilterDialog>()) return filter->OnCloseClick();
    // What a crate holds is booked already, and would be gone unseen.
    if (const auto crate = dialog.As<Reward2_Modal>()) return crate->GoBack();
    return ModalManager::Instance()->Hide();
  }
  PageManager::Instance()->HistoryGoBack();
}

}  // namespace vexa
