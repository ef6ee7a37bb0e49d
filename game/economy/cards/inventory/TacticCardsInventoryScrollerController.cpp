#include "game/economy/cards/inventory/TacticCardsInventoryScrollerController.h"

#include <algorithm>

#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"
#include "game/economy/cards/inventory/TacticsCardsInventoryCellView.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(TacticCardsInventoryScrollerController, ItemGrid)

void TacticCardsInventoryScrollerController::FillData(std::vector<TacticCard> cards) {
  listData = std::move(cards);
  ShowItems(std::ssize(listData));
}

void TacticCardsInventoryScrollerController::ScrollToFirstUpgrade() {
  const auto card = std::ranges::find_if(listData, &TacticCard::HasCopiesToUpgrade);
  if (card == listData.end()) return;
  const int row = static_cast<int>(card - listData.begin()) / kColumns;
  myReportScroller->JumpTo(row, {.viewOffset = 0.5f, .rowOffset = 0.5f});
}

void TacticCardsInventoryScrollerController::FillRow(ListRow& row, int firstIndex) {
  const auto fill = [this](TacticsCardsInventoryCollumnView& view, int index) {
    const TacticCard& card = listData.at(index);
    view.SetData({card, index});
    view.collumnButton->SetupWithoutTextChanges({this, [this, card] { OnChosen(card); }});
  };
  FillColumns(row.Get<TacticsCardsInventoryCellView>()->collumnViews, firstIndex, fill);
}

}  // namespace vexa
