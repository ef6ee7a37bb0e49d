#pragma once

#include "engine/core/Component.h"
#include "game/ui/framework/dialogs/ModalType.h"

namespace vexa {

/// The base of the component on every dialog's root.
class Modal : public Component {
  COMPONENT(Modal)

 public:
  /// Fades the dialog out, if it is the current one. For close buttons: `onClick="Modal.Close"`.
  void Close();

  ModalType modalType = ModalType::EMPTY;
};

}  // namespace vexa
