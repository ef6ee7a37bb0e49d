#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Json.h"
#include "game/Engine.h"
#include "game/economy/TacticCard.h"
#include "game/squad/Player.h"

namespace engine {
class Animator;
class Image;
class Label;
class SpriteAtlas;
class Texture;
}  // namespace engine

namespace vexa {

class MainButton;
class MapTacticSkillHolder;
class MapTactics2_Page;
class TacticsCardsInventoryCollumnView;
class ToggleButton;

/// The editor of one map: who plays where, map control, and the active cards. It keeps its state in its controls, which
/// the page reads when it saves. It is filled while hidden. The cards' half is in MapTacticsSubMenuCards.cpp.
class MapTacticsSubMenu : public Component {
  COMPONENT(MapTacticsSubMenu)

 public:
  static constexpr int kPositions = 5;
  static constexpr int kNone = 999;

  /// `mapData` is one of the "maps" of "tactics/get-tactics"; it isn't read unless the map `isEditable`.
  void Init(Ref<MapTactics2_Page> page, bool isEditable, const std::vector<Player>& players, const Json& mapData);
  /// Each texture is named after its player's id.
  void UpdatePlayerProfilePics(const std::vector<Ref<Texture>>& profileTextures);
  void PlayerTerroristButtonCallback(int index) { TapPosition(true, index); }
  void PlayerCounterButtonCallback(int index) { TapPosition(false, index); }
  void SetupSkills(const Json& skills);
  /// Values and totals of the players who now stand on the positions.
  void SetupSkills();
  void SetupMapControlToggles(int index);
  void MapControlToggleCallback(int index);
  const Player* GetPlayerFromID(int playerID) const;
  void TranslateLabels();
  Task AutoSetTactics(bool isTerrorist);

  void PopulateCardData(const Json& jList);
  void PopulateCardListsFiltered();
  void PopulateCardGraphics();
  void GetTacticCardData();
  void OnCardDataSuccess(const Json& data);
  void ActivateTacticCardButton(int index);

  /// Whether saving it would tell the truth: it is filled, and no automatic set has overtaken what it shows.
  bool MayBeSaved() const { return isFilled && !awaitsReload; }

  int submenuIndex = 0;
  std::string mapID = "mirage", mapName = "Mirage";
  /// Its card lists are built.
  bool canBeActivated = false;
  bool doneLoading = false;
  /// 0 seldom, 1 balanced, 2 often.
  int activeMapControl = 1;
  std::vector<Needed<MainButton>> terroristPlayerButtons, counterPlayerButtons;

 private:
  /// The parts and the selection of either side, so that each rule is written once.
  struct Side {
    bool isTerrorist;
    const std::vector<Needed<MainButton>>& buttons;
    const std::vector<Needed<MapTacticSkillHolder>>&primary, &secondary;
    const std::vector<Needed<Animator>>& markers;
    Label& total;
    int& selectedIndex;
  };
  struct CardSwap {
    int activated, deactivated;
  };

  void Enable() override;

  Side SideOf(bool isTerrorist);
  void ShowMap();
  /// Tells whether every position has an id.
  bool FillPositions(const Side& side, const std::vector<int>& ids);
  void ShowPlayer(MainButton& button, int playerID);
  void TapPosition(bool isTerrorist, int index);
  void ClearPlayerSelection(const Side& side);

  void ShowCounterCards();
  void ClearCardSelection();
  void ShowSwap(CardSwap swap, bool isDone);
  void OnSuccessSetCardActiveData(CardSwap swap, const Json& result);
  void OnFailSetCardActiveCard(CardSwap swap, const std::string& result);

  Ref<MapTactics2_Page> parent;
  std::vector<Player> playerData;
  std::vector<Ref<Texture>> playerProfileTextures;
  bool isFilled = false, awaitsReload = false;
  int terroristSelectedIndex = kNone, counterSelectedIndex = kNone, selectedCardIndex = kNone;

  std::vector<Needed<MapTacticSkillHolder>> terroristPrimarySkillHolders, terroristSecondarySkillHolders,
      counterPrimarySkillHolders, counterSecondarySkillHolders;
  std::vector<Needed<Animator>> terroristMapMarkerAnimators, counterMapMarkerAnimators;
  std::vector<Needed<Image>> plans;
  Needed<SpriteAtlas> mapPictures;
  Needed<MainButton> terroristAutoSetBtn, counterAutoSetBtn;
  Needed<Label> terroristTotalStrengthAmountTxt, counterTotalStrengthAmountTxt;
  std::vector<Needed<ToggleButton>> counterMapControlToggles;
  Needed<Label> terroristTacticsLabel, counterTerroristTacticsLabel, terroristStrengthLabel,
      counterTerroristStrengthLabel, primarySkillLabel, secondarySkillLabel, goForMapControlLabel;

  std::vector<TacticCard> tacticCardClassList, terroristTacticCardClassList, counterTacticCardClassList;
  std::vector<Needed<TacticsCardsInventoryCollumnView>> terroristTacticCards, counterTacticCards;
  std::vector<Needed<MainButton>> activateCardButtons;
};

}  // namespace vexa
