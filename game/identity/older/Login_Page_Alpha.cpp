/*
 * Runs a sign-up page in two steps, first name and logo, then the shirt. `Enable` wires the
 * buttons and asks the server for a proposal. That request and the one that creates the user both
 * end in `OnSuccess`, which tells from the content whether a user, an error or a proposal came
 * back. A proposal fills in the page, but leaves name and illustration alone once the player has
 * submitted a name. The logo itself lives in the shared `LogoShoot`, which is changed first and
 * then asked for its picture.
 */
#include "game/identity/older/Login_Page_Alpha.h"

#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"
#include "engine/ui/RawImage.h"
#include "game/app/DataManager.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/home/settings/SettingsChangeNationality_ModalContent.h"
#include "game/identity/LogoShoot.h"
#include "game/identity/creation/KitRefusalNotice.h"
#include "game/identity/creation/SignUp.h"
#include "game/identity/shirt/creator/TShirtCreatorController.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/net/JsonUtility.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LanguageSelect_ModalContent.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {

DESCRIBE_COMPONENT(Login_Page_Alpha, GamePage, flagIcon, logoIcon, nameInp, randomLogoBtn, buttonEditNationality,
                   languageButton, continueToShirt, confirmBtn, backBtn, homeBtn, languageLabel, countryLabel,
                   teamNameLabel, furtherCustomizeLabel, logoPageUIHolder, tshirtPageUIHolder, shirtCreatorHolder,
                   notice, shirtCreatorTemplate)

namespace {

// Looked up anew for each use, so the page manager and its `logoShoot` have to exist whenever a
// logo is touched.
LogoShoot& Studio() { return *PageManager::Instance()->logoShoot; }

}  // namespace

void Login_Page_Alpha::Enable() {
  PageManager::ShowLoadingOverlay();
  TranslateLabels();

  constexpr auto kBlue = MainButtonColorPreset::BLUE_ALTERNATIVE;
  randomLogoBtn->Setup("Buttons/Randomize", kBlue,
                       {this, [this] { Studio().StartTask(Studio().ImportRandomData(logoIcon)); }});
  const Callback<void(const std::string&)> onCountry(this, &Login_Page_Alpha::OnNationalityChange);
  // The button keeps this lambda beyond the call, so it holds its own copy of `onCountry`.
  buttonEditNationality->Setup("Teams/Country",
                               [onCountry] { SettingsChangeNationality_ModalContent::Open(onCountry); });
  languageButton->Setup(LocalizeHelper::Get("Countries/Country/en", "English"), kBlue,
                        {this, &Login_Page_Alpha::OpenLanguagePicker});
  continueToShirt->Setup("Game/Accept Logo", {this, [this] { ShowShirtStep(true); }});
  confirmBtn->Setup("Buttons/Accept", {this, &Login_Page_Alpha::TryCreateUser});
  backBtn->Setup("Buttons/Back", {this, [this] { ShowShirtStep(false); }});
  homeBtn->Setup("Home", [] { PageManager::Instance()->ShowPage(PageState::HOME); });
  homeBtn->SetActive(DataManager::Instance().GetUser().created != 0);
  nameInp->onEndEdit.Add(this, &Login_Page_Alpha::SubmitName);

  // The overlay from the top of this method is still up while the request runs; `OnSuccess` takes
  // it down after a proposal.
  APICallManager::Instance()->Post(TeamProposal::kPath, {this, &Login_Page_Alpha::OnSuccess});
}

// Runs again after a language change and after a proposal, so a new label with a fixed text
// belongs here and not only in `Enable`. The language button is left out, because it shows the
// chosen language's own name.
void Login_Page_Alpha::TranslateLabels() {
  languageLabel->SetText(LocalizeHelper::Get("Staff/Settings/Language"));
  countryLabel->SetText(LocalizeHelper::Get("Teams/Country"));
  teamNameLabel->SetText(LocalizeHelper::Get("Teams/Team Name"));
  furtherCustomizeLabel->SetText(LocalizeHelper::Get("Game/Further Customize Logo and Shirt Message"));
  nameInp->Placeholder()->SetText(LocalizeHelper::Get("Game/Enter Desired Name"));
  buttonEditNationality->UpdateLabel("Teams/Country");
  randomLogoBtn->UpdateLabel("Buttons/Randomize");
  continueToShirt->UpdateLabel("Game/Accept Logo");
  confirmBtn->UpdateLabel("Buttons/Accept");
  backBtn->UpdateLabel("Buttons/Back");
}

void Login_Page_Alpha::OpenLanguagePicker() {
  const Ref<ModalManager> modals = ModalManager::Instance();
  const auto picker = modals->SetModal<LanguageSelect_ModalContent>(ModalType::LANGUAGE_SELECT);
  // Both come from the last proposal that carried languages, unless the player has picked another
  // language since.
  picker->Set(currentLanguage, languages);
  picker->OnLanguage = {this, &Login_Page_Alpha::OnSelectLanguage};
  modals->Show();
}

void Login_Page_Alpha::OnSelectLanguage(const Language& language) {
  // Picking the language already in use changes nothing and just closes the dialog.
  if (language.suffix != DataManager::Instance().LANGUAGE()) {
    currentLanguage = language;
    DataManager::Instance().SetLanguage(language.suffix);
    // `Localization` goes by `nameOstrel`, whereas `DataManager` goes by the suffix; the two have
    // to be switched together.
    Localization::Instance().SetLanguage(language.nameOstrel);
    languageButton->UpdateLabel(language.name);
    // Looks all texts up again, so it has to follow the switch.
    TranslateLabels();
  }
  PageManager::HideLoadingOverlay();
  ModalManager::Instance()->Hide();
}

void Login_Page_Alpha::ShowShirtStep(bool shown) {
  logoPageUIHolder->SetActive(!shown);
  tshirtPageUIHolder->SetActive(shown);
  // A creator from an earlier visit goes in both directions: on the way back none is needed, and
  // on the way forward a new one is made below.
  if (TCCHolder) TCCHolder->CleanUp();
  if (!shown) return;
  TCCHolder = shirtCreatorTemplate->Instantiate<TShirtCreatorController>(shirtCreatorHolder);
  TCCHolder->randomizeOnly = true;
}

// `country` is a value because it is read after the wait, when the caller's string may be gone.
Task Login_Page_Alpha::AskForProposal(std::string country) {
  PageManager::ShowLoadingOverlay();
  co_await EndOfFrame();
  APICallManager::Instance()->Post({{"country", country}}, TeamProposal::kPath, {this, &Login_Page_Alpha::OnSuccess});
}

// The order of the tests matters, since one handler serves both requests. A user ends the sign-up
// even if an error came along, and an error returns before anything on the page is changed. What
// remains is a proposal, or a reply without data, which only refreshes the labels and takes the
// overlay down.
void Login_Page_Alpha::OnSuccess(const Json& reply) {
  const Json& data = Member(reply, "data");
  if (JsonUtility::NotNull(data, "user")) return OnUserData(Member(data, "user"));
  if (JsonUtility::NotNull(reply, "error")) return notice->Show(reply);
  if (!IsNull(data)) ShowProposal(data);
  TranslateLabels();
  PageManager::HideLoadingOverlay();
}

// Each field may be missing, and the page then keeps what it has. If the player has submitted
// "Lions" and a reply brings a new country and the name "Foxes", the flag changes but the name
// stays "Lions".
void Login_Page_Alpha::ShowProposal(const Json& data) {
  const auto proposal = Read<TeamProposal>(data);
  if (proposal.country) {
    teamCountry = *proposal.country;
    flagIcon->SetSprite(PageManager::Instance()->flagConfig.GetFlagSprite(teamCountry));
  }
  if (proposal.name && !hasSubmitted) {
    teamName = *proposal.name;
    Studio().SetTextOnly(teamName);
  }
  if (proposal.logo_id && !hasSubmitted) Studio().SetIllustrationOnly(*proposal.logo_id);
  if (proposal.languages) {
    languages = Language::CreateList(*proposal.languages);
    currentLanguage = SignUp::ChooseLanguage(*languages);
    // The choice may come back empty, and the button then keeps its label.
    if (currentLanguage) languageButton->UpdateLabel(currentLanguage->name);
  }
  // Written from `teamName` and not from the reply, so a proposal without a name shows the earlier
  // one again.
  if (!hasSubmitted) nameInp->SetText(teamName);
  ShowAndSaveLogo();
}

void Login_Page_Alpha::SubmitName(const std::string& name) {
  teamName = name;
  // From here on `ShowProposal` leaves the name, the illustration and the input field as they are.
  hasSubmitted = true;
  Studio().SetTextOnly(name);
  ShowAndSaveLogo();
}

// Callers give the studio their name or illustration before this, since the picture is fetched at
// the end and has to contain it.
void Login_Page_Alpha::ShowAndSaveLogo() {
  Studio().PrepareRandomData();
  Studio().SaveLogoData();
  logoIcon->SetTexture(Studio().GetLogoTexture());
}

void Login_Page_Alpha::TryCreateUser() {
  PageManager::ShowLoadingOverlay();
  // Sends the name and country as the page holds them now, whether proposed or chosen. Success
  // shows in `OnSuccess` by the reply's `user`.
  APICallManager::Instance()->Post(SignUp::FieldsFor(teamName, teamCountry), ApiCalls::CREATE_USER,
                                   {this, &Login_Page_Alpha::OnSuccess});
}

void Login_Page_Alpha::OnUserData(const Json& user) {
  if (TCCHolder) TCCHolder->CleanUp();
  const Ref<PageManager> pages = PageManager::Instance();
  pages->mainCanvas->GetCamera()->SetClear(Camera::Clear::Depth);
  pages->pageBackground->SetEnabled(true);
  pages->pageBackground->SetColor(ColorUtility::Instance().GetColor("DarkGrey"));

  // Stored before the page changes, so that the next page finds the new user; the log line below
  // reads the id from there too.
  DataManager::Instance().SetUser(User::UserFromToken(user));
  LogUtil::Log("Signed up as user " + std::to_string(DataManager::Instance().GetUser().id));
  PlayerPrefsManager::DefaultAllLastCheckedLevels();
  pages->ShowPage(PageState::CONNECTING);
}

}  // namespace vexa
