/*
 * Takes the loading overlay away as soon as the page is enabled.
 */
#include "game/app/accounts/RecoveredTeamSelect_Page.h"

#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(RecoveredTeamSelect_Page, GamePage, confirmBtn, selectConsequensesLabel)

void RecoveredTeamSelect_Page::Enable() { PageManager::HideLoadingOverlay(); }

}  // namespace vexa
