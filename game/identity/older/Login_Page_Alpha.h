#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/assets/Template.h"
#include "engine/core/Json.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace engine {
class Image;
class InputField;
class Label;
class RawImage;
}  // namespace engine

namespace vexa {

class KitRefusalNotice;
class MainButton;
class TShirtCreatorController;

/// The earlier page for founding a team, in two steps: name and logo, then the shirt. No menu leads to it.
class Login_Page_Alpha : public GamePage {
  COMPONENT(Login_Page_Alpha)

 public:
  using Language = LocalizeHelper::Language;

  void OnNationalityChange(const std::string& newCountryId) { StartTask(AskForProposal(newCountryId)); }
  void OnSelectLanguage(const Language& language);

 private:
  void Enable() override;

  void TranslateLabels();
  void OpenLanguagePicker();
  void ShowShirtStep(bool shown);
  Task AskForProposal(std::string country);
  void OnSuccess(const Json& reply);
  void ShowProposal(const Json& data);
  void SubmitName(const std::string& name);
  void ShowAndSaveLogo();
  void TryCreateUser();
  void OnUserData(const Json& user);

  Needed<Image> flagIcon;
  Needed<RawImage> logoIcon;
  Needed<InputField> nameInp;
  Needed<MainButton> randomLogoBtn, buttonEditNationality, languageButton, continueToShirt, confirmBtn, backBtn,
      homeBtn;
  Needed<Label> languageLabel, countryLabel, teamNameLabel, furtherCustomizeLabel;
  Needed<Object> logoPageUIHolder, tshirtPageUIHolder, shirtCreatorHolder;
  Needed<KitRefusalNotice> notice;
  Needed<Template> shirtCreatorTemplate;

  std::string teamName, teamCountry;
  /// The player entered a name, so proposals leave name and logo alone.
  bool hasSubmitted = false;
  std::optional<std::vector<Language>> languages;
  std::optional<Language> currentLanguage;
  Ref<TShirtCreatorController> TCCHolder;
};

}  // namespace vexa
