#include "game/youth/sponsors/negotiation/NegotiationGame_Page.h"

#include "engine/ui/Canvas.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(NegotiationGame_Page, GamePage, uiOverlay)

void NegotiationGame_Page::Enable() {
  if (uiOverlay) uiOverlay->SetParent(&PageManager::Instance()->topBarCanvas->GetObject());
  PageManager::HideLoadingOverlay();
}

void NegotiationGame_Page::Disable() {
  if (uiOverlay) uiOverlay->Destroy();
}

}  // namespace vexa
