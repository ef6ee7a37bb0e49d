#pragma once

#include <string>
#include <vector>

#include "engine/assets/Template.h"
#include "engine/core/Json.h"
#include "engine/motion/Tween.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class CanvasGroup;
class Image;
class InputField;
class Label;
class Material;
class RawImage;
}  // namespace engine

namespace vexa {

class KitRefusalNotice;
class LogoChoiceList;
class MainButton;
class TShirtCreatorController;
struct LogoPreset;

/// Where a new player founds a team: name, country and logo. With the option "UpdatingLogo" it changes the logo of the
/// session's team instead. What it edits is the logo studio's working record.
class LogoCreator_Page : public GamePage {
  COMPONENT(LogoCreator_Page)

 public:
  MEMBER_ENUM(Category, Illustration, Shape, Color);

  /// A name and a mascot that the player hasn't chosen follow the new country.
  void OnNationalityChange(const std::string& newCountryId);

 private:
  void Enable() override;
  void Disable() override;

  void FillLists();
  void SetUpChangeMode();
  void SelectStoredDesign();
  void SetUpCreateMode();
  void TranslateLabels();
  void Intro();
  void SwitchCategory(Category category);
  void ShowFlag();
  /// The action, ignored while the logo is being redrawn.
  Callback<> WhenIdle(Callback<> action);

  void OnSuccessRandomInfo(const Json& reply);
  Task AskForProposal(std::string country);
  void GetRandomTeamName();
  void OnSuccessRandomName(const Json& reply);
  void ProposeName(const std::string& name);
  void SubmitName(const std::string& name);
  void SetName(const std::string& name);
  void MarkName(bool isThePlayers);

  const LogoPreset& SelectedPreset() const;
  // False when it was selected already.
  bool PickIllustration(int position, bool draw);
  bool PickShape(int position, bool draw);
  bool PickColor(int position, bool draw);
  void ShowPicksInLists();
  void ShuffleLogo();
  void BuildDefaultLogo();
  void Redraw();
  Task CaptureLogo();

  void FadeIn();
  void FadeOut();
  void SetCovered(bool covered);
  void FinishCreation();
  void PostNewTeam();
  void OnSuccessCreateUser(const Json& reply);
  void OnUserData(const Json& user);
  void RemoveShirtCreator();
  void UpdateLogo();
  void OnSuccessUpdateLogo(const Json& reply);

  Needed<Label> headerLabel;
  Needed<CanvasGroup> FadeScreen;
  Needed<Image> flagIcon;
  Needed<RawImage> logoIcon;
  Needed<InputField> nameInputField;
  Needed<Object> nameInputHolder, brand;
  Needed<MainButton> editNationalityBtn, shuffleNameBtn, useLogoBtn, alreadyHaveALogoBtn, shuffleLogoBtn;
  Needed<MainButton> illustrationCategoryBtn, shapeCategoryBtn, colorCategoryBtn;
  Needed<LogoChoiceList> illustrationListHolder, shapeListHolder, colorListHolder;
  Needed<KitRefusalNotice> notice;
  Needed<Material> rampMaterial;
  Needed<Template> shirtCreatorTemplate;

  bool updatingLogo = false;
  std::string newTeamName, newCountryID;
  bool firstLoad = true;
  /// The player changed them, so no proposal does.
  bool hasSubmittedName = false, hasSubmittedLogo = false;
  bool changingLogo = false, isSaving = false;
  /// Of the illustrations' and shapes' buttons.
  Ref<Material> iconMaterial;
  std::vector<TweenId> tweenIDs;
  Ref<TShirtCreatorController> TCCHolder;
};

}  // namespace vexa
