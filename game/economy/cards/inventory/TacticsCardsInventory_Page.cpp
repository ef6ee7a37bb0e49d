#include "game/economy/cards/inventory/TacticsCardsInventory_Page.h"

#include "game/economy/ItemReplies.h"
#include "game/economy/cards/Card_Viewer.h"
#include "game/economy/cards/filters/CardFilterBar.h"
#include "game/economy/cards/inventory/TacticCardsInventoryScrollerController.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(TacticsCardsInventory_Page, GamePage, filterBar, tacticCardsInventoryScrollerController)

namespace {

constexpr const char* kFilter = "filter";

}  // namespace

void TacticsCardsInventory_Page::Enable() {
  filterBar->OnChanged = {this, &TacticsCardsInventory_Page::PopulateCardListFiltered};
  filterBar->OnReset = {this, &TacticsCardsInventory_Page::ResetFilters};
  const auto* kept = PageManager::Instance()->GetPageOptions().GetObject<CardFilterSettings>(kFilter);
  filterBar->SetSettings(kept ? *kept : CardFilterSettings{.index_Sorting = CardFilterSettings::kDefaultOrder});
  tacticCardsInventoryScrollerController->OnChosen = {this, &TacticsCardsInventory_Page::ShowCardDetails};
  PopulateCardList();
}

void TacticsCardsInventory_Page::PopulateCardList() {
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->PostAfter(ItemReplies::kCardUpgrades, {}, ItemReplies::kGetCards,
                                        {this, &TacticsCardsInventory_Page::OnDataSuccess});
}

void TacticsCardsInventory_Page::OnDataSuccess(const Json& results) {
  ItemReplies::Try("Error loading tactics card data list", [&] {
    const bool isFirstLoad = filterBar->tacticCardClassList.empty();
    WithMember(results, "data", [&](const Json& data) { filterBar->tacticCardClassList = ItemReplies::Cards(data); });
    RecyclingList& list = *tacticCardsInventoryScrollerController->myReportScroller;
    const float place = list.ScrollPosition();
    PopulateCardListFiltered();
    if (isFirstLoad) return tacticCardsInventoryScrollerController->ScrollToFirstUpgrade();
    // After an upgrade the player goes on where he was.
    list.SetScrollPosition(place);
  });
  PageManager::HideLoadingOverlay();
}

void TacticsCardsInventory_Page::PopulateCardListFiltered() {
  PageManager::Instance()->GetPageOptions().Add(kFilter, filterBar->Settings());
  tacticCardsInventoryScrollerController->FillData(filterBar->SortAndFilterList());
}

void TacticsCardsInventory_Page::ShowCardDetails(const TacticCard& card) {
  Card_Viewer::Open(card, {this, &TacticsCardsInventory_Page::WasUpgradedCallBack});
}

void TacticsCardsInventory_Page::WasUpgradedCallBack(bool wasUpgraded) {
  if (wasUpgraded) PopulateCardList();
}

void TacticsCardsInventory_Page::ResetFilters() {
  filterBar->SetSettings(CardFilterSettings::Everything());
  tacticCardsInventoryScrollerController->myReportScroller->SetScrollPosition(0);
  PopulateCardList();
  PageManager::HideLoadingOverlay();
}

}  // namespace vexa
