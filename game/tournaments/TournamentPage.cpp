#include "game/tournaments/TournamentPage.h"

#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/Renewal.h"

namespace vexa {

DESCRIBE_COMPONENT(TournamentPage, GamePage)

void TournamentPage::Enable() {
  // First, so that a reply that can't be read leaves a page from which the player can go back.
  PageManager::HideLoadingOverlay();
  GetObject().GetOrAdd<Renewal>()->ReopenAfterPause();
  const SharedJson payload = PageManager::Instance()->GetPageOptions().Data();
  Init(payload ? *payload : *ParseJson("null"));
}

}  // namespace vexa
