#include "game/tutorial/help/OnPageHelp_Modal.h"

#include <algorithm>

#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/net/APICallManager.h"
#include "game/net/JsonUtility.h"
#include "game/tournaments/TournamentPrizePoolData.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/help/PaginationController.h"
#include "game/tutorial/views/FlyToHelpButton.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(OnPageHelp_Modal, Modal, helpDocScript, controller, nextBtn, previousBtn, closeBtn, UIHolder,
                   closeEffectHolder, closeEffectAnimObject, OnCloseClickEvent)

int OnPageHelp_Modal::GetPageKeyFromState(PageState pageState) {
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
    default: return kNoHelp;
  }
}

void OnPageHelp_Modal::Init(PageState pageState, bool poppedOnButtonClick) {
  helpedPage = pageState;
  openedByButton = poppedOnButtonClick;
  // It may open by itself, where the player has just tapped, and does so only once.
  closeBtn->clickBehaviour->isForGood = true;
  ModalManager::Instance()->OnBeforeHide().Add(this, [this] { PlayerPrefsManager::SetHasSeenHelp(helpedPage); });
  helpDocGotten = helpDocScript->listOfDocuments.at(GetPageKeyFromState(pageState));
  if (std::ranges::none_of(helpDocGotten.slides, &HelpSlideDoc::isTournamentPrizePoolSlide)) return SetupHelp();
  APICallManager::Instance()->Post("tournament/get-prize-pools",
                                   {this, &OnPageHelp_Modal::OnSuccessGetTournamentPrizePoolData});
}

void OnPageHelp_Modal::OnSuccessGetTournamentPrizePoolData(const Json& result) {
  if (JsonUtility::NotNull(result, "data"))
    helpDocGotten.tournamentPrizePoolData = std::make_shared<TournamentPrizePoolData>(
        TournamentPrizePoolData::TournamentPrizePoolDataFromToken(Member(result, "data")));
  SetupHelp();
}

void OnPageHelp_Modal::SetupHelp() {
  controller->Init(helpDocGotten, {this, &OnPageHelp_Modal::UpdateGoToSlideButtons});
  UpdateGoToSlideButtons();
  // Opening by itself, it comes while home still loads: that needs its load screen, and the time-out with it.
  if (openedByButton) PageManager::HideLoadingOverlay();
}

void OnPageHelp_Modal::UpdateGoToSlideButtons() {
  SetUpStepButton(*previousBtn, controller->SlideIndex - 1);
  SetUpStepButton(*nextBtn, controller->SlideIndex + 1);
}

void OnPageHelp_Modal::SetUpStepButton(MainButton& button, int targetIndex) {
  const auto step = [this, targetIndex] {
    controller->GoToSlide(targetIndex, true);
    UpdateGoToSlideButtons();
  };
  const bool leadsSomewhere = targetIndex >= 0 && targetIndex < std::ssize(controller->slides);
  button.SetActive(controller->slides.size() > 1);
  button.Setup("", leadsSomewhere ? MainButtonColorPreset::BLUE_ALTERNATIVE : MainButtonColorPreset::GREY_DISABLED,
               leadsSomewhere ? Callback<>(this, step) : Callback<>([] {}));
  button.Get<CanvasGroup>()->SetAlpha(leadsSomewhere ? 1 : 0.5f);
}

void OnPageHelp_Modal::OnCloseClickEvent() {
  TutorialManager::Instance()->CompleteTutorialStep();
  UIHolder->SetActive(false);
  closeEffectHolder->SetActive(true);
  FlyToHelpButton(closeEffectAnimObject, {this, [this] { StartTask(CloseOnceShown()); }});
}

/// A dialog that is still fading in can't be hidden yet. The task ends with it.
Task OnPageHelp_Modal::CloseOnceShown() {
  for (;; co_await NextFrame()) Close();
}

}  // namespace vexa
