#pragma once

#include "game/ui/framework/Modal.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

/// The help of a page, as far as navigation must know it. No page has a help document yet.
class OnPageHelp_Modal : public Modal {
  COMPONENT(OnPageHelp_Modal)

 public:
  static constexpr int NO_HELP = -1;

  /// The index of the page's help document, or `NO_HELP`.
  static int GetPageKeyFromState(PageState) { return NO_HELP; }

  /// Between `SetModal` and `Show`.
  void Init(PageState pageState, bool poppedOnButtonClick);

 private:
  PageState helpedPage = PageState::EMPTY;
  bool openedByButton = false;
};

}  // namespace vexa
