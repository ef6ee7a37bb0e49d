#pragma once

#include <memory>

#include "game/home/settings/SettingsPageBase.h"
#include "game/ui/framework/PageOptions.h"

namespace vexa {

class LogoShootRequester;
class Team;

/// The settings. Every change goes to the server at once.
class SettingsV2_Page : public SettingsPageBase {
  COMPONENT(SettingsV2_Page)

 private:
  void Wake() override;
  void Enable() override { Init(); }

  void Init();
  void GoogleButtonSetup();
  void ShowConnection();
  void TranslateLabels();
  void OnSuccessGetSettings(const Json& reply);

  void CheckTeamNameInput(const std::string& text);
  void SetTeamName(const std::string& name);
  void OnSuccessSetTeamName(const std::string& name, const Json& reply);
  void OnCountryChange(const std::string& countryCode) override;
  void OnSuccessSetCountry(const Json& reply);
  void AfterLanguageChoice() override;
  void OpenKitEditor(PageState editor, PageOptions options);

  Needed<InputField> teamNameInputField;
  Needed<MainButton> changeLogoBtn, changeShirtBtn, googleConnectBtn;
  Needed<Label> teamIDValueTxt, googleConnectBtnSubTitle, connectLabel;
  Needed<Label> buildVersionHeaderLabel, countryHeaderLabel, clubSearchHeaderLabel;
  Needed<Object> connectedCheckmark;
  Needed<LogoShootRequester> teamLogo;

  std::shared_ptr<Team> currentTeamData;
  std::string googleProfileIdentifier;
};

}  // namespace vexa
