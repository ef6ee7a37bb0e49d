/*
 * Keeps an order and a direction while the dialog is open, and redraws all its buttons after each
 * tap. Nothing leaves the dialog until it answers.
 */
#include "game/economy/lists/FilterSortDialog.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(FilterSortDialog, FilterDialog, sortBtns, sortBtnDirectionIcons, descendingSprite, ascendingSprite,
                   ChangeValue)

void FilterSortDialog::Init(Answer callback, bool oldDescending, int oldSortIndex) {
  OnClickCallback = std::move(callback);
  descendingBool = oldDescending;
  selectedIndex = oldSortIndex;
  ShowChoice();
}

void FilterSortDialog::ChangeValue(int index) {
  // With 2 chosen and descending, tapping 2 makes it ascending; tapping 1 after that chooses 1,
  // still ascending.
  if (index == selectedIndex) descendingBool = !descendingBool;
  selectedIndex = index;
  ShowChoice();
}

void FilterSortDialog::ShowChoice() {
  for (int index = 0; index < std::ssize(sortBtns); ++index) {
    // There must be an icon for each button, as a missing one makes at() throw.
    const Ref<Image>& icon = sortBtnDirectionIcons.at(index);
    icon->SetActive(index == selectedIndex);
    icon->SetSprite(descendingBool ? descendingSprite : ascendingSprite);
    sortBtns[index]->selectionGlow->SetActive(index == selectedIndex);
  }
}

}  // namespace vexa
