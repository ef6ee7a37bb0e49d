#include "game/tutorial/OnPageHelp_Modal.h"

#include "game/app/PlayerPrefsManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/ModalManager.h"

namespace vexa {

DESCRIBE_COMPONENT(OnPageHelp_Modal, Modal, OnCloseClickEvent)

namespace {

int DocumentOf(PageState pageState) {
  using enum PageState;
  switch (pageState) {
    case HOME: return 0;
    case TACTICSCARDINVENTORY: return 1;
    case MAPTACTICS: return 2;
    case TRADEOFFERS: return 3;
    case BANMAPS: return 4;
    case SKINOFFERS: return 5;
    case STAFFTALENTTREE: return 6;
    case PLAYER_INVENTORY: return 7;
    case SKINTRADE: return 8;
    case GAMEROOM: return 9;
    case PLAYER: return 10;
    case TRANSFER_FREEAGENTS: return 11;
    case TOURNAMENTS_LADDER: return 12;
    case MATCHVIEWER: return 13;
    case TOURNAMENTS_OVERVIEW: return 15;
    case TOURNAMENTS_DEFAULT:
    case TOURNAMENTS_MLOCQSE:
    case TOURNAMENTS_MINORGS:
    case TOURNAMENTS_C16TS:
    case TOURNAMENTS_M16TS:
    case TOURNAMENTS_MAJOR8TPO:
    case TOURNAMENTS_MINOR64TPO:
    case TOURNAMENTS_MAJORMINOR32TPO: return 16;
    case SECONDARYTOURNAMENTS_VUVEROZIVAR: return 17;
    case SECONDARYTOURNAMENTS_DOZ: return 18;
    case SECONDARYTOURNAMENTS_ZAVEZ: return 19;
    case SECONDARYTOURNAMENTS_VUREDURUV: return 20;
    default: return OnPageHelp_Modal::kNoHelp;
  }
}

}  // namespace

int OnPageHelp_Modal::GetPageKeyFromState(PageState pageState) {
  return ModalManager::Instance()->GetModalConfig().HasTemplate(ModalType::ONPAGEHELP) ? DocumentOf(pageState)
                                                                                       : kNoHelp;
}

void OnPageHelp_Modal::Init(PageState pageState, bool poppedOnButtonClick) {
  helpedPage = pageState;
  openedByButton = poppedOnButtonClick;
}

void OnPageHelp_Modal::OnCloseClickEvent() {
  TutorialManager::Instance()->CompleteTutorialStep();
  PlayerPrefsManager::SetHasSeenHelp(helpedPage);
  Close();
}

}  // namespace vexa
