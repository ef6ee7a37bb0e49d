#pragma once

#include "engine/core/Json.h"
#include "game/ui/framework/GamePage.h"

namespace vexa {

class CardFilterBar;
class TacticCard;
class TacticCardsInventoryScrollerController;

/// Lists the team's tactic cards. A tap opens the viewer, where a card is upgraded.
class TacticsCardsInventory_Page : public GamePage {
  COMPONENT(TacticsCardsInventory_Page)

 public:
  void ShowCardDetails(const TacticCard& card);
  void ResetFilters();

 private:
  void Enable() override;
  void PopulateCardList();
  void OnDataSuccess(const Json& results);
  void PopulateCardListFiltered();
  void WasUpgradedCallBack(bool wasUpgraded);

  Needed<CardFilterBar> filterBar;
  Needed<TacticCardsInventoryScrollerController> tacticCardsInventoryScrollerController;
};

}  // namespace vexa
