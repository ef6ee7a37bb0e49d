/*
 * Sizes a strike-through line to its label one frame after the request.
 */
#include "game/economy/shop/ShopProductPrefab.h"

#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(ShopProductPrefab, Component)

Task ShopProductPrefab::FitStrike(Ref<Label> text, Ref<Object> strike) {
  constexpr float kOverhang = 10;
  co_await NextFrame();
  // Either object may have gone during the wait.
  if (!text || !strike) co_return;
  strike->SetWidth(text->RenderedSize().x + kOverhang);
  strike->SetActive(true);
}

}  // namespace vexa
