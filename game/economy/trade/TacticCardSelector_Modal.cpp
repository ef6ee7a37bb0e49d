/*
 * Runs the dialog in which a card is picked for a trade offer. Start connects the filter bar and
 * the list to this dialog; PopulateCardList then copies the page's cards into the bar, cut down to
 * those that the offer takes, and PopulateCardListFiltered passes the bar's sorted selection to
 * the scroller. A chosen card goes back to the page through `parent`.
 */
#include "game/economy/trade/TacticCardSelector_Modal.h"

#include "game/economy/cards/filters/CardFilterBar.h"
#include "game/economy/cards/inventory/TacticCardsInventoryScrollerController.h"
#include "game/economy/trade/TradeOffers_Page.h"
#include "game/ui/framework/dialogs/ModalManager.h"

namespace vexa {

DESCRIBE_COMPONENT(TacticCardSelector_Modal, Modal, filterBar, tacticCardsInventoryScrollerController)

void TacticCardSelector_Modal::Open(const Ref<GamePage>& page) {
  const Ref<ModalManager> modals = ModalManager::Instance();
  // The page is set before Show, so that Start finds it when it fills the list.
  modals->SetModal<TacticCardSelector_Modal>(ModalType::TACTICCARDSELECTOR)->parent = page;
  modals->Show();
}

void TacticCardSelector_Modal::Start() {
  filterBar->OnChanged = {this, &TacticCardSelector_Modal::PopulateCardListFiltered};
  filterBar->OnReset = {this, &TacticCardSelector_Modal::ResetFilters};
  filterBar->SetSettings({});
  tacticCardsInventoryScrollerController->OnChosen = {this, &TacticCardSelector_Modal::Choose};
  PopulateCardList();
}

void TacticCardSelector_Modal::ResetFilters() {
  filterBar->SetSettings(CardFilterSettings::Everything());
  // Goes through the full refill and not just the filter step, so that the required rarity is
  // locked again after the settings have been replaced.
  PopulateCardList();
}

void TacticCardSelector_Modal::PopulateCardList() {
  if (const Ref<TradeOffers_Page> offers = parent.As<TradeOffers_Page>()) {
    filterBar->tacticCardClassList = offers->tacticCardClassList;
    std::erase_if(filterBar->tacticCardClassList, [&](const TacticCard& card) {
      // With a required rarity of 3, a card of rarity 3 stays if at least one is owned. If no
      // rarity is required, the comparison with the empty optional holds for every card, and the
      // list ends up empty.
      return card.amount() <= 0 || card.rarity() != offers->RequiredRarity();
    });
    if (const std::optional<int> rarity = offers->RequiredRarity()) filterBar->LockRarity(*rarity);
  }
  PopulateCardListFiltered();
}

void TacticCardSelector_Modal::PopulateCardListFiltered() {
  tacticCardsInventoryScrollerController->FillData(filterBar->SortAndFilterList());
}

void TacticCardSelector_Modal::Choose(const TacticCard& card) {
  if (const Ref<TradeOffers_Page> offers = parent.As<TradeOffers_Page>()) offers->SelectTacticCardModalCallback(card);
}

}  // namespace vexa
