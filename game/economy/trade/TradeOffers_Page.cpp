#include "game/economy/trade/TradeOffers_Page.h"

#include "engine/assets/Template.h"
#include "engine/core/Text.h"
#include "game/economy/ItemReplies.h"
#include "game/economy/PostClaim.h"
#include "game/economy/trade/TacticCardSelector_Modal.h"
#include "game/economy/trade/TradeOfferEntry.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/skins/selector/SkinFilter_Modal.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/Countdown.h"
#include "game/ui/toolkit/Renewal.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TradeOffers_Page, GamePage, nextOfferInAmountTxt, TradeOfferHolder, tokenParent, helpHolderRight,
                   helpHolderLeft, allOffersCompleteLabel, entryTemplate)

namespace {

using Kind = LadderReward::LadderRewardType;

/// The help stands where a third row would.
constexpr int kMostRowsWithHelp = 2;

}  // namespace

void TradeOffers_Page::Init() {
  GetObject().GetOrAdd<Renewal>()->NoteLoad();
  PageManager::ShowLoadingOverlay();
  TradeOfferHolder->DestroyChildren();
  skinClassList.clear();
  tacticCardClassList.clear();
  selectedTradeOffer.reset();
  APICallManager::Instance()->Post("team/get-trade-offers", {this, &TradeOffers_Page::OnSuccessGetTradeOffers});
}

void TradeOffers_Page::OnSuccessGetTradeOffers(const Json& results) {
  tradeOffersData = TradeOffersPageData::TradeOffersPageDataFromToken(Member(results, "data"));
  SetNextOfferAvailableText(tradeOffersData.nextOfferIn);
  if (tradeOffersData.OpenOffers().empty()) return AllOffersComplete();
  allOffersCompleteLabel->SetActive(false);
  nextOfferInAmountTxt->GetObject().SetAnchoredPosition({0, 0});
  APICallManager::Instance()->Post(ApiCalls::GET_SKINS, {this, &TradeOffers_Page::OnSkinDataSuccess});
}

void TradeOffers_Page::SetNextOfferAvailableText(std::int64_t seconds) {
  nextOfferInAmountTxt->SetHideSeconds(true);
  nextOfferInAmountTxt->ResetSeconds(seconds).SetPreText(LocalizeHelper::Get("Game/Next Offer In") + " ").Play();
  // A reply that tells no time has nothing to wait for.
  nextOfferInAmountTxt->OnCountdownEnd =
      seconds > 0 ? Countdown::CountdownEvent(this, &TradeOffers_Page::OnOffersRunOut) : nullptr;
}

void TradeOffers_Page::OnOffersRunOut(float) {
  GetObject().GetOrAdd<Renewal>()->Renew({this, &TradeOffers_Page::CloseSelectorAndReload});
}

void TradeOffers_Page::CloseSelectorAndReload() {
  const Ref<ModalManager> modals = ModalManager::Instance();
  const Ref<Modal> dialog = modals->CurrentModal();
  if (dialog.As<SkinFilter_Modal>() || dialog.As<TacticCardSelector_Modal>()) modals->HideInstantly();
  Init();
}

void TradeOffers_Page::AllOffersComplete() {
  PageManager::Instance()->topBar->ToggleMiddle(true);
  allOffersCompleteLabel->SetActive(true);
  Object& countdown = nextOfferInAmountTxt->GetObject();
  countdown.SetPosition({countdown.Position().x, 0, countdown.Position().z});
  SetHelp();
  PageManager::HideLoadingOverlay();
}

void TradeOffers_Page::OnSkinDataSuccess(const Json& results) {
  const bool wasRead = ItemReplies::Try("Error loading skin list", [&] {
    WithMember(results, "data", [&](const Json& data) { skinClassList = ItemReplies::Skins(data); });
  });
  if (!wasRead) return PageManager::HideLoadingOverlay();
  APICallManager::Instance()->Post(ItemReplies::kGetCards, {this, &TradeOffers_Page::OnCardDataSuccess});
}

void TradeOffers_Page::OnCardDataSuccess(const Json& results) {
  ItemReplies::Try("Error loading tactics card data list", [&] {
    WithMember(results, "data", [&](const Json& data) { tacticCardClassList = ItemReplies::Cards(data); });
    PopulateOfferVisuals();
  });
  PageManager::HideLoadingOverlay();
}

void TradeOffers_Page::PopulateOfferVisuals() {
  TradeOfferHolder->DestroyChildren();
  for (const TradeOffer& offer : tradeOffersData.OpenOffers()) {
    const Ref<TradeOfferEntry> entry = entryTemplate->Instantiate<TradeOfferEntry>(TradeOfferHolder);
    entry->Init(offer, {this, &TradeOffers_Page::TradeOfferClick}, TradeOfferRequirementsMet(offer));
    entry->timeLeftCounter->OnCountdownEnd = {this, &TradeOffers_Page::OnOffersRunOut};
  }
  SetHelp();
}

void TradeOffers_Page::SetHelp() {
  const int rows = TradeOfferHolder->ChildCount();
  for (const Ref<Object>& help : {helpHolderLeft, helpHolderRight})
    help->SetActive(rows > 0 && rows <= kMostRowsWithHelp);
}

bool TradeOffers_Page::TradeOfferRequirementsMet(const TradeOffer& offer) const {
  const int rarity = offer.Give().rarity;
  if (offer.Give().ladderRewardType == Kind::Skin) return std::ranges::count(skinClassList, rarity, &Skin::rarity) > 0;
  if (offer.Give().ladderRewardType != Kind::TacticCard) return false;
  return std::ranges::any_of(tacticCardClassList,
                             [&](const TacticCard& card) { return card.rarity() == rarity && card.amount() > 0; });
}

std::optional<int> TradeOffers_Page::RequiredRarity() const {
  return selectedTradeOffer ? std::optional(selectedTradeOffer->Give().rarity) : std::nullopt;
}

void TradeOffers_Page::TradeOfferClick(const TradeOffer& offer) {
  selectedTradeOffer = offer;
  if (offer.Give().ladderRewardType == Kind::Skin) SkinFilter_Modal::Open(this);
  if (offer.Give().ladderRewardType == Kind::TacticCard) TacticCardSelector_Modal::Open(this);
}

void TradeOffers_Page::SelectTacticCardModalCallback(const TacticCard& card) {
  // Several maps have cards of one name.
  AskToConfirm(card.id(),
               Format(LocalizeHelper::Get("Game/TradeOffer/Card Copy"), LocalizeHelper::Get("Game/" + card.map()),
                      LocalizeHelper::Get("TacticCards/" + card.name())),
               nullptr);
}

void TradeOffers_Page::AskToConfirm(int giveId, const std::string& name, const Ref<Texture>& picture) {
  ModalManager::Instance()->HideInstantly();
  if (!selectedTradeOffer) return;
  for (const Ref<TradeOfferEntry>& entry : TradeOfferHolder->GetAllBelow<TradeOfferEntry>())
    if (entry->tradeOfferData.id == selectedTradeOffer->id)
      entry->AskToConfirm(name, picture,
                          {this, [this, offer = *selectedTradeOffer, giveId] { ClaimTradeOffer(offer, giveId); }});
}

void TradeOffers_Page::ClaimTradeOffer(const TradeOffer& offer, int giveId) {
  PageManager::ShowLoadingOverlay();
  PostClaim({{"offer_id", std::to_string(offer.id)}, {"give_id", std::to_string(giveId)}}, "team/claim-trade-offer",
            {this, &TradeOffers_Page::OnClaimTradeOfferSuccess});
}

void TradeOffers_Page::OnClaimTradeOfferSuccess(const Json& results) {
  ModalManager::Instance()->ShowRewardModal(Member(Member(results, "data"), "reward"), tokenParent);
  Init();
}

}  // namespace vexa
