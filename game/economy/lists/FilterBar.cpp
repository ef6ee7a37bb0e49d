/*
 * Opens a filter dialog for a list and brings the menus back when it goes. With an openModalParent
 * the dialog is created there and UIElements is hidden; without one the modal manager places it.
 * An answer comes back through Applying and a dismissal through OnDismissed, and both end in
 * RemoveDialog.
 */
#include "game/economy/lists/FilterBar.h"

#include "engine/assets/Template.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(FilterBar, Component, UIElements, openModalParent, Reset)

Ref<FilterDialog> FilterBar::CreateDialog(ModalType type) {
  const Ref<ModalManager> modals = ModalManager::Instance();
  if (openModalParent) {
    ModalConfig& config = modals->GetModalConfig();
    currentOpenModal =
        config.LoadModalPrefab(*config.GetModalDefinition(type))->Instantiate<FilterDialog>(openModalParent);
    UIElements->SetActive(false);
  } else {
    currentOpenModal = modals->SetModal<FilterDialog>(type);
  }
  currentOpenModal->OnDismissed = {this, &FilterBar::RemoveDialog};
  modals->Show();
  return currentOpenModal;
}

FilterDialog::Answer FilterBar::Applying(std::function<void(const FilterDialog::Choice&)> apply) {
  // The order matters: the labels are redrawn from the settings just applied, and the owner hears
  // last, once the dialog has been told to go.
  return {this, [this, apply = std::move(apply)](const FilterDialog::Choice& choice) {
            apply(choice);
            ShowLabels();
            RemoveDialog();
            OnChanged();
          }};
}

void FilterBar::RemoveDialog() {
  if (currentOpenModal) currentOpenModal->GetObject().Destroy();
  if (UIElements) UIElements->SetActive(true);
}

void FilterBar::Lock(MainButton& menu) {
  menu.SetInteractable(false);
  menu.GetObject().FindBelow("chevron")->SetActive(false);
  menu.GetObject().FindBelow("padlock")->SetActive(true);
}

}  // namespace vexa
