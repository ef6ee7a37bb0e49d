#pragma once

#include "game/ui/framework/menu/MainMenuBase.h"

namespace vexa {

/// The flat form of the main menu: every page on one level, and an alert shown by its entry's colour. To use it, let
/// Modals/MainMenu_Modal.xml `use` Controls/Menu/MainMenuAlpha_Modal.
class MainMenuAlpha_Modal : public MainMenuBase {
  COMPONENT(MainMenuAlpha_Modal)

  void Start() override;
  void SetUpEntry(MainButton& button, PageState page, PageOptions options = {});
  void SetUpAlertingEntry(MainButton& button, PageState page, PageState namedAfter);

  Needed<MainButton> mapTacticsBtn, tacticCardsBtn, banMapsBtn, skinventoryBtn, skinTradeBtn, gameRoomBtn;
  Needed<MainButton> youthRollBtn, ladderBtn, tournamentsBtn, transferFreeAgentsBtn, skinOffersBtn, shopBtn,
      talentTreeBtn;
  Needed<Label> playersCategoryLabel, tacticsCategoryLabel, organizationCategoryLabel, skinsCategoryLabel;
};

}  // namespace vexa
