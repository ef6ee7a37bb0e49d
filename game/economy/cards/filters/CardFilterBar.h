#pragma once

#include <vector>

#include "game/economy/cards/filters/CardFilterSettings.h"
#include "game/economy/lists/FilterBar.h"

namespace engine {
class Label;
}  // namespace engine

namespace vexa {

/// The four menus and the reset button beside a list of tactic cards.
class CardFilterBar : public FilterBar {
  COMPONENT(CardFilterBar)

 public:
  void SetSettings(const CardFilterSettings& newSettings);
  const CardFilterSettings& Settings() const { return settings; }
  /// What the settings leave of `tacticCardClassList`, in their order.
  std::vector<TacticCard> SortAndFilterList() const;
  /// Narrows the range to this rarity, 1 to 5, and locks its menu.
  void LockRarity(int rarity);

  void OpenRarity();
  void OpenMap();
  void OpenType();
  void OpenSorting();

  std::vector<TacticCard> tacticCardClassList;

 private:
  void ShowLabels() override;
  std::vector<TacticCard> FilteredIgnoring(CardFilterSettings::MenuOpen menu) const;

  Needed<MainButton> rarityDropDownBtn;
  Needed<Label> rarityDropDownFromValueTxt, rarityDropDownToValueTxt, mapDropDownValueTxt, typeDropDownValueTxt,
      sortingDropDownValueTxt;
  CardFilterSettings settings;
};

}  // namespace vexa
