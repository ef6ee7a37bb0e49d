#include "game/ui/framework/dialogs/Modal.h"

#include "game/ui/framework/dialogs/ModalManager.h"

namespace vexa {

DESCRIBE_COMPONENT(Modal, Component, modalType, Close)

void Modal::Close() {
  const Ref<ModalManager> modals = ModalManager::Instance();
  if (modals && modals->CurrentModal() == this) modals->Hide();
}

}  // namespace vexa
