#include "game/home/settings/SettingsNationalityScrollerController.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "game/ui/toolkit/language/CountryHelper.h"
#include "game/ui/toolkit/language/FlagConfig.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {

DESCRIBE_COMPONENT(SettingsNationalityScrollerController, Component, flagCellView, myReportScroller)

void SettingsNationalityScrollerController::FillFlagList() {
  std::vector<CountryHelper::Country> countries;
  for (const std::string& code : FlagConfig::Flags()) countries.push_back(CountryHelper::GetCountry(code));
  const std::string language(Localization::Instance().CurrentLanguage().code);
  std::ranges::stable_sort(
      countries, [&](const auto& left, const auto& right) { return Collate(left.name, right.name, language) < 0; });

  for (const char* continent : {"Europe", "North America", "South America", "Asia", "Oceania", "Africa"}) {
    _postSortedData.push_back({.isCountryDivider = true, .countryContinent = continent});
    _postSortedData.emplace_back();
    for (const CountryHelper::Country& country : countries) {
      if (country.continent != continent) continue;
      if (_postSortedData.back().flagIds.size() == SettingsNationalityData::kSlots) _postSortedData.emplace_back();
      _postSortedData.back().flagIds.push_back(country.countryCode);
    }
  }
  myReportScroller->SetSource(this);
}

Ref<ListRow> SettingsNationalityScrollerController::RowView(RecyclingList& list, int index) {
  const Ref<SettingsNationalityCellview> row = list.TakeRow<SettingsNationalityCellview>(flagCellView);
  row->SetData(_postSortedData.at(index));
  return row;
}

}  // namespace vexa
