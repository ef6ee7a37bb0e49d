#pragma once

#include "game/home/settings/SettingsPageBase.h"

namespace vexa {

/// The earlier settings, without logo, shirt and account. No menu leads to it.
class Settings_Page : public SettingsPageBase {
  COMPONENT(Settings_Page)

 private:
  void Enable() override { Init(); }

  void Init();
  /// Begins anew in a moment, to show what the server has made of a change.
  void UpdateUI();
  void TranslateLabels();
  /// Of all three requests.
  void OnSuccess(const Json& reply);
  void SetTeamName();
  void OnCountryChange(const std::string& countryCode) override;
  void AfterLanguageChoice() override;

  Needed<InputField> id, teamName;
};

}  // namespace vexa
