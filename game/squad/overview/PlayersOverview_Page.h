#pragma once

#include <optional>
#include <vector>

#include "game/skins/selector/SkinSelectorPage.h"
#include "game/squad/Player.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Label;
}

namespace vexa {

class MainButton;
class MainTab;
class PlayerOverviewWeaponTile;
class SkillSubmenu;
class SkinsSubmenu;
class TrainingSubmenu;

/// The whole squad as a table on three tabs. With the option "selectedSkinID" it opens ready to equip that skin.
class PlayersOverview_Page : public GamePage, public SkinSelectorPage {
  COMPONENT(PlayersOverview_Page)

 public:
  /// In the order shown.
  const std::vector<Player>& Players() const { return players; }

  void SelectSkinModalCallback(const Skin& skin, const Ref<Texture>& picture,
                               const std::shared_ptr<SkinFilterSettings>& settings) override;
  void SkinXPressed();

 private:
  enum Tab { kSkills, kTraining, kSkins };

  void Enable() override;

  void OnSuccessGetPlayerOverviewData(const Json& results);
  void SetupVisuals();
  void KeepOrder(std::vector<Player> sorted);
  void SetRolesTopTexts();
  void ShowTopArea();
  void ChangingTabsCallback(const MainTab& tab);
  void SetPlayerStreamOrTrain(int playerID, bool streaming);

  std::vector<Skin> SkinsOf(int playerID) const;
  void SetSelectedSkin(std::optional<Skin> skin);
  void EquipSkinCallback(int playerID);
  void SetSkinSuccess(const Json& results, int oldPlayerID, int newPlayerID);
  void TakeOver(const Player& changed);
  void SetSettingSkin(bool setting);

  std::vector<Needed<MainTab>> tabs;
  Needed<SkillSubmenu> skillSubmenu;
  Needed<TrainingSubmenu> trainingSubmenu;
  Needed<SkinsSubmenu> skinsSubmenu;
  Needed<Object> trainingTop, skinsTop, skinChosenTop, noneChosenTop, totalEquippedHeader;
  Needed<PlayerOverviewWeaponTile> skinsTopWeaponTile;
  Needed<MainButton> skinsTopEquipSkinBtn;
  /// Both in the order of `kShownRoles`.
  std::vector<Needed<Label>> roleAverageTxts, roleUpTxts;

  std::vector<Player> players;
  int selectedTab = kSkills;
  std::optional<Skin> selectedSkin;
  /// An equip waits for its answer.
  bool settingSkin = false;
};

}  // namespace vexa
