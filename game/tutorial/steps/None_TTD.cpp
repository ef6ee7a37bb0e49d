/*
 * Clears the overlay and otherwise leaves the page alone. On clean-up it brings back a hidden top
 * bar, but only if there is a next step that doesn't hide it too.
 */
#include "game/tutorial/steps/None_TTD.h"

#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"

namespace vexa {

DESCRIBE_COMPONENT(None_TTD, TutorialTypeData)

void None_TTD::InitializeTutorialStep() { TutorialManager::Instance()->OverlayClear(); }

void None_TTD::CleanUp() {
  const Ref<TutorialTypeData> next = TutorialManager::Instance()->GetNextTutorialTypeData();
  if (HideTopBar && next && !next->HideTopBar) PageManager::Instance()->topBar->ToggleVisibility(true, true);
}

}  // namespace vexa
