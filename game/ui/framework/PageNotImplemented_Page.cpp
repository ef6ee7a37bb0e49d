#include "game/ui/framework/PageNotImplemented_Page.h"

#include "engine/ui/Label.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(PageNotImplemented_Page, GamePage, messageLabel, GoHome)

void PageNotImplemented_Page::Enable() {
  if (PageManager::IsInstantiated()) pageState = PageManager::Instance()->CurrentPageInfo().pageState;
  messageLabel->SetText(LocalizeHelper::Get("Misc/This Page Is Not Ready Yet"));
  PageManager::HideLoadingOverlay();
}

void PageNotImplemented_Page::GoHome() { PageManager::Instance()->ShowPage(PageState::HOME); }

}  // namespace vexa
