#pragma once

#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace vexa {

class CardFilterBar;
class TacticCard;
class TacticCardsInventoryScrollerController;

/// Lists the cards that a trade offer takes, and hands its page the one that is tapped.
class TacticCardSelector_Modal : public Modal {
  COMPONENT(TacticCardSelector_Modal)

 public:
  static void Open(const Ref<GamePage>& page);

  void ResetFilters();

  /// Set before the dialog starts. With any but the trade offers' page the list stays empty.
  Ref<GamePage> parent;

 private:
  void Start() override;
  void PopulateCardList();
  void PopulateCardListFiltered();
  void Choose(const TacticCard& card);

  Needed<CardFilterBar> filterBar;
  Needed<TacticCardsInventoryScrollerController> tacticCardsInventoryScrollerController;
};

}  // namespace vexa
