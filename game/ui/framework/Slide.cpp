#include "game/ui/framework/Slide.h"

#include "engine/ui/CanvasGroup.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(Slide, Component)

void Slide::Enable() {
  UnsubscribePageUpdate();
  subscription = PageManager::OnPageDataUpdated().Add(this, &Slide::OnShow);
}

void Slide::UnsubscribePageUpdate() { PageManager::OnPageDataUpdated().Remove(subscription); }

void Slide::ShowSlide() {
  if (const Ref<CanvasGroup> group = Get<CanvasGroup>()) group->SetAlpha(1);
}

void Slide::HideSlide() {
  if (const Ref<CanvasGroup> group = Get<CanvasGroup>()) group->SetAlpha(0);
}

void Slide::ShowLoadingOverlay() { PageManager::ShowLoadingOverlay(); }

void Slide::HideLoadingOverlay() { PageManager::HideLoadingOverlay(); }

}  // namespace vexa
