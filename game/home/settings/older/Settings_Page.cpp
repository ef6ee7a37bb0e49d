#include "game/home/settings/older/Settings_Page.h"

#include "engine/core/Log.h"
#include "engine/motion/Tween.h"
#include "game/identity/creation/SignUp.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(Settings_Page, SettingsPageBase, id, teamName)

constexpr float kUpdateDelay = 0.1f;

void Settings_Page::Init() {
  PageManager::ShowLoadingOverlay();
  SetUpLanguageButton();
  TranslateLabels();
  APICallManager::Instance()->Post(kGetSettingsPath, {this, &Settings_Page::OnSuccess});
}

void Settings_Page::UpdateUI() { Tween::Call(this, kUpdateDelay, {this, &Settings_Page::Init}); }

void Settings_Page::TranslateLabels() {
  userIDHeaderLabel->SetText(LocalizeHelper::Get("Users/Settings/Team ID"));
  teamNameHeaderLabel->SetText(LocalizeHelper::Get("Teams/Team Name"));
  languageHeaderLabel->SetText(LocalizeHelper::Get("Users/Settings/Language"));
  CountryBtn->UpdateLabel("Teams/Country");
  ChangeNameBtn->UpdateLabel("Users/Settings/Save Name");
  SetUpSearchButton("Game/Club Search");
  buildVersionTxt->SetText(LocalizeHelper::Get("Beta/Build Version") + " " + VersionText());
}

void Settings_Page::OnSuccess(const Json& reply) {
  const Json& data = Member(reply, "data");
  WithMember(data, "user", [&](const Json& user) {
    id->SetText(ReadUser(user));
    teamName->SetText(currentTeamName);
    ReadLanguages(data);
    ChangeNameBtn->Setup("Users/Settings/Edit name", {this, &Settings_Page::SetTeamName});
    SetUpCountryButton();
  });
  TranslateLabels();
  PageManager::HideLoadingOverlay();
}

void Settings_Page::SetTeamName() {
  const std::string name = teamName->Text();
  if (name == currentTeamName) return Log::Info("Current Team Name is Identical to Entered Team Name.");
  const auto onReply = [this, name](const Json& reply) {
    if (IsAccepted(reply)) AdoptTeamName(std::string(Trim(name)));
    teamName->SetText(currentTeamName);
    OnSuccess(reply);
  };
  SignUp::ChangeKit(kSetTeamNamePath, {{"name", name}}, {this, onReply});
  UpdateUI();
}

void Settings_Page::OnCountryChange(const std::string& countryCode) {
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->PostSetting(kSetCountryPath, {{"country", countryCode}}, kSetCountryPath,
                                          {this, &Settings_Page::OnSuccess});
  UpdateUI();
}

void Settings_Page::AfterLanguageChoice() {
  TranslateLabels();
  PageManager::HideLoadingOverlay();
}

}  // namespace vexa
