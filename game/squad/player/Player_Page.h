#pragma once

#include <vector>

#include "game/skins/selector/SkinSelectorPage.h"
#include "game/skins/tiles/SkinDetailsPage.h"
#include "game/squad/Player.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

class MainButton;
class PlayerLoadoutPanel;
class PlayerRolesElement;
class PlayerStage;
class ScrollCameraV2;

/// Any player, by the option "player_id": his values, his loadout, and what can be done with him. An opener that holds
/// the own squad's records may pass them as "players", which saves asking for them.
class Player_Page : public GamePage, public SkinSelectorPage, public SkinDetailsPage {
  COMPONENT(Player_Page)

 public:
  /// A skill, rounded down, in a colour tag.
  static std::string GetColorByValue(float value);

  void SelectSkinModalCallback(const Skin& skin, const Ref<Texture>& picture,
                               const std::shared_ptr<SkinFilterSettings>& settings) override;
  void ShowSkinDetails(const Skin& skin) override;
  void UnsetSkinOnPlayer(int skinID);
  /// At the top of the page the tabs stand on the screen's lower edge, so a change of tab glides to what it opened.
  void RevealTab();

 private:
  void Enable() override { Init(); }

  void Init();
  void GetPlayer();
  void OnSuccessGetPlayer(const Json& results);
  void OnSuccessPopulateSkinList(const Json& results);
  void GetPlayersOnFail(const std::string& error);
  void FinishLoading(std::vector<Player> squad);

  bool IsOwnTeam() const;
  void ShowTeamView();
  void ShowNoTeamView();
  void ShowUnknownPlayer();
  void HideSubMenus();
  void SetTextData();

  void InitializeBtn(std::vector<Player> squad);
  void Sell();
  void OpenMoveDialog(const std::vector<Player>& candidates);
  void MoveAndSwitch(int chosenID);
  Task SetSkinOnPlayer(int skinID);

  Needed<Object> playerPanelHolder, unknownPlayerHolder, SubMenuesHolder;
  Needed<Image> teamFlag;
  Needed<Label> playerNicknameTxt, teamName, playerFullNameAndAgeTxt;
  /// By skill index, from 1.
  std::vector<Needed<Label>> statFieldAmountTxts;
  Needed<PlayerRolesElement> playerRolesElement;
  Needed<MainButton> SellBtn, MoveBtn, LikeBtn;
  Needed<ScrollCameraV2> scrollCamera;
  Needed<PlayerLoadoutPanel> TabSkinOwn, TabSkinOther;
  Needed<PlayerStage> stage;

  int playerID = 0;
  /// The option "players", until a move has made it stale.
  SharedJson playersData;
  bool reloadedAfterPlayerSwap = false;
  Player playerData;
};

}  // namespace vexa
