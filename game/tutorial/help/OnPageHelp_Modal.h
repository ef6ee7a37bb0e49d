#pragma once

#include "engine/core/Json.h"
#include "game/tutorial/help/OnPageHelp_Doc.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace vexa {

class MainButton;
class PaginationController;

/// The help of a page: a row of slides to swipe or step through.
class OnPageHelp_Modal : public Modal {
  COMPONENT(OnPageHelp_Modal)

 public:
  static constexpr int kNoHelp = -1;

  /// The index of the page's help document, or `kNoHelp`.
  static int GetPageKeyFromState(PageState pageState);

  /// Between `SetModal` and `Show`.
  void Init(PageState pageState, bool poppedOnButtonClick);
  /// False when the page opened its help by itself.
  bool PoppedOnButtonClick() const { return openedByButton; }

  Needed<OnPageHelp_Doc> helpDocScript;

 private:
  void OnSuccessGetTournamentPrizePoolData(const Json& result);
  void SetupHelp();
  void UpdateGoToSlideButtons();
  void SetUpStepButton(MainButton& button, int targetIndex);
  /// Only this way out completes the tutorial's step.
  void OnCloseClickEvent();
  Task CloseOnceShown();

  Needed<PaginationController> controller;
  Needed<MainButton> nextBtn, previousBtn, closeBtn;
  Needed<Object> UIHolder, closeEffectHolder, closeEffectAnimObject;

  HelpDoc helpDocGotten;
  PageState helpedPage = PageState::EMPTY;
  bool openedByButton = false;
};

}  // namespace vexa
