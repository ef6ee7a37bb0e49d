#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "game/ui/framework/menu/MainMenuBase.h"

namespace vexa {

/// The game's table of contents: a main level and four submenus. Its entries show the alerts as they were when it
/// opened.
class MainMenu_Modal : public MainMenuBase {
  COMPONENT(MainMenu_Modal)

 public:
  MEMBER_ENUM(MenuState, MainMenu, TacticsSubmenu, TournamentsSubmenu, SkinsSubmenu, TeamSubmenu);

  /// Fades the shown level out and lets the other come in. It takes over from a change that is still under way.
  void ChangeMenu(MenuState newMenuState);

 private:
  void Start() override;

  void SetUpMainLevel();
  void SetUpSubmenus();
  void SetUpPageEntry(MainButton& button, PageState page, std::string_view term = {}, PageOptions options = {});
  void SetUpSubmenuEntry(MainButton& button, MenuState submenu, std::string_view term,
                         std::initializer_list<PageState> alertingPages);

  Task Enter(MenuState level, Wait wait);
  void HideAllLevels();
  void ShowMainLevel();
  void ShowSubmenu(Object& holder, std::initializer_list<Ref<MainButton>> entries);

  MenuState menuState = MenuState::MainMenu;
  Needed<CanvasGroup> mainMenuHolder;
  Needed<MainButton> teamSubmenuBtn, tournamentsSubmenuBtn, tacticsSubmenuBtn, skinsSubmenuBtn;
  Needed<MainButton> staffBtn, tradeOffersBtn, youthBtn, transferBtn, shopBtn;

  Needed<CanvasGroup> subMenuesHolder;
  Needed<MainButton> backToMainMenuBtn;
  Needed<Object> skinsSubMenuHolder;
  Needed<MainButton> skinInventoryBtn, skinTradeUpBtn, skinOffersBtn, collectionsBtn;
  Needed<Object> tacticsSubMenuHolder;
  Needed<MainButton> mapTacticsBtn, mapSelectBtn, tacticCardInventoryBtn;
  Needed<Object> tournamentsSubMenuHolder;
  Needed<MainButton> majorBtn, ladderBtn;
  Needed<Object> teamSubMenuHolder;
  Needed<MainButton> organizationBtn, playerOverviewBtn, sponsorsBtn;

  struct MainEntry {
    Ref<MainButton> button;
    Vec2 restPosition;
  };
  /// In the order in which they come in.
  std::vector<MainEntry> mainEntries;
  TaskHandle entering;
  std::vector<TweenId> tweens;
};

}  // namespace vexa
