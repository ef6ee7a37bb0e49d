#pragma once

#include <optional>
#include <vector>

#include "game/economy/TacticCard.h"
#include "game/economy/trade/TradeOffersPageData.h"
#include "game/skins/selector/SkinSelectorPage.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Template;
}  // namespace engine

namespace vexa {

class Countdown;

/// Lists the open trade offers, and claims one with a skin or a card that the player picks.
class TradeOffers_Page : public GamePage, public SkinSelectorPage {
  COMPONENT(TradeOffers_Page)

 public:
  /// Asks for the offers, then for the skins, then for the cards, and shows the rows when all have come.
  void Init();
  /// Whether the team has a skin, or a copy of a card, of the rarity asked for.
  bool TradeOfferRequirementsMet(const TradeOffer& offer) const;
  void TradeOfferClick(const TradeOffer& offer);

  void SelectSkinModalCallback(const Skin& skin, const Ref<Texture>& picture,
                               const std::shared_ptr<SkinFilterSettings>&) override {
    AskToConfirm(skin.id(), skin.weaponSubtype + " " + skin.name(), picture);
  }
  void SelectTacticCardModalCallback(const TacticCard& card);
  bool CanSelect(const Skin& skin) const override { return skin.rarity() == RequiredRarity(); }
  std::optional<int> RequiredRarity() const override;

  std::vector<TacticCard> tacticCardClassList;

 private:
  void Enable() override { Init(); }
  void OnSuccessGetTradeOffers(const Json& results);
  void OnSkinDataSuccess(const Json& results);
  void OnCardDataSuccess(const Json& results);
  void SetNextOfferAvailableText(std::int64_t seconds);
  void OnOffersRunOut(float);
  void CloseSelectorAndReload();
  void AllOffersComplete();
  void PopulateOfferVisuals();
  void SetHelp();
  /// Elsewhere a tap on a skin or a card only shows it. So its offer's row does, and the next tap gives it away.
  void AskToConfirm(int giveId, const std::string& name, const Ref<Texture>& picture);
  void ClaimTradeOffer(const TradeOffer& offer, int giveId);
  void OnClaimTradeOfferSuccess(const Json& results);

  TradeOffersPageData tradeOffersData;
  std::optional<TradeOffer> selectedTradeOffer;

  Needed<Countdown> nextOfferInAmountTxt;
  Needed<Object> TradeOfferHolder, tokenParent, helpHolderRight, helpHolderLeft, allOffersCompleteLabel;
  Needed<Template> entryTemplate;
};

}  // namespace vexa
