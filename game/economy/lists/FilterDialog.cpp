/*
 * Lets the cross either answer like the OK button or destroy the dialog and then report the
 * dismissal.
 */
#include "game/economy/lists/FilterDialog.h"

namespace vexa {

DESCRIBE_COMPONENT(FilterDialog, Modal, answersOnClose, OnClick, OnCloseClick)

void FilterDialog::OnCloseClick() {
  if (answersOnClose) return OnClick();
  GetObject().Destroy();
  OnDismissed();
}

}  // namespace vexa
