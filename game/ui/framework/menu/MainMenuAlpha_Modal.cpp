#include "game/ui/framework/menu/MainMenuAlpha_Modal.h"

#include "game/app/DataManager.h"
#include "game/ui/framework/menu/Alerts.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(MainMenuAlpha_Modal, MainMenuBase, mapTacticsBtn, tacticCardsBtn, banMapsBtn, skinventoryBtn,
                   skinTradeBtn, gameRoomBtn, youthRollBtn, ladderBtn, tournamentsBtn, transferFreeAgentsBtn,
                   skinOffersBtn, shopBtn, talentTreeBtn, playersCategoryLabel, tacticsCategoryLabel,
                   organizationCategoryLabel, skinsCategoryLabel)

using enum PageState;

void MainMenuAlpha_Modal::Start() {
  playersCategoryLabel->SetText(LocalizeHelper::Get("Misc/Players"));
  tacticsCategoryLabel->SetText(LocalizeHelper::Get("Misc/Tactics"));
  organizationCategoryLabel->SetText(LocalizeHelper::Get("Misc/Organization"));
  skinsCategoryLabel->SetText(LocalizeHelper::Get("Misc/Skins"));
  MainMenuBase::Start();

  SetUpEntry(*mapTacticsBtn, MAPTACTICS);
  SetUpEntry(*tacticCardsBtn, TACTICSCARDINVENTORY);
  SetUpEntry(*banMapsBtn, BANMAPS);
  SetUpEntry(*skinventoryBtn, PLAYER_INVENTORY);
  SetUpEntry(*skinTradeBtn, SKINTRADE);
  SetUpEntry(*gameRoomBtn, GAMEROOM, PageOptions::GetInstance("teamID", DataManager::Instance().teamID()));

  SetUpAlertingEntry(*youthRollBtn, YOUTH, YOUTH);
  SetUpAlertingEntry(*ladderBtn, TOURNAMENTS_LADDER, TOURNAMENTS_LADDER);
  SetUpAlertingEntry(*tournamentsBtn, TOURNAMENTS_OVERVIEW, TOURNAMENTS);
  SetUpAlertingEntry(*transferFreeAgentsBtn, TRANSFER_FREEAGENTS, TRANSFER_FREEAGENTS);
  SetUpAlertingEntry(*skinOffersBtn, SKINOFFERS, SKINOFFERS);
  SetUpAlertingEntry(*shopBtn, SHOP, SHOP);
  SetUpAlertingEntry(*talentTreeBtn, STAFFTALENTTREE, STAFFTALENTTREE);
}

void MainMenuAlpha_Modal::SetUpEntry(MainButton& button, PageState page, PageOptions options) {
  button.Setup(PageName(page), Opener(page, options));
}

void MainMenuAlpha_Modal::SetUpAlertingEntry(MainButton& button, PageState page, PageState namedAfter) {
  using enum MainButtonColorPreset;
  using enum MainButtonSpritePreset;
  const bool alert = Alerts::MenuItemHasAlert(page);
  button.Setup(PageName(namedAfter), alert ? ORANGE_IMPORTANT : GREY_UNDECIDED, alert ? FORM : STANDARD, Opener(page));
}

}  // namespace vexa
