#include "game/home/settings/SettingsV2_Page.h"

#include "game/app/DataManager.h"
#include "game/app/accounts/GooglePlayGames.h"
#include "game/identity/LogoShootRequester.h"
#include "game/identity/creation/SignUp.h"
#include "game/net/APICallManager.h"
#include "game/net/JsonUtility.h"
#include "game/squad/Team.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(SettingsV2_Page, SettingsPageBase, teamNameInputField, changeLogoBtn, changeShirtBtn,
                   googleConnectBtn, teamIDValueTxt, googleConnectBtnSubTitle, connectLabel, buildVersionHeaderLabel,
                   countryHeaderLabel, clubSearchHeaderLabel, connectedCheckmark, teamLogo)

using VornixGames::GooglePlayGames;

constexpr int kShortestName = 3;

void SettingsV2_Page::Wake() {
  SettingsPageBase::Wake();
  teamNameInputField->onValueChanged.Add(this, &SettingsV2_Page::CheckTeamNameInput);
}

void SettingsV2_Page::Init() {
  PageManager::ShowLoadingOverlay();
  SetUpLanguageButton();
  SetUpSearchButton("Buttons/Search");
  ChangeNameBtn->Setup("Users/Settings/Edit name", {this, [this] { SetTeamName(teamNameInputField->Text()); }});
  ChangeNameBtn->SetInteractable(false);
  SetUpCountryButton();
  changeLogoBtn->Setup(
      "Users/Settings/Change Logo",
      {this, [this] { OpenKitEditor(PageState::LOGOCREATOR, PageOptions().Add("UpdatingLogo", true)); }});
  changeShirtBtn->Setup("Users/Settings/Change Shirt", {this, [this] { OpenKitEditor(PageState::SHIRTCREATOR, {}); }});
  GoogleButtonSetup();
  ShowConnection();
  buildVersionTxt->SetText(VersionText());
  TranslateLabels();
  APICallManager::Instance()->PostAfter("settings/", {}, kGetSettingsPath,
                                        {this, &SettingsV2_Page::OnSuccessGetSettings});
}

void SettingsV2_Page::GoogleButtonSetup() {
  googleProfileIdentifier = GooglePlayGames::Instance().GetUserId();
  if (!googleProfileIdentifier.empty()) {
    googleConnectBtn->Setup("Users/Google", [] {});
    googleConnectBtn->buttonGraphics->SetEnabled(false);
    googleConnectBtnSubTitle->SetPlainText(LocalizeHelper::Get("Users/Google ID") + ": " + googleProfileIdentifier);
    return;
  }
  const auto onSignIn = [this](bool success) {
    if (success) Init();
  };
  googleConnectBtn->Setup("Users/Google",
                          {this, [this, onSignIn] { GooglePlayGames::Instance().Authenticate({this, onSignIn}); }});
  googleConnectBtnSubTitle->SetText(LocalizeHelper::Get("Users/Settings/Connect to never lose your club"));
}

void SettingsV2_Page::ShowConnection() {
  const bool isConnected = !googleProfileIdentifier.empty() || DataManager::Instance().FacebookIsConnected();
  connectedCheckmark->SetActive(isConnected);
  connectLabel->SetText(LocalizeHelper::Get(isConnected ? "Users/Connected" : "Users/Connect"));
  if (isConnected) connectedCheckmark->SetAnchoredPosition({-2000, 0});
}

void SettingsV2_Page::TranslateLabels() {
  const auto show = [](Label& header, std::string text) {
    header.SetText(std::move(text));
    header.SetColor(ColorUtility::Instance().GetColor("FullWhite"));
  };
  show(*userIDHeaderLabel, LocalizeHelper::Get("Users/Settings/Team ID") + "#");
  show(*teamNameHeaderLabel, LocalizeHelper::Get("Teams/Team Name"));
  show(*languageHeaderLabel, LocalizeHelper::Get("Users/Settings/Language"));
  show(*buildVersionHeaderLabel, LocalizeHelper::Get("Beta/Build Version"));
  show(*countryHeaderLabel, LocalizeHelper::Get("Teams/Country"));
  show(*clubSearchHeaderLabel, LocalizeHelper::Get("Game/Club Search"));
}

void SettingsV2_Page::OnSuccessGetSettings(const Json& reply) {
  const Json& data = Member(reply, "data");
  WithMember(data, "user", [&](const Json& user) {
    teamIDValueTxt->SetPlainText(ReadUser(user));
    teamNameInputField->SetText(currentTeamName);
  });
  WithMember(data, "team", [&](const Json& team) {
    currentTeamData = std::make_shared<Team>(Read<TeamDTO>(team));
    teamLogo->Init(currentTeamData->logo(), *currentTeamData);
  });
  ReadLanguages(data);
  PageManager::HideLoadingOverlay();
}

void SettingsV2_Page::CheckTeamNameInput(const std::string& text) {
  ChangeNameBtn->SetInteractable(Length(text) >= kShortestName && text != currentTeamName);
}

void SettingsV2_Page::SetTeamName(const std::string& name) {
  if (name == currentTeamName) return;
  PageManager::ShowLoadingOverlay();
  SignUp::ChangeKit(kSetTeamNamePath, {{"name", name}},
                    {this, [this, name](const Json& reply) { OnSuccessSetTeamName(name, reply); }});
}

void SettingsV2_Page::OnSuccessSetTeamName(const std::string& name, const Json& reply) {
  if (IsAccepted(reply)) {
    AdoptTeamName(std::string(Trim(name)));
    // The logo bears the name. Until the new one has come, the load screen keeps the player from its editor.
    APICallManager::Instance()->Post(kGetSettingsPath, {this, &SettingsV2_Page::OnSuccessGetSettings});
  }
  // After a refusal it is the old one, so that none looks saved that isn't.
  teamNameInputField->SetText(currentTeamName);
  ChangeNameBtn->SetInteractable(false);
}

void SettingsV2_Page::OnCountryChange(const std::string& countryCode) {
  APICallManager::Instance()->PostSetting(kSetCountryPath, {{"country", countryCode}}, kSetCountryPath,
                                          {this, &SettingsV2_Page::OnSuccessSetCountry});
}

void SettingsV2_Page::OnSuccessSetCountry(const Json& reply) {
  if (Read<bool>(Member(reply, "data"), "success")) PageManager::Instance()->ReloadPage();
}

void SettingsV2_Page::AfterLanguageChoice() { PageManager::Instance()->ReloadPage(); }

void SettingsV2_Page::OpenKitEditor(PageState editor, PageOptions options) {
  DataManager::Instance().SetTeam(currentTeamData);
  PageManager::Instance()->ShowPage(editor, options);
}

}  // namespace vexa
