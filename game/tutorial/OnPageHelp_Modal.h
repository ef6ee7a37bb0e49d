#pragma once

#include "game/ui/framework/Modal.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

/// The help of a page, as far as navigation must know it. The documents will come with the dialog's template; until
/// there is one, no page has help.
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
  /// The close button's action. Only this way out marks the help as seen and completes the tutorial's step.
  void OnCloseClickEvent();

 private:
  PageState helpedPage = PageState::EMPTY;
  bool openedByButton = false;
};

}  // namespace vexa
