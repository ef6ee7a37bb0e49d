#pragma once

#include "game/economy/TacticCard.h"
#include "game/economy/lists/ItemGrid.h"

namespace vexa {

/// The list of tactic cards, on their page and in the selector.
class TacticCardsInventoryScrollerController : public ItemGrid {
  COMPONENT(TacticCardsInventoryScrollerController)

 public:
  void FillData(std::vector<TacticCard> cards);
  void ScrollToFirstUpgrade();

  Callback<void(const TacticCard&)> OnChosen;

 private:
  void FillRow(ListRow& row, int firstIndex) override;

  std::vector<TacticCard> listData;
};

}  // namespace vexa
