#include "game/ui/framework/dialogs/CoversThePage.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(CoversThePage, Component, leavesBackground)

void CoversThePage::Enable() {
  if (!PageManager::IsInstantiated()) return;
  const PageManager& pages = *PageManager::Instance();
  const Object& covered = leavesBackground ? *pages.pageHolder : pages.mainCanvas->GetObject();
  covered.Get<CanvasGroup>()->SetCover(&GetObject());
}

}  // namespace vexa
