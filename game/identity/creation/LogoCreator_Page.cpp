#include "game/identity/creation/LogoCreator_Page.h"

#include <algorithm>

#include "engine/ui/InputField.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/ScrollView.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/analytics/Vornix_Analytics.h"
#include "game/app/login/LoginManager.h"
#include "game/app/notifications/LocalNotificationHelper.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/home/settings/SettingsChangeNationality_ModalContent.h"
#include "game/identity/LogoShoot.h"
#include "game/identity/creation/KitRefusalNotice.h"
#include "game/identity/creation/LogoChoiceList.h"
#include "game/identity/creation/SignUp.h"
#include "game/identity/logo/LogoAssetManagement.h"
#include "game/identity/shirt/creator/TShirtCreatorController.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/net/JsonUtility.h"
#include "game/squad/Team.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoCreator_Page, GamePage, headerLabel, FadeScreen, flagIcon, logoIcon, nameInputField,
                   nameInputHolder, brand, editNationalityBtn, shuffleNameBtn, useLogoBtn, alreadyHaveALogoBtn,
                   shuffleLogoBtn, illustrationCategoryBtn, shapeCategoryBtn, colorCategoryBtn, illustrationListHolder,
                   shapeListHolder, colorListHolder, notice, rampMaterial, shirtCreatorTemplate)

namespace {

using ColorPreset = MainButtonColorPreset;

constexpr float kRedrawSeconds = 0.25f;
constexpr float kFadeInSeconds = 0.75f, kFadeOutSeconds = 1;
/// The shirt creator saves its shirt well within this.
constexpr float kSecondsForTheShirt = 0.5f;
constexpr int kSecondsUntilReminder = 86'400;
constexpr int kNoMascot = 0;

LogoShoot& Studio() { return *PageManager::Instance()->logoShoot; }

Ref<Texture> RampAt(int position) { return Studio().GetAssets().GetSprite(LogoLayer::Colours, position)->GetTexture(); }

int AnyOf(const LogoChoiceList& list) { return Random::Shared().Range(0, list.Count()); }

/// The position of a picture's number, which counts from 1 and may be anything.
int PositionOf(int number) { return std::max(number, 1) - 1; }

}  // namespace

void LogoCreator_Page::Enable() {
  updatingLogo = PageManager::Instance()->GetPageOptions().GetBool("UpdatingLogo");
  PageManager::ShowLoadingOverlay();
  FillLists();

  const auto setUpCategory = [this](MainButton& button, Category category, MainButtonSpritePreset shape) {
    button.Setup("", ColorPreset::GREY_UNDECIDED, shape, {this, [this, category] { SwitchCategory(category); }});
  };
  setUpCategory(*illustrationCategoryBtn, Category::Illustration, MainButtonSpritePreset::FORM);
  setUpCategory(*shapeCategoryBtn, Category::Shape, MainButtonSpritePreset::STANDARD);
  setUpCategory(*colorCategoryBtn, Category::Color, MainButtonSpritePreset::STANDARD);
  shuffleLogoBtn->Setup("Buttons/Randomize", WhenIdle({this, &LogoCreator_Page::ShuffleLogo}));
  useLogoBtn->Setup("Game/Use this Logo", ColorPreset::ORANGE_IMPORTANT,
                    {this, updatingLogo ? &LogoCreator_Page::UpdateLogo : &LogoCreator_Page::FinishCreation});
  updatingLogo ? SetUpChangeMode() : SetUpCreateMode();
}

void LogoCreator_Page::Disable() {
  Tween::Cancel(tweenIDs);
  RemoveShirtCreator();
}

void LogoCreator_Page::FillLists() {
  const LogoAssetManagement& assets = Studio().GetAssets();
  iconMaterial = rampMaterial->Copy();
  // Entry 0 of these two lists is "none".
  for (int number = 1; number < assets.AssetCount(LogoLayer::Illustrations); ++number)
    illustrationListHolder->Add(assets.GetSprite(LogoLayer::Illustrations, number), iconMaterial);
  for (int number = 1; number < assets.AssetCount(LogoLayer::Shapes); ++number)
    shapeListHolder->Add(assets.GetSprite(LogoLayer::Shapes, number), iconMaterial);
  for (int position = 0; position < assets.AssetCount(LogoLayer::Colours); ++position) {
    const Ref<Material> ramped = rampMaterial->Copy();
    ramped->SetTexture("_GradientMap", RampAt(position));
    colorListHolder->Add(nullptr, ramped);
  }
  ShowPicksInLists();

  const auto listen = [this](LogoChoiceList& list, bool (LogoCreator_Page::*pick)(int, bool)) {
    list.onClick.Add(this, [this, pick](int position) {
      if (!changingLogo && (this->*pick)(position, true)) hasSubmittedLogo = true;
    });
  };
  listen(*illustrationListHolder, &LogoCreator_Page::PickIllustration);
  listen(*shapeListHolder, &LogoCreator_Page::PickShape);
  listen(*colorListHolder, &LogoCreator_Page::PickColor);
}

Callback<> LogoCreator_Page::WhenIdle(Callback<> action) {
  return {this, [this, action] {
            if (!changingLogo) action();
          }};
}

void LogoCreator_Page::SetUpChangeMode() {
  nameInputHolder->SetActive(false);
  brand->SetActive(false);
  for (const Ref<MainButton>& button : {editNationalityBtn, alreadyHaveALogoBtn, shuffleNameBtn})
    button->SetActive(false);
  PageManager::Instance()->topBar->ToggleVisibility(true, false);
  PageManager::Instance()->topBar->ToggleMiddle(false);
  logoIcon->GetObject().SetAnchoredPosition({9, 4});
  logoIcon->GetObject().SetSize(Vec2(480));

  const std::shared_ptr<Team>& team = DataManager::Instance().GetTeam();
  Studio().PrepareData(team ? team->logo() : "");
  SelectStoredDesign();
  TranslateLabels();
  Intro();
  FadeScreen->SetAlpha(0);
  SetCovered(false);
  changingLogo = true;
  StartTask(CaptureLogo());
}

/// The design itself stays as it is. Only a number outside its list gives way to the nearest.
void LogoCreator_Page::SelectStoredDesign() {
  const LogoDataObject stored = Studio().GetLogoData();
  illustrationListHolder->Select(PositionOf(stored.IllustrationData.Illustration));
  shapeListHolder->Select(PositionOf(stored.ShapeData.Shape));
  colorListHolder->Select(stored.GradientData.Ramp);
  ShowPicksInLists();

  const int mascot = illustrationListHolder->Selected() + 1, shape = shapeListHolder->Selected() + 1;
  const int color = colorListHolder->Selected();
  if (stored.ShapeData.Shape != shape) Studio().SetShape(shape, SelectedPreset());
  if (stored.IllustrationData.Illustration != mascot && stored.IllustrationData.Illustration != kNoMascot)
    Studio().SetIllustration(mascot, SelectedPreset());
  if (stored.GradientData.Ramp != color || stored.GradientData.RampName.empty())
    Studio().SetColorGradient(color, color + 1);
}

void LogoCreator_Page::SetUpCreateMode() {
  nameInputField->onValueChanged.Add(this, &LogoCreator_Page::SubmitName);
  const Callback<void(const std::string&)> onCountry(this, &LogoCreator_Page::OnNationalityChange);
  editNationalityBtn->Setup("Teams/Country", [onCountry] { SettingsChangeNationality_ModalContent::Open(onCountry); });
  alreadyHaveALogoBtn->Setup("Game/I Already Have A Team",
                             [] { ModalManager::Instance()->SetModalAndShow(ModalType::RECOVERTEAM); });
  shuffleNameBtn->Setup("", WhenIdle({this, &LogoCreator_Page::GetRandomTeamName}));
  PickColor(AnyOf(*colorListHolder), false);
  APICallManager::Instance()->Post(TeamProposal::kPath, {this, &LogoCreator_Page::OnSuccessRandomInfo});
}

void LogoCreator_Page::TranslateLabels() {
  headerLabel->SetText(LocalizeHelper::Get(updatingLogo ? "Users/Settings/Change Logo" : "Game/Create Logo"));
  useLogoBtn->UpdateLabel(updatingLogo ? "Game/Use this Logo" : "Game/Create Team");
  useLogoBtn->clickBehaviour->isForGood = true;  // it comes up where the film's "Skip" was
  nameInputField->Placeholder()->SetText(LocalizeHelper::Get("Game/Enter Desired Name"));
}

void LogoCreator_Page::Intro() {
  SwitchCategory(Category::Illustration);
  if (!updatingLogo) {
    nameInputField->SetText(newTeamName);
    ShowFlag();
    // A glide to the end shows that there is more than fits.
    const Ref<ScrollView> list = illustrationListHolder->Get<ScrollView>();
    Tween::Property<float>(
        list, 0, 0.5f, [list] { return list->VerticalPosition(); },
        [list](float position) { list->SetVerticalPosition(position); })
        .After(0.5f);
  }
  firstLoad = false;
}

void LogoCreator_Page::SwitchCategory(Category category) {
  illustrationCategoryBtn->SetClearHighlight(category == Category::Illustration);
  illustrationListHolder->SetActive(category == Category::Illustration);
  shapeCategoryBtn->SetClearHighlight(category == Category::Shape);
  shapeListHolder->SetActive(category == Category::Shape);
  colorCategoryBtn->SetClearHighlight(category == Category::Color);
  colorListHolder->SetActive(category == Category::Color);
}

void LogoCreator_Page::ShowFlag() {
  flagIcon->SetSprite(PageManager::Instance()->flagConfig.GetFlagSprite(newCountryID));
}

// The server's proposals, and the name.

void LogoCreator_Page::OnSuccessRandomInfo(const Json& reply) {
  const Json& data = Member(reply, "data");
  if (JsonUtility::NotNull(data, "user")) return OnUserData(Member(data, "user"));

  const auto proposal = Read<TeamProposal>(data);
  if (proposal.country) newCountryID = *proposal.country;
  if (proposal.name && !hasSubmittedName) ProposeName(*proposal.name);
  if (proposal.logo_id && !hasSubmittedLogo) PickIllustration(PositionOf(*proposal.logo_id), true);
  if (firstLoad) BuildDefaultLogo();
  if (proposal.languages) SignUp::ChooseLanguage(LocalizeHelper::Language::CreateList(*proposal.languages));

  TranslateLabels();
  if (firstLoad) Intro();
  FadeOut();
}

void LogoCreator_Page::OnNationalityChange(const std::string& newCountryId) {
  newCountryID = newCountryId;
  ShowFlag();
  StartTask(AskForProposal(newCountryId));
}

Task LogoCreator_Page::AskForProposal(std::string country) {
  PageManager::ShowLoadingOverlay();
  co_await EndOfFrame();
  APICallManager::Instance()->Post({{"country", country}}, TeamProposal::kPath,
                                   {this, &LogoCreator_Page::OnSuccessRandomInfo});
}

void LogoCreator_Page::GetRandomTeamName() {
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->Post({{"country", newCountryID}}, TeamProposal::kPath,
                                   {this, &LogoCreator_Page::OnSuccessRandomName});
}

void LogoCreator_Page::OnSuccessRandomName(const Json& reply) {
  if (const auto name = Read<TeamProposal>(reply, "data").name) ProposeName(*name);
  StartTask(CaptureLogo());
}

void LogoCreator_Page::ProposeName(const std::string& name) {
  newTeamName = name;
  if (!firstLoad) SetName(name);
  nameInputField->SetText(name);
  MarkName(false);
}

void LogoCreator_Page::SubmitName(const std::string& name) {
  if (firstLoad) return;
  SetName(name);
  MarkName(true);
}

void LogoCreator_Page::MarkName(bool isThePlayers) {
  hasSubmittedName = isThePlayers;
  // Who taps the game's proposal wants to write a name of their own.
  nameInputField->SetSelectsAllAtFirst(!isThePlayers);
}

void LogoCreator_Page::SetName(const std::string& name) {
  notice->Hide();
  newTeamName = name;
  Studio().SetText(name, SelectedPreset());
  logoIcon->SetTexture(Studio().GetLogoTexture());
}

// The logo. A button at position p stands for picture p + 1.

const LogoPreset& LogoCreator_Page::SelectedPreset() const {
  return Studio().presets->Presets.at(shapeListHolder->Selected());
}

bool LogoCreator_Page::PickIllustration(int position, bool draw) {
  // The list always selects one, also where a stored design has none.
  const bool hasNone = updatingLogo && Studio().GetLogoData().IllustrationData.Illustration == kNoMascot;
  if (!illustrationListHolder->Select(position) && !hasNone) return false;
  Studio().SetIllustration(illustrationListHolder->Selected() + 1, SelectedPreset());
  ShowPicksInLists();
  if (draw && !firstLoad) Redraw();
  return true;
}

bool LogoCreator_Page::PickShape(int position, bool draw) {
  if (!shapeListHolder->Select(position)) return false;
  Studio().SetShape(shapeListHolder->Selected() + 1, SelectedPreset());
  if (draw) Redraw();
  return true;
}

bool LogoCreator_Page::PickColor(int position, bool draw) {
  if (!colorListHolder->Select(position)) return false;
  Studio().SetColorGradient(colorListHolder->Selected(), colorListHolder->Selected() + 1);
  ShowPicksInLists();
  if (draw) Redraw();
  return true;
}

/// Mascots and shapes are offered in the selected colour, and the colours on the selected mascot.
void LogoCreator_Page::ShowPicksInLists() {
  iconMaterial->SetTexture("_GradientMap", RampAt(colorListHolder->Selected()));
  colorListHolder->SetAllPictures(Studio().GetSpriteOnly(illustrationListHolder->Selected() + 1));
}

void LogoCreator_Page::ShuffleLogo() {
  PageManager::ShowLoadingOverlay();
  hasSubmittedLogo = true;
  PickIllustration(AnyOf(*illustrationListHolder), false);
  PickShape(AnyOf(*shapeListHolder), false);
  PickColor(AnyOf(*colorListHolder), false);
  Redraw();
}

void LogoCreator_Page::BuildDefaultLogo() {
  const LogoPreset& preset = SelectedPreset();
  const int ramp = colorListHolder->Selected();
  Studio().SetLogoData({.TextData = preset.PlaceText(newTeamName),
                        .IllustrationData = preset.PlaceIllustration(illustrationListHolder->Selected() + 1),
                        .ShapeData = preset.PlaceShape(shapeListHolder->Selected()),
                        .GradientData = {ramp, GradientObject::RampNameOf(ramp + 1)}});
  Studio().PrepareData();
  StartTask(CaptureLogo());
}

void LogoCreator_Page::Redraw() {
  changingLogo = true;
  Studio().PrepareRandomData();
  StartTask(CaptureLogo());
}

Task LogoCreator_Page::CaptureLogo() {
  co_await EndOfFrame();
  logoIcon->SetTexture(Studio().GetLogoTexture());
  co_await Seconds(kRedrawSeconds);
  changingLogo = false;
  // A load screen that has come since is waiting for the server.
  if (!isSaving) PageManager::HideLoadingOverlay();
}

// Founding the team, or saving its new logo.

void LogoCreator_Page::FadeIn() {
  Tween::Cancel(tweenIDs);
  SetCovered(true);
  FadeScreen->SetAlpha(0);
  tweenIDs.push_back(Tween::Alpha(FadeScreen, 1, kFadeInSeconds));
}

void LogoCreator_Page::FadeOut() {
  Tween::Cancel(tweenIDs);
  PageManager::HideLoadingOverlay();
  // From where it stands: after a new country the page was never covered.
  tweenIDs.push_back(Tween::Alpha(FadeScreen, 0, kFadeOutSeconds).Then({this, [this] { SetCovered(false); }}));
}

void LogoCreator_Page::SetCovered(bool covered) {
  FadeScreen->SetInteractable(covered);
  FadeScreen->SetBlocksInput(covered);
}

void LogoCreator_Page::FinishCreation() {
  isSaving = true;
  notice->Hide();
  FadeIn();
  TCCHolder = shirtCreatorTemplate->Instantiate<TShirtCreatorController>({}, {2000, 2000, 0}, Quat(1, 0, 0, 0));
  TCCHolder->randomizeOnly = true;
  Tween::Call(this, kSecondsForTheShirt, {this, &LogoCreator_Page::PostNewTeam});
}

void LogoCreator_Page::PostNewTeam() {
  if (Config::DEBUG()) LogUtil::Log("CONNECT");
  WebFields fields = SignUp::FieldsFor(newTeamName, newCountryID);
  fields.emplace_back("signup_version", "2");
  PageManager::ShowLoadingOverlay();
  APICallManager::Instance()->Post(fields, ApiCalls::CREATE_USER, {this, &LogoCreator_Page::OnSuccessCreateUser});
}

void LogoCreator_Page::OnSuccessCreateUser(const Json& reply) {
  Studio().SaveLogoData();
  const Json& data = Member(reply, "data");
  if (JsonUtility::NotNull(data, "user")) return OnUserData(Member(data, "user"));
  isSaving = false;
  RemoveShirtCreator();
  FadeOut();
  notice->Show(reply);
}

void LogoCreator_Page::OnUserData(const Json& user) {
  RemoveShirtCreator();
  LoginManager::Instance().OnUserData(user, true);
  // No sooner: a new device has no reminders until it has a user.
  LocalNotificationHelper::Schedule(LocalNotificationHelper::NotificationType::NEW_AGENTS_EVERY_DAY,
                                    kSecondsUntilReminder);
  PlayerPrefsManager::DefaultAllLastCheckedLevels();
  const User& signedIn = DataManager::Instance().GetUser();
  Vornix_Analytics::Instance()->LogApsFlyerEvent(
      "Signup", {{"userId", std::to_string(signedIn.id)}, {"creationDate", signedIn.created_date}});

  if (TutorialManager::IsRunning()) return TutorialManager::Instance()->CompleteTutorialStep();
  PageManager::Instance()->ShowPage(PageState::INTROSTAGE);
}

void LogoCreator_Page::RemoveShirtCreator() {
  if (TCCHolder) TCCHolder->CleanUp();
}

void LogoCreator_Page::UpdateLogo() {
  if (!hasSubmittedLogo) return PageManager::Instance()->ReplacePage(PageState::SETTINGS);
  isSaving = true;
  PageManager::ShowLoadingOverlay();
  SignUp::ChangeKit(SignUp::kChangeKitPath, {{"logo", Studio().RetrieveJson()}},
                    {this, &LogoCreator_Page::OnSuccessUpdateLogo});
}

void LogoCreator_Page::OnSuccessUpdateLogo(const Json& reply) {
  if (JsonUtility::NotNull(reply, "error")) {
    isSaving = false;
    return notice->Show(reply);
  }
  PageManager::Instance()->ReplacePage(PageState::SETTINGS);
}

}  // namespace vexa
