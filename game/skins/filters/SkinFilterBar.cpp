/*
 * Holds one shared settings record, edits it through dialogs and applies it to skinsClassList.
 * Each Open method gives its dialog a lambda that writes the answer into the record, and
 * ShowLabels puts the record into words. The dialogs for rarity, wear, type and name also get a
 * list to count, filtered by the other menus alone. SortAndFilterList gives the final list as a
 * copy; skinsClassList itself stays unfiltered, so filters can be loosened again without new data.
 */
#include "game/skins/filters/SkinFilterBar.h"

#include "engine/ui/Label.h"
#include "game/economy/RarityScale.h"
#include "game/skins/filters/SkinFilterMore_Modal.h"
#include "game/skins/filters/SkinFilterRarity_Modal.h"
#include "game/skins/filters/SkinFilterSorting_Modal.h"
#include "game/skins/filters/SkinFilterType_Modal.h"
#include "game/skins/filters/SkinFilterWearAndTear_Modal.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinFilterBar, FilterBar, rarityDropDownBtn, typeDropDownBtn, rarityDropDownFromValueTxt,
                   rarityDropDownToValueTxt, wearAndTearDropDownFromValueTxt, wearAndTearDropDownToValueTxt,
                   typeDropDownValueTxt, nameDropDownValueTxt, sortingDropDownValueTxt, OpenRarity, OpenWearAndTear,
                   OpenType, OpenMore, OpenSorting)

namespace {

using Choice = FilterDialog::Choice;
using Menu = SkinFiltering::MenuOpen;

std::string EquippedText(int index) {
  return LocalizeHelper::Get(index == 1 ? "Game/Unequipped" : index == 2 ? "Game/Equipped" : "Game/All");
}

}  // namespace

// The record must not be null, as ShowLabels reads it at once.
void SkinFilterBar::SetSettings(std::shared_ptr<SkinFilterSettings> settings) {
  filteringSettings = std::move(settings);
  ShowLabels();
}

std::vector<Skin> SkinFilterBar::SortAndFilterList(SkinFiltering::Screen screen) const {
  std::vector<Skin> shown = FilteredIgnoring(Menu::None);
  SkinFiltering::Sort(shown, *filteringSettings, screen);
  return shown;
}

// A dialog counts the skins that match its choices. With its own filter applied, choices outside
// the present one would count 0, so that filter is left out.
std::vector<Skin> SkinFilterBar::FilteredIgnoring(Menu menu) const {
  return SkinFiltering::Filter(skinsClassList, *filteringSettings, menu);
}

// Settings count rarities from 0, skins from 1. If Nearest leaves 4 as it is, the range becomes
// {3, 3}, and Filter passes only skins of rarity 4.
void SkinFilterBar::LockRarity(int rarity) {
  const int index = RarityScale::Nearest(rarity) - 1;
  filteringSettings->from_To_Rarity = {index, index};
  Lock(*rarityDropDownBtn);
  ShowLabels();
}

void SkinFilterBar::LockType(int typeIndex) {
  filteringSettings->index_Type = typeIndex;
  Lock(*typeDropDownBtn);
  ShowLabels();
}

void SkinFilterBar::ShowLabels() {
  const SkinFilterSettings& settings = *filteringSettings;
  UtilityFunctions::SetLabelTextFromRarity(settings.from_To_Rarity.from, rarityDropDownFromValueTxt);
  UtilityFunctions::SetLabelTextFromRarity(settings.from_To_Rarity.to, rarityDropDownToValueTxt);
  UtilityFunctions::SetLabelTextFromWearIndex(settings.from_To_WearAndTear.from, wearAndTearDropDownFromValueTxt, true);
  UtilityFunctions::SetLabelTextFromWearIndex(settings.from_To_WearAndTear.to, wearAndTearDropDownToValueTxt, true);
  UtilityFunctions::SetLabelTextFromWeaponTypeIndex(settings.index_Type, typeDropDownValueTxt);
  UtilityFunctions::SetLabelTextFromSkinSortIndex(settings.index_Sorting, settings.sorting_decending,
                                                  sortingDropDownValueTxt);
  // One label serves both filters of the More menu. A name filter takes precedence, so the
  // equipped choice shows only while showAll_NameFilter is set.
  nameDropDownValueTxt->SetPlainText(settings.showAll_NameFilter ? EquippedText(settings.index_equipped)
                                                                 : settings.nameContains_NameFilter);
}

// The member pointer picks which range to write, so rarity and wear share this code. The ends may
// come in either order: 4 and 1 are stored as {1, 4}. With from above to, no skin would pass the
// filter.
FilterDialog::Answer SkinFilterBar::ApplyingRange(SkinFilterSettings::Range SkinFilterSettings::* range) {
  return Applying([this, range](const Choice& choice) {
    const auto [from, to] = std::minmax(choice.fromIndex, choice.toIndex);
    (*filteringSettings).*range = {from, to};
  });
}

void SkinFilterBar::OpenRarity() {
  const auto [from, to] = filteringSettings->from_To_Rarity;
  OpenDialog<SkinFilterRarity_Modal>(ModalType::SKINFILTER_RARITY)
      ->Init(ApplyingRange(&SkinFilterSettings::from_To_Rarity), FilteredIgnoring(Menu::Rarity), from, to);
}

void SkinFilterBar::OpenWearAndTear() {
  const auto [from, to] = filteringSettings->from_To_WearAndTear;
  OpenDialog<SkinFilterWearAndTear_Modal>(ModalType::SKINFILTER_WEARANDTEAR)
      ->Init(ApplyingRange(&SkinFilterSettings::from_To_WearAndTear), FilteredIgnoring(Menu::WearAndTear), from, to);
}

void SkinFilterBar::OpenType() {
  const auto apply = [this](const Choice& choice) { filteringSettings->index_Type = choice.fromIndex; };
  OpenDialog<SkinFilterType_Modal>(ModalType::SKINFILTER_TYPE)->Init(Applying(apply), FilteredIgnoring(Menu::Type));
}

void SkinFilterBar::OpenMore() {
  const auto apply = [this](const Choice& choice) {
    filteringSettings->index_equipped = choice.fromIndex;
    filteringSettings->nameContains_NameFilter = choice.name;
    // An empty text means no name filter; ShowLabels then falls back to the equipped choice.
    filteringSettings->showAll_NameFilter = choice.name.empty();
  };
  OpenDialog<SkinFilterMore_Modal>(ModalType::SKINFILTER_MORE)
      ->Init(Applying(apply), FilteredIgnoring(Menu::More), filteringSettings->nameContains_NameFilter,
             filteringSettings->index_equipped);
}

void SkinFilterBar::OpenSorting() {
  const auto apply = [this](const Choice& choice) {
    filteringSettings->index_Sorting = choice.fromIndex;
    // toIndex carries the direction here: 0 is ascending, other values are descending.
    filteringSettings->sorting_decending = choice.toIndex != 0;
  };
  OpenDialog<SkinFilterSorting_Modal>(ModalType::SKINFILTER_SORTING)
      ->Init(Applying(apply), filteringSettings->sorting_decending, filteringSettings->index_Sorting);
}

}  // namespace vexa
