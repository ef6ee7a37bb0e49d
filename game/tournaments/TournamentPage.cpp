#include "game/tournaments/TournamentPage.h"

#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(TournamentPage, GamePage)

void TournamentPage::Enable() {
  PageManager::ShowLoadingOverlay();
  const SharedJson payload = PageManager::Instance()->GetPageOptions().Data();
  Init(payload ? *payload : *ParseJson("null"));
  PageManager::HideLoadingOverlay();
}

}  // namespace vexa
