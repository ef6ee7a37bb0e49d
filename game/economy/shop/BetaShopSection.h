#pragma once

#include "game/economy/ShopSection.h"

namespace vexa {

class ShopItem;

/// The section that the shop shows: three packs, found among the products by their names.
class BetaShopSection : public ShopSection {
  COMPONENT(BetaShopSection)

 public:
  Needed<ShopItem> tacticsItem, comboItem, tokensItem;
  /// Each pack's place among the products.
  int tacticsPackIndex = 0, comboPackIndex = 0, tokenPackIndex = 0;

 private:
  void PopulateBetaSection() override;
};

}  // namespace vexa
