#include "game/tutorial/OnPageHelp_Modal.h"

namespace vexa {

DESCRIBE_COMPONENT(OnPageHelp_Modal, Modal)

void OnPageHelp_Modal::Init(PageState pageState, bool poppedOnButtonClick) {
  helpedPage = pageState;
  openedByButton = poppedOnButtonClick;
}

}  // namespace vexa
