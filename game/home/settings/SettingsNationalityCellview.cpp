#include "game/home/settings/SettingsNationalityCellview.h"

#include "engine/core/Text.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/home/settings/SettingsChangeNationality_ModalContent.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/CustomButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(SettingsNationalityCellview, ListRow, isDivider, isCountries, continentIcon, continentTxt,
                   countryHolders, flagImages, countryNames)

void SettingsNationalityCellview::SetData(const SettingsNationalityData& row) {
  isDivider->SetActive(row.isCountryDivider);
  isCountries->SetActive(!row.isCountryDivider);
  if (row.isCountryDivider) {
    continentIcon->SetSprite(Sprite::Load("Icons/continents/" + ReplaceAll(ToLower(row.countryContinent), " ", "-")));
    return continentTxt->SetText(LocalizeHelper::Get("Countries/Continent/" + row.countryContinent));
  }

  for (std::size_t slot = 0; slot < countryHolders.size(); ++slot) {
    countryHolders[slot]->SetActive(slot < row.flagIds.size());
    if (slot >= row.flagIds.size()) continue;
    const std::string& code = row.flagIds[slot];
    flagImages.at(slot)->GetObject().SetName(code);
    flagImages.at(slot)->SetSprite(PageManager::Instance()->flagConfig.GetFlagSprite(code));
    countryNames.at(slot)->SetText(LocalizeHelper::CountryName(code));
    countryHolders[slot]->Setup("", {this, [this, code] { Choose(code); }});
  }
}

void SettingsNationalityCellview::Choose(const std::string& countryID) {
  GetObject().GetInParents<SettingsChangeNationality_ModalContent>()->SetNationality(countryID);
}

}  // namespace vexa
