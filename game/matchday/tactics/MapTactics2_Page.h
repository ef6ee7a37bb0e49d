#pragma once

#include <vector>

#include "engine/core/Json.h"
#include "engine/platform/WebRequest.h"
#include "game/economy/cards/CardDetailsPage.h"
#include "game/matchday/tactics/AutoSetPlayerClass.h"
#include "game/squad/Player.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Texture;
}

namespace vexa {

class MainTab;
class MapTacticsSubMenu;
class PhotoShootRequester;

/// A tab and an editor for each map. A map is saved when its tab is left, and when the page or the app goes.
class MapTactics2_Page : public GamePage, public CardDetailsPage {
  COMPONENT(MapTactics2_Page)

 public:
  /// Begins the names of all that is set here (see `APICallManager`). The page loads once that has been answered.
  static constexpr const char* kTactics = "tactics: ";

  void GetMapTacticData();
  void SaveSubmenuData(int index);
  /// Saves the map with `players` on one side, and then loads everything anew.
  void AutoSetSubmenuData(int index, bool isTerrorist, const std::vector<AutoSetPlayerClass>& players);
  void ChangingTabsCallback(int index);
  void StopTabFromActivatingSubmenu(int index);
  void ShowCardDetails(const TacticCard& tacticCardData) override;
  void WasUpgradedCallBack(bool wasUpgraded);
  /// The first map to open leads, and the locked ones come last.
  void TabSort();

 private:
  static constexpr int kFirstTab = 1;

  void Wake() override;
  void Enable() override { Init(); }
  void Update() override;
  void Destroyed() override;

  void Init();
  void SaveOpenSubmenu();
  void OnSuccessGetMapTacticsData(const Json& reply);
  void OnSuccessAutoSetMapTacticsData(const Json& reply);
  void LoadLineUp(const Json& players);
  void LoadEditors(const Json& maps);
  void OpenTab();
  void HandOverPhotos();

  std::vector<Needed<MainTab>> tabs;
  std::vector<Needed<MapTacticsSubMenu>> mapTacticsSubMenus;
  std::vector<Needed<PhotoShootRequester>> playerProfilePictureDummies;

  int openSubmenuIndex = kFirstTab;
  std::vector<Player> mainPlayers;
  std::vector<Ref<Texture>> profileTextures;
  /// The editors have the photos that were last asked for.
  bool initSubmenus = false;
  /// The load screen was hidden after the last load.
  bool stopUpdating = false;
  /// Every map is locked, and the player is on his way home.
  bool stopLoadingMoreData = false;
};

}  // namespace vexa
