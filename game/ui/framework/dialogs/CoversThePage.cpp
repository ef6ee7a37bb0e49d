#include "game/ui/framework/dialogs/CoversThePage.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(CoversThePage, Component)

namespace {

void SetPageDrawn(bool drawn) {
  if (const Ref<PageManager> pages = PageManager::Instance()) pages->mainCanvas->SetEnabled(drawn);
}

}  // namespace

void CoversThePage::LateUpdate() { SetPageDrawn(CanvasGroup::AlphaOf(GetObject()) < 1); }

void CoversThePage::Disable() { SetPageDrawn(true); }

}  // namespace vexa
