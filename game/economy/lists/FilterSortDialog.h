#pragma once

#include <vector>

#include "game/economy/lists/FilterDialog.h"

namespace engine {
class Image;
class Sprite;
}  // namespace engine

namespace vexa {

class MainButton;

/// Asks for an order. It answers its index, and 1 for descending or else 0.
class FilterSortDialog : public FilterDialog {
  COMPONENT(FilterSortDialog)

 public:
  /// An index without a button marks none, and is answered again unless one is tapped.
  void Init(Answer callback, bool oldDescending, int oldSortIndex);
  /// The chosen order turns round; another one takes over its direction.
  void ChangeValue(int index);

 private:
  Choice Chosen() const override { return {selectedIndex, descendingBool}; }
  void ShowChoice();

  std::vector<Needed<MainButton>> sortBtns;
  std::vector<Needed<Image>> sortBtnDirectionIcons;
  Needed<Sprite> descendingSprite, ascendingSprite;
  int selectedIndex = 0;
  bool descendingBool = true;
};

}  // namespace vexa
