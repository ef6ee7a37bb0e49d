#pragma once

#include <cstdint>

#include "game/economy/ShopProduct.h"

namespace engine {
class Label;
}  // namespace engine

namespace vexa {

/// One pack of the shop, and what is in it.
class ShopItem : public Component {
  COMPONENT(ShopItem)

 public:
  MEMBER_ENUM(ShopItemType, TacticPack, ComboPack, TokenPack);

  /// Of several amounts of one kind the last counts. A kind that the product lacks keeps its earlier amount.
  void Init(const ShopProduct& product);
  void Init(ShopItemType type, const ShopProduct& product);
  /// The feedback to a press.
  void ScaleIn();

  ShopItemType Type = ShopItemType::TacticPack;
  ShopProduct Product;
  std::int64_t CashAmount = 0, YouthTokenAmount = 0, LadderTokenAmount = 0;
  std::int64_t CommonCardAmount = 0, UncommonCardAmount = 0, RareCardAmount = 0, ExceptionalCardAmount = 0;

 private:
  void TakeAmount(const ProductValue& value);
  void PackSetup();
  void ShowTokens();
  void ShowCards();
  void ScaleOut();
  void ScaleNormalize();

  Needed<Label> packNameLabel, cashLabel, youthTokenLabel, youthTokenAmountLabel, ladderTokenLabel,
      ladderTokenAmountLabel, taticCardLabel, taticCardAmountLabel, commonCardLabel, uncommonCardLabel, rareCardLabel,
      exceptionalCardLabel;
  /// The lines of the contents; each is shown with its amounts.
  Needed<Object> cashLine, tokenLines, cardLines;
};

}  // namespace vexa
