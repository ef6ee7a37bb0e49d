/*
 * Turns a product's crates into the labels of one pack. Init copies the product, TakeAmount sorts
 * each of its values into the amount fields, and PackSetup writes those fields out, with Type
 * deciding whether tokens, cards or both appear. The press feedback is separate: ScaleIn starts a
 * chain of three tweens that ends at normal size.
 */
#include "game/economy/shop/ShopItem.h"

#include "engine/core/Text.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "game/economy/PriceText.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(ShopItem, Component, Type, packNameLabel, cashLabel, youthTokenLabel, youthTokenAmountLabel,
                   ladderTokenLabel, ladderTokenAmountLabel, taticCardLabel, taticCardAmountLabel, commonCardLabel,
                   uncommonCardLabel, rareCardLabel, exceptionalCardLabel, cashLine, tokenLines, cardLines, ScaleIn)

namespace {

std::string Times(std::int64_t amount, std::string_view rarity) { return Format("{0} x {1}", amount, rarity); }

}  // namespace

void ShopItem::Init(ShopItemType type, const ShopProduct& product) {
  // Comes first because the other Init ends in PackSetup, which reads Type.
  Type = type;
  Init(product);
}

void ShopItem::Init(const ShopProduct& product) {
  Product = product;
  for (const ProductCrate& crate : Product.Value)
    for (const ProductValue& value : crate.Value) TakeAmount(value);
  PackSetup();
}

void ShopItem::TakeAmount(const ProductValue& value) {
  if (value.Type == "cash") CashAmount = value.Amount;
  if (value.Type == "token" && value.Token == "youth") YouthTokenAmount = value.Amount;
  if (value.Type == "token" && value.Token == "ladder") LadderTokenAmount = value.Amount;
  // Only cards go on from here. Cash and the two known tokens have been taken above, and other
  // kinds are ignored.
  if (value.Type != "tacticscard") return;
  // These rarities count from 1, while the names in ShowCards count from 0: rarity 3 fills
  // RareCardAmount, which is shown with name 2. Rarities outside 1 to 4 are dropped.
  if (value.Rarity == 1) CommonCardAmount = value.Amount;
  if (value.Rarity == 2) UncommonCardAmount = value.Amount;
  if (value.Rarity == 3) RareCardAmount = value.Amount;
  if (value.Rarity == 4) ExceptionalCardAmount = value.Amount;
}

void ShopItem::PackSetup() {
  packNameLabel->SetText(LocalizeHelper::Get("Shop/" + Product.Name));
  cashLabel->SetText("x " + PriceText(CashAmount));
  cashLine->SetActive(true);
  // A TacticPack shows cards only, a TokenPack tokens only and a ComboPack both. The lines are
  // switched on here but not off, so they have to start out hidden.
  if (Type != ShopItemType::TacticPack) ShowTokens();
  if (Type != ShopItemType::TokenPack) ShowCards();
}

void ShopItem::ShowTokens() {
  youthTokenLabel->SetText(LocalizeHelper::Get("Game/Youth Spin Tokens"));
  youthTokenAmountLabel->SetText(Format("x {0}", YouthTokenAmount));
  ladderTokenLabel->SetText(LocalizeHelper::Get("Game/Ladder Match Tokens"));
  ladderTokenAmountLabel->SetText(Format("x {0}", LadderTokenAmount));
  tokenLines->SetActive(true);
}

void ShopItem::ShowCards() {
  // Only a ComboPack counts and lists exceptional cards. With the amounts 10, 5, 2 and 1 its total
  // is 18, while a TacticPack shows 17.
  const bool hasExceptional = Type == ShopItemType::ComboPack;
  // Unsigned, so that no amounts of a server's can overflow.
  std::uint64_t total = 0;
  for (const std::int64_t amount :
       {CommonCardAmount, UncommonCardAmount, RareCardAmount, hasExceptional ? ExceptionalCardAmount : 0})
    total += amount;
  // Turned back to signed for the text: the unsigned sum wraps, so 5 and -7 still come out as -2.
  taticCardAmountLabel->SetText(std::to_string(static_cast<std::int64_t>(total)));
  taticCardLabel->SetText(" x " + LocalizeHelper::Get("Game/Tactic Cards"));
  commonCardLabel->SetText(Times(CommonCardAmount, LocalizeHelper::GetCardRarityName(0)));
  uncommonCardLabel->SetText(Times(UncommonCardAmount, LocalizeHelper::GetCardRarityName(1)));
  rareCardLabel->SetText(Times(RareCardAmount, LocalizeHelper::GetCardRarityName(2)));
  if (hasExceptional)
    exceptionalCardLabel->SetText(Times(ExceptionalCardAmount, LocalizeHelper::Get("Shop/Exceptional Tactic Card")));
  cardLines->SetActive(true);
}

// Shrinks to 0.9, overshoots to 1.05 and settles at 1. Each step starts when the one before it has
// ended, and the durations add up to 0.15.
void ShopItem::ScaleIn() { Tween::Scale(this, {0.9f, 0.9f, 1}, 0.075f).Then({this, &ShopItem::ScaleOut}); }

void ShopItem::ScaleOut() { Tween::Scale(this, {1.05f, 1.05f, 1}, 0.05f).Then({this, &ShopItem::ScaleNormalize}); }

void ShopItem::ScaleNormalize() { Tween::Scale(this, Vec3(1), 0.025f); }

}  // namespace vexa
