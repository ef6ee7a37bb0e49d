/*
 * Matches the section's products to its three pack items by exact name, notes each pack's place in
 * the list, and then reports the number of products, matched or not.
 */
#include "game/economy/shop/BetaShopSection.h"

#include "game/economy/shop/ShopItem.h"

namespace vexa {

DESCRIBE_COMPONENT(BetaShopSection, ShopSection, tacticsItem, comboItem, tokensItem)

void BetaShopSection::PopulateBetaSection() {
  for (int place = 0; const ShopProduct& product : shopProductsList) {
    const auto show = [&](ShopItem& item, int& index) {
      index = place;
      item.Init(product);
    };
    // If a name occurs twice, the later product wins. A pack that isn't listed keeps its index,
    // and its item isn't filled.
    if (product.Name == "Token Pack") show(*tokensItem, tokenPackIndex);
    if (product.Name == "Combo Pack") show(*comboItem, comboPackIndex);
    if (product.Name == "Tactics Pack") show(*tacticsItem, tacticsPackIndex);
    ++place;
  }
  onComplete(std::ssize(shopProductsList), sectionType);
}

}  // namespace vexa
