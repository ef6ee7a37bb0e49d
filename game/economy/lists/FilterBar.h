#pragma once

#include "game/economy/lists/FilterDialog.h"

namespace vexa {

class MainButton;

/// The base of the menus beside a list of skins or cards. On a page their dialogs open through the modal manager. In
/// a selector, which is a dialog itself, they take the place of its `UIElements`.
class FilterBar : public Component {
  COMPONENT(FilterBar)

 public:
  /// After a dialog's answer has changed the settings.
  Callback<> OnChanged;
  /// The reset button. What the settings then are is up to the owner.
  Callback<> OnReset;

  void Reset() { OnReset(); }

 protected:
  template <std::derived_from<FilterDialog> Dialog>
  Ref<Dialog> OpenDialog(ModalType type) {
    return CreateDialog(type).template As<Dialog>();
  }
  /// For a dialog's `Init`: runs `apply`, removes the dialog and tells the owner.
  FilterDialog::Answer Applying(std::function<void(const FilterDialog::Choice&)> apply);
  /// Greys a menu and shows its padlock, for good.
  static void Lock(MainButton& menu);

  virtual void ShowLabels() = 0;

 private:
  Ref<FilterDialog> CreateDialog(ModalType type);
  void RemoveDialog();

  Optional<Object> UIElements, openModalParent;
  Ref<FilterDialog> currentOpenModal;
};

}  // namespace vexa
