#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/Json.h"
#include "engine/ui/InputField.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

class KitRefusalNotice;

/// What both settings pages have: language, name, country, the search for clubs and the version.
class SettingsPageBase : public GamePage {
  COMPONENT(SettingsPageBase)

 protected:
  using Language = LocalizeHelper::Language;

  static constexpr const char* kGetSettingsPath = "settings/get-settings";
  static constexpr const char* kSetTeamNamePath = "settings/set-team-name";
  static constexpr const char* kSetCountryPath = "settings/set-country";

  /// "1.0.30b512"
  static std::string VersionText();

  void Wake() override;
  void SetUpLanguageButton();
  void SetUpSearchButton(std::string_view term);
  void SetUpCountryButton();

  /// Takes name, country and language from a reply's "user", and gives the team's id as text.
  std::string ReadUser(const Json& user);
  void ReadLanguages(const Json& data);
  /// Whether the reply says "success". If not, the player is told why.
  bool IsAccepted(const Json& reply);
  /// The server has taken this name.
  void AdoptTeamName(std::string name);

  virtual void OnCountryChange(const std::string& countryCode) = 0;
  /// The picker has begun to close, and texts come in the chosen language from now on.
  virtual void AfterLanguageChoice() = 0;

  Needed<MainButton> LanguageBtn, ChangeNameBtn, CountryBtn;
  Needed<Label> buildVersionTxt, userIDHeaderLabel, teamNameHeaderLabel, languageHeaderLabel;
  /// As the server last confirmed it.
  std::string currentTeamName;

 private:
  void OpenLanguagePicker();
  void OnSelectLanguage(const Language& language);
  void CheckTeamSearchName(const std::string& text);
  void TeamSearchBtnClick();

  Needed<InputField> teamSearchInputField;
  Needed<MainButton> TeamSearchBtn;
  Needed<Image> ImageFlagCountry, ImageFlagLanguage;
  Needed<KitRefusalNotice> notice;

  /// Without them the picker asks the server itself.
  std::optional<std::vector<Language>> languages;
  std::optional<Language> currentLanguage;
};

}  // namespace vexa
