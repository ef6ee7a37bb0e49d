#include "game/economy/cards/filters/CardFilterBar.h"

#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "game/economy/RarityScale.h"
#include "game/economy/cards/filters/TacticCardFilterRarity_Modal.h"
#include "game/economy/cards/filters/TacticCardFilterSorting_Map.h"
#include "game/economy/cards/filters/TacticCardFilterSorting_Modal.h"
#include "game/economy/cards/filters/TacticCardFilterType_Modal.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(CardFilterBar, FilterBar, rarityDropDownBtn, rarityDropDownFromValueTxt, rarityDropDownToValueTxt,
                   mapDropDownValueTxt, typeDropDownValueTxt, sortingDropDownValueTxt, OpenRarity, OpenMap, OpenType,
                   OpenSorting)

namespace {

using Choice = FilterDialog::Choice;
using Menu = CardFilterSettings::MenuOpen;

std::string SideText(int index) {
  return LocalizeHelper::Get(index == 1 ? "Game/Terrorist" : index == 2 ? "Game/Counter Terrorist" : "Buttons/Both");
}

std::string SortingText(const CardFilterSettings& settings) {
  const char* order = settings.index_Sorting == CardFilterSettings::kByLevel    ? "Game/Sort/Level"
                      : settings.index_Sorting == CardFilterSettings::kByRarity ? "Game/Sort/Rarity"
                                                                                : "Buttons/Default";
  const char* direction = settings.sorting_decending ? "Game/Descending.abbr" : "Game/Ascending.abbr";
  return Format("{0} ({1})", LocalizeHelper::Get(order), LocalizeHelper::Get(direction));
}

}  // namespace

void CardFilterBar::SetSettings(const CardFilterSettings& newSettings) {
  settings = newSettings;
  ShowLabels();
}

std::vector<TacticCard> CardFilterBar::SortAndFilterList() const {
  std::vector<TacticCard> shown = FilteredIgnoring(Menu::None);
  settings.Sort(shown);
  return shown;
}

std::vector<TacticCard> CardFilterBar::FilteredIgnoring(Menu menu) const {
  return settings.Filter(tacticCardClassList, menu);
}

void CardFilterBar::LockRarity(int rarity) {
  settings.fromIndex_Rarity = settings.toIndex_Rarity = RarityScale::Nearest(rarity) - 1;
  Lock(*rarityDropDownBtn);
  ShowLabels();
}

void CardFilterBar::ShowLabels() {
  rarityDropDownFromValueTxt->SetText(LocalizeHelper::GetCardRarityName(settings.fromIndex_Rarity));
  rarityDropDownToValueTxt->SetText(LocalizeHelper::GetCardRarityName(settings.toIndex_Rarity));
  UtilityFunctions::SetLabelTextFromMap(settings.map_index, mapDropDownValueTxt);
  typeDropDownValueTxt->SetText(SideText(settings.index_Type));
  sortingDropDownValueTxt->SetText(SortingText(settings));
}

void CardFilterBar::OpenRarity() {
  const auto apply = [this](const Choice& choice) {
    std::tie(settings.fromIndex_Rarity, settings.toIndex_Rarity) = std::minmax(choice.fromIndex, choice.toIndex);
  };
  OpenDialog<TacticCardFilterRarity_Modal>(ModalType::TACTICCARDFILTER_RARITY)
      ->Init(Applying(apply), FilteredIgnoring(Menu::Rarity), settings.fromIndex_Rarity, settings.toIndex_Rarity);
}

void CardFilterBar::OpenMap() {
  const auto apply = [this](const Choice& choice) { settings.map_index = choice.fromIndex; };
  OpenDialog<TacticCardFilterSorting_Map>(ModalType::TACTICCARDFILTER_MAP)
      ->Init(Applying(apply), FilteredIgnoring(Menu::Map));
}

void CardFilterBar::OpenType() {
  const auto apply = [this](const Choice& choice) { settings.index_Type = choice.fromIndex; };
  OpenDialog<TacticCardFilterType_Modal>(ModalType::TACTICCARDFILTER_TYPE)
      ->Init(Applying(apply), FilteredIgnoring(Menu::Type));
}

void CardFilterBar::OpenSorting() {
  const auto apply = [this](const Choice& choice) {
    settings.index_Sorting = choice.fromIndex;
    settings.sorting_decending = choice.toIndex != 0;
  };
  OpenDialog<TacticCardFilterSorting_Modal>(ModalType::TACTICCARDFILTER_SORTING)
      ->Init(Applying(apply), settings.sorting_decending, settings.index_Sorting);
}

}  // namespace vexa
