/*
 * Runs the trade from choosing skins to showing what came back. Enable loads the owned skins;
 * picking a slot opens the filter dialog, which hands the choice to SelectSkinModalCallback, and
 * ShowOffer then sets the button, text and crate anew. TradeSkins sends the ids, and OnTraded
 * empties the slots and reloads the list. An index into selectedSkins is also the slot's number on
 * the stand and in skinHolders, so these three must change together.
 */
#include "game/skins/tradeup/SkinTrade_Page.h"

#include "engine/core/Text.h"
#include "game/economy/ItemReplies.h"
#include "game/economy/RarityScale.h"
#include "game/economy/RewardModalData.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/skins/selector/SkinFilter_Modal.h"
#include "game/skins/tiles/SkinHolder.h"
#include "game/skins/tradeup/SkinTradeRules.h"
#include "game/skins/tradeup/SkinTradeStand.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinTrade_Page, GamePage, tradeButton, stand, skinHolders, crates, canTradeParent, cannotTradeParent,
                   offerTextCrateType, ShowSelectSkinModal, ResetSelectedItems)

namespace {

using Trade = SkinTradeRules::Trade;

constexpr const char* kTradeUp = "skin trade-up";

std::string CrateText(std::string_view quality) {
  return Format(LocalizeHelper::Get("Game/TradeOffer/Rarity And Item"), quality,
                LocalizeHelper::Get("Game/TradeOffer/Crate/Skin"));
}

void ShowInCrate(const Skin& skin) {
  RewardModalSubData crate;
  crate.rewards.push_back(RewardUtility::GetSkinReward(skin));
  crate.SetVariables(true, "skin", skin.rarity());
  ModalManager::Instance()->ShowRewardsDirectly({{crate}});
}

}  // namespace

void SkinTrade_Page::Enable() {
  PageManager::ShowLoadingOverlay();
  PopulateSkinList();
  ShowOffer();
}

void SkinTrade_Page::PopulateSkinList() {
  APICallManager::Instance()->PostAfter(kTradeUp, {}, ApiCalls::GET_SKINS, {this, &SkinTrade_Page::OnDataSuccess});
}

void SkinTrade_Page::OnDataSuccess(const Json& results) {
  ItemReplies::Try("Error loading skin selector list", [&] {
    WithMember(results, "data", [&](const Json& data) {
      skinClassList = ItemReplies::Skins(data);
      const bool canTrade = SkinTradeRules::CanTrade(skinClassList);
      canTradeParent->SetActive(canTrade);
      cannotTradeParent->SetActive(!canTrade);
    });
  });
  // Stands outside the handler for the data, so that the overlay raised by Enable goes even when
  // that handler doesn't run.
  PageManager::HideLoadingOverlay();
}

// Choosing.

void SkinTrade_Page::ShowSelectSkinModal(int index) {
  // Keeps the list free of gaps: with three skins chosen, a tap on slot 7 counts as slot 3, the
  // next free one.
  selectedSkinHolder = std::min<int>(index, std::ssize(selectedSkins));
  SkinFilter_Modal::Open(this);
}

const Skin* SkinTrade_Page::RulingSkin() const {
  // The only chosen skin sets no rule for its own replacement. With two or more, the front one
  // rules even when slot 0 itself is being replaced, since the rest must still match.
  const bool replacesTheOnlyOne = selectedSkins.size() == 1 && selectedSkinHolder == 0;
  return selectedSkins.empty() || replacesTheOnlyOne ? nullptr : &selectedSkins.front();
}

std::optional<int> SkinTrade_Page::RequiredRarity() const {
  const Skin* first = RulingSkin();
  // Below the exceptional rarities any skin of the same rarity may follow. From there on no rarity
  // is required, and CanSelect asks for the same name and wear instead.
  return first && first->rarity() < SkinTradeRules::kExceptional ? std::optional(first->rarity()) : std::nullopt;
}

bool SkinTrade_Page::CanSelect(const Skin& skin) const {
  // This covers the slot being replaced as well, so its present skin can't be picked again.
  if (std::ranges::count(selectedSkins, skin.id(), &Skin::id) > 0) return false;
  if (const std::optional<int> rarity = RequiredRarity()) return skin.rarity() == rarity;
  const Skin* first = RulingSkin();
  return !first || (skin.name() == first->name() && skin.wearQualityName() == first->wearQualityName());
}

void SkinTrade_Page::SelectSkinModalCallback(const Skin& skin, const Ref<Texture>& picture,
                                             const std::shared_ptr<SkinFilterSettings>& settings) {
  skinFilterSettings = settings;
  // The index was limited to the list's size when the dialog opened, so a new skin is appended at
  // exactly that index, and the stand and the holder below can use it for both cases.
  if (selectedSkinHolder < std::ssize(selectedSkins))
    selectedSkins[selectedSkinHolder] = skin;
  else
    selectedSkins.push_back(skin);
  stand->Show(selectedSkinHolder, skin);
  skinHolders.at(selectedSkinHolder)->SetData(picture, skin, false);
  ShowOffer();
  ModalManager::Instance()->Hide();
}

void SkinTrade_Page::ResetSelectedItems() {
  if (selectedSkins.empty()) return;
  for (const Ref<SkinHolder>& holder : skinHolders) holder->ClearData();
  selectedSkins.clear();
  selectedSkinHolder = 0;
  stand->Clear();
  skinFilterSettings = nullptr;
  ShowOffer();
}

void SkinTrade_Page::ShowOffer() {
  const Trade trade = SkinTradeRules::TradeOf(selectedSkins);
  // Set up anew, so that a confirmation never counts for other skins than it was asked for.
  tradeButton->Setup("Game/Trade", false, {this, &SkinTrade_Page::TradeSkins});
  tradeButton->SetInteractable(trade != Trade::None);
  tradeButton->SetClearHighlight(trade != Trade::None);
  if (trade == Trade::None) {
    offerTextCrateType->SetText("???");
    return ShowCrate(0);
  }

  const Skin& first = selectedSkins.front();
  const int rarity = RarityScale::Nearest(first.rarity());
  if (trade == Trade::Wear) {
    const std::optional<int> wear = SkinUtility::FindWearIndex(first.wearQualityName());
    // Stays empty when the wear is unknown or the next one has no name, and the offer then falls
    // through to the random skin below.
    const std::string betterWear = wear ? LocalizeHelper::GetWearAndTearName(*wear + 1) : "";
    if (!betterWear.empty()) {
      offerTextCrateType->SetText(CrateText(betterWear));
      return ShowCrate(rarity);
    }
  }
  // Three that can't be less worn bring a random skin, which is rarer only below the exceptional ones.
  const int offered = trade == Trade::Rarity || rarity < SkinTradeRules::kExceptional ? rarity + 1 : rarity;
  // Names are indexed from zero, but crates by the rarity itself, as crate 0 is the empty one. Ten
  // skins of rarity 2 offer 3, which takes name 2 and crate 3. Three of rarity 4 with no better
  // wear still offer 4.
  offerTextCrateType->SetText(CrateText(LocalizeHelper::GetRarityName(offered - 1)));
  ShowCrate(offered);
}

void SkinTrade_Page::ShowCrate(int index) {
  // Switches every other crate off in the same pass, so no earlier offer stays visible.
  for (int place = 0; const Ref<Object>& crate : crates) crate->SetActive(place++ == index);
}

// Trading.

void SkinTrade_Page::TradeSkins() {
  // The kind of trade also picks the server call below, so it is worked out from the same
  // selection whose ids are sent.
  const Trade trade = SkinTradeRules::TradeOf(selectedSkins);
  if (trade == Trade::None) return;
  std::vector<std::string> ids;
  for (const Skin& skin : selectedSkins) ids.push_back(std::to_string(skin.id()));
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->PostDeed(kTradeUp, {{"ids", Join(ids, ",")}},
                                       trade == Trade::Rarity ? ApiCalls::UPGRADE_RARITY : ApiCalls::UPGRADE_WEAR,
                                       {this, &SkinTrade_Page::OnTraded});
}

void SkinTrade_Page::OnTraded(const Json& results) {
  WithMember(results, "data", [&](const Json& data) {
    const auto upgraded = WrapIfPresent<Skin>(Read<std::shared_ptr<WeaponSkinDTO>>(data, "skin"));
    // Empties the slots before the reload, as the skins in them have been given away and must not
    // be offered for another trade.
    ResetSelectedItems();
    PopulateSkinList();
    if (upgraded) ShowInCrate(*upgraded);
  });
  PageManager::HideLoadingOverlay();
}

}  // namespace vexa
