#pragma once

#include <memory>
#include <vector>

#include "game/economy/lists/FilterBar.h"
#include "game/skins/filters/SkinFiltering.h"

namespace engine {
class Label;
}  // namespace engine

namespace vexa {

/// The five menus and the reset button beside a list of skins.
class SkinFilterBar : public FilterBar {
  COMPONENT(SkinFilterBar)

 public:
  /// Its dialogs' answers change this very record.
  void SetSettings(std::shared_ptr<SkinFilterSettings> settings);
  const std::shared_ptr<SkinFilterSettings>& Settings() const { return filteringSettings; }
  /// What the settings leave of `skinsClassList`, in their order.
  std::vector<Skin> SortAndFilterList(SkinFiltering::Screen screen) const;

  /// Narrows the range to this rarity, 1 to 5, and locks its menu.
  void LockRarity(int rarity);
  void LockType(int typeIndex);

  void OpenRarity();
  void OpenWearAndTear();
  void OpenType();
  void OpenMore();
  void OpenSorting();

  std::vector<Skin> skinsClassList;

 private:
  void ShowLabels() override;
  std::vector<Skin> FilteredIgnoring(SkinFiltering::MenuOpen menu) const;
  FilterDialog::Answer ApplyingRange(SkinFilterSettings::Range SkinFilterSettings::* range);

  Needed<MainButton> rarityDropDownBtn, typeDropDownBtn;
  Needed<Label> rarityDropDownFromValueTxt, rarityDropDownToValueTxt, wearAndTearDropDownFromValueTxt,
      wearAndTearDropDownToValueTxt, typeDropDownValueTxt, nameDropDownValueTxt, sortingDropDownValueTxt;
  std::shared_ptr<SkinFilterSettings> filteringSettings = std::make_shared<SkinFilterSettings>();
};

}  // namespace vexa
