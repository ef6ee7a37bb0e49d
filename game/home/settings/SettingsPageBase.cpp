#include "game/home/settings/SettingsPageBase.h"

#include <algorithm>
#include <utility>

#include "engine/draw/Sprite.h"
#include "game/app/BuildNumber.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/login/AccountLanguage.h"
#include "game/home/AppVersion.h"
#include "game/home/settings/SettingsChangeNationality_ModalContent.h"
#include "game/identity/creation/KitRefusalNotice.h"
#include "game/net/JsonUtility.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/language/LanguageSelect_ModalContent.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {

DESCRIBE_COMPONENT(SettingsPageBase, GamePage, LanguageBtn, ChangeNameBtn, CountryBtn, buildVersionTxt,
                   userIDHeaderLabel, teamNameHeaderLabel, languageHeaderLabel, teamSearchInputField, TeamSearchBtn,
                   ImageFlagCountry, ImageFlagLanguage, notice)

std::string SettingsPageBase::VersionText() {
  return Format("{0}b{1}", FormatAppVersion(Config::APP_VERSION), BuildNumber::Value());
}

void SettingsPageBase::Wake() {
  teamSearchInputField->onValueChanged.Add(this, &SettingsPageBase::CheckTeamSearchName);
}

void SettingsPageBase::SetUpLanguageButton() {
  LanguageBtn->Setup(LocalizeHelper::Get("Countries/Country/en", "English"), MainButtonColorPreset::BLUE_ALTERNATIVE,
                     {this, &SettingsPageBase::OpenLanguagePicker});
}

void SettingsPageBase::SetUpSearchButton(std::string_view term) {
  TeamSearchBtn->Setup(term, MainButtonColorPreset::BLUE_ALTERNATIVE, {this, &SettingsPageBase::TeamSearchBtnClick});
  CheckTeamSearchName(teamSearchInputField->Text());
}

void SettingsPageBase::SetUpCountryButton() {
  CountryBtn->Setup(
      "Teams/Country",
      {this, [this] { SettingsChangeNationality_ModalContent::Open({this, &SettingsPageBase::OnCountryChange}); }});
}

std::string SettingsPageBase::ReadUser(const Json& user) {
  User& own = DataManager::Instance().GetUser();
  ReadInto(currentTeamName, user, "name");
  ReadInto(own.name, user, "name");
  ReadInto(own.country, user, "country");
  DataManager::Instance().SetTeamCountry(own.country);
  for (const Ref<Image>& flag : {ImageFlagCountry, ImageFlagLanguage})
    flag->SetSprite(FlagConfig().GetFlagSprite(own.country));
  if (AccountLanguage::Follow(Read<std::string>(user, "language"))) PageManager::Instance()->ReloadPage();
  return TextOf(Member(user, "id"));
}

void SettingsPageBase::ReadLanguages(const Json& data) {
  if (JsonUtility::IsNull(data, "languages")) return;
  languages = Language::CreateList(Member(data, "languages"));
  auto found = std::ranges::find(*languages, DataManager::Instance().LANGUAGE(), &Language::suffix);
  if (found == languages->end())
    found = std::ranges::find(*languages, Localization::Instance().CurrentLanguage().name, &Language::nameOstrel);
  if (found == languages->end()) found = std::ranges::find(*languages, "en-GB", &Language::suffix);
  if (found == languages->end()) return;
  currentLanguage = *found;
  LanguageBtn->UpdateLabel(found->name);
}

bool SettingsPageBase::IsAccepted(const Json& reply) {
  if (Read<bool>(Member(reply, "data"), "success")) return true;
  notice->Show(reply);
  return false;
}

void SettingsPageBase::AdoptTeamName(std::string name) {
  notice->Hide();
  currentTeamName = DataManager::Instance().GetUser().name = std::move(name);
}

void SettingsPageBase::OpenLanguagePicker() {
  const Ref<ModalManager> modals = ModalManager::Instance();
  const auto picker = modals->SetModal<LanguageSelect_ModalContent>(ModalType::LANGUAGE_SELECT);
  picker->Set(currentLanguage, languages);
  picker->OnLanguage = {this, &SettingsPageBase::OnSelectLanguage};
  modals->Show();
}

void SettingsPageBase::OnSelectLanguage(const Language& language) {
  PageManager::ShowLoadingOverlay();
  if (language.suffix != (currentLanguage ? currentLanguage->suffix : DataManager::Instance().LANGUAGE())) {
    AccountLanguage::Choose(language.suffix);
    Localization::Instance().SetLanguage(language.nameOstrel);
    currentLanguage = language;
    LanguageBtn->UpdateLabel(language.name);
  }
  ModalManager::Instance()->Hide();
  AfterLanguageChoice();
}

void SettingsPageBase::CheckTeamSearchName(const std::string& text) {
  // One character is enough only for an id.
  TeamSearchBtn->SetInteractable(Length(text) >= 2 || ParseInteger(text));
}

void SettingsPageBase::TeamSearchBtnClick() {
  PageManager::Instance()->ShowPage(PageState::TEAMSEARCH, PageOptions().Add("Query", teamSearchInputField->Text()));
}

}  // namespace vexa
