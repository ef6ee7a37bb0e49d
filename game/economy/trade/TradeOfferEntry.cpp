#include "game/economy/trade/TradeOfferEntry.h"

#include "engine/core/Text.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteAtlas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/economy/RarityScale.h"
#include "game/ui/toolkit/Countdown.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TradeOfferEntry, Component, TradeBtn, timeLeftCounter, rewardIcon, giveIcon, rewardTxt, keysTxt,
                   giveTxt, tradeIconAtlas, timeLeftHolder, rewardHolder, keysHolder, giveGlow, rewardGlow, keysIcon)

namespace {

using Kind = LadderReward::LadderRewardType;

/// Long enough to look at what one is about to give away.
constexpr double kSecondsToConfirm = 10;

std::string NameOfItem(const LadderReward& item, std::string_view identifier) {
  return LocalizeHelper::GetTradeOfferName(identifier, item.isCrate, item.rarity, item.amount);
}

void TintByRarity(Image& glow, const LadderReward& item) {
  glow.SetColor(RarityScale::ColorOf(item.rarity).WithAlpha(glow.GetColor().a));
}

}  // namespace

void TradeOfferEntry::Init(const TradeOffer& offer, Callback<void(const TradeOffer&)> callback, bool requirementsMet) {
  tradeOfferData = offer;
  callBack = std::move(callback);
  timeLeftHolder->SetActive(offer.expiresIn != 0);
  if (offer.expiresIn != 0) timeLeftCounter->ResetSeconds(offer.expiresIn).Play().SetHideSeconds(true);

  ShowGiven();
  for (const LadderReward& item : offer.recieveList) ShowReceived(item);
  if (keysHolder->IsActive() && !rewardHolder->IsActive()) ShowKeysAsTheReward();
  ShowButton(requirementsMet);
}

void TradeOfferEntry::ShowGiven() {
  const LadderReward& item = tradeOfferData.Give();
  ShowIcon(*giveIcon, item);
  TintByRarity(*giveGlow, item);
  giveTxt->SetText(NameOfItem(item, NameOf(item.ladderRewardType)));
}

void TradeOfferEntry::AskToConfirm(const std::string& name, const Ref<Texture>& picture, Callback<> trade) {
  giveTxt->SetText(name);
  if (picture) giveIcon->SetSprite(Make<Sprite>(picture));
  TradeBtn->Setup("Confirm", MainButtonColorPreset::GREEN_WIN, std::move(trade));
  TradeBtn->clickBehaviour->isForGood = true;
  StartTask(ForgetChoice());
}

Task TradeOfferEntry::ForgetChoice() {
  co_await Seconds(kSecondsToConfirm);
  ShowGiven();
  ShowButton(true);
}

void TradeOfferEntry::ShowReceived(const LadderReward& item) {
  const Kind kind = item.ladderRewardType;
  if (kind == Kind::Key) {
    keysHolder->SetActive(true);
    // Keys have no rarity, whose name would stand between two blanks.
    return keysTxt->SetText(std::string(Trim(ReplaceAll(NameOfItem(item, "Key"), "  ", " "))));
  }
  ShowIcon(*rewardIcon, item);
  if (kind == Kind::Token || kind == Kind::Cash) return;
  rewardHolder->SetActive(true);
  TintByRarity(*rewardGlow, item);
  rewardTxt->SetText(NameOfItem(item, kind == Kind::Crate ? NameOf(item.crateRewardType) : NameOf(kind)));
}

/// Keys that come alone take the place of the crate, and its caption.
void TradeOfferEntry::ShowKeysAsTheReward() {
  keysHolder->SetActive(false);
  rewardHolder->SetActive(true);
  rewardIcon->SetSprite(keysIcon->GetSprite());
  rewardIcon->SetEnabled(true);
  rewardGlow->SetColor(keysTxt->GetColor().WithAlpha(rewardGlow->GetColor().a));
  rewardTxt->SetText(keysTxt->Text());
}

void TradeOfferEntry::ShowIcon(Image& icon, const LadderReward& item) const {
  icon.SetSprite(GetTradeOfferSprite(item));
  icon.SetEnabled(bool(icon.GetSprite()));
}

Ref<Sprite> TradeOfferEntry::GetTradeOfferSprite(const LadderReward& item) const {
  if (item.ladderRewardType == Kind::TacticCard) return tradeIconAtlas->GetSprite("trade_offers_tactic_card");
  if (item.ladderRewardType == Kind::Skin) return tradeIconAtlas->GetSprite("trade_offers_skin");
  if (item.ladderRewardType != Kind::Crate) return nullptr;
  switch (item.crateRewardType) {
    case LadderReward::ChestRewardType::General: return tradeIconAtlas->GetSprite("trade_offers_crate");
    case LadderReward::ChestRewardType::Tactics: return tradeIconAtlas->GetSprite("trade_offers_tactic_crate");
    case LadderReward::ChestRewardType::Skin: return tradeIconAtlas->GetSprite("trade_offers_skin_crate");
  }
  return nullptr;
}

void TradeOfferEntry::ShowButton(bool requirementsMet) {
  using enum MainButtonColorPreset;
  const Kind asked = tradeOfferData.Give().ladderRewardType;
  if (requirementsMet)
    TradeBtn->Setup("Game/Trade", BLUE_ALTERNATIVE, {this, [this] { callBack(tradeOfferData); }});
  else if (asked == Kind::Skin)
    TradeBtn->Setup("Game/No Matching Skin", GREY_DISABLED, {});
  else if (asked == Kind::TacticCard)
    TradeBtn->Setup("Game/No Matching Tactic Card", GREY_DISABLED, {});
  TradeBtn->SetInteractable(requirementsMet);
}

}  // namespace vexa
