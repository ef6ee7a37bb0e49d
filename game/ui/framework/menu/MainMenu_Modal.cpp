#include "game/ui/framework/menu/MainMenu_Modal.h"

#include <algorithm>

#include "game/ui/framework/menu/Alerts.h"

namespace vexa {

DESCRIBE_COMPONENT(MainMenu_Modal, MainMenuBase, mainMenuHolder, teamSubmenuBtn, tournamentsSubmenuBtn,
                   tacticsSubmenuBtn, skinsSubmenuBtn, staffBtn, tradeOffersBtn, youthBtn, transferBtn, shopBtn,
                   subMenuesHolder, backToMainMenuBtn, skinsSubMenuHolder, skinInventoryBtn, skinTradeUpBtn,
                   skinOffersBtn, collectionsBtn, tacticsSubMenuHolder, mapTacticsBtn, mapSelectBtn,
                   tacticCardInventoryBtn, tournamentsSubMenuHolder, majorBtn, ladderBtn, teamSubMenuHolder,
                   organizationBtn, playerOverviewBtn, sponsorsBtn)

namespace {

constexpr float kLeaveSeconds = 0.125f;

constexpr float kMainFadeSeconds = 0.2f;
constexpr float kMainStagger = 0.033f;
constexpr Vec2 kMainDrop{0, -25};

constexpr float kSubmenuFadeSeconds = 0.15f;
constexpr float kSubmenuStagger = 0.08f;
constexpr Vec3 kSubmenuStartScale{0.5f, 0.5f, 1};

Tween FadeIn(const MainButton& button, float seconds) {
  button.mainMenuCanvasGroup->SetAlpha(0);
  return Tween::Alpha(button.mainMenuCanvasGroup, 1, seconds);
}

void Reveal(CanvasGroup& level) {
  level.SetAlpha(1);
  level.SetBlocksInput(true);
  level.SetActive(true);
}

}  // namespace

using enum PageState;

void MainMenu_Modal::Start() {
  HideAllLevels();
  MainMenuBase::Start();
  SetUpMainLevel();
  SetUpSubmenus();
  entering = StartTask(Enter(MenuState::MainMenu, EndOfFrame()));
}

void MainMenu_Modal::SetUpMainLevel() {
  SetUpSubmenuEntry(*tournamentsSubmenuBtn, MenuState::TournamentsSubmenu, PageName(TOURNAMENTS),
                    {TOURNAMENTS_OVERVIEW, TOURNAMENTS_LADDER});
  SetUpSubmenuEntry(*teamSubmenuBtn, MenuState::TeamSubmenu, "Teams/Team", {GAMEROOM, PLAYERSOVERVIEW});
  SetUpSubmenuEntry(*tacticsSubmenuBtn, MenuState::TacticsSubmenu, "Game/Tactics",
                    {MAPTACTICS, TACTICSCARDINVENTORY, BANMAPS});
  SetUpSubmenuEntry(*skinsSubmenuBtn, MenuState::SkinsSubmenu, "Game/Skins", {SKINOFFERS, SKINTRADE, PLAYER_INVENTORY});
  SetUpPageEntry(*youthBtn, YOUTH);
  SetUpPageEntry(*shopBtn, SHOP);
  SetUpPageEntry(*staffBtn, STAFFTALENTTREE);
  SetUpPageEntry(*tradeOffersBtn, TRADEOFFERS);
  SetUpPageEntry(*transferBtn, TRANSFER_FREEAGENTS);

  for (const Ref<MainButton>& button : {teamSubmenuBtn, youthBtn, transferBtn, staffBtn, tacticsSubmenuBtn,
                                        skinsSubmenuBtn, tradeOffersBtn, tournamentsSubmenuBtn, shopBtn})
    mainEntries.push_back({button, button->GetObject().AnchoredPosition()});
}

void MainMenu_Modal::SetUpSubmenus() {
  backToMainMenuBtn->SetupWithoutTextChanges({this, [this] { ChangeMenu(MenuState::MainMenu); }});

  SetUpPageEntry(*skinInventoryBtn, PLAYER_INVENTORY);
  SetUpPageEntry(*skinTradeUpBtn, SKINTRADE);
  SetUpPageEntry(*skinOffersBtn, SKINOFFERS);
  SetUpPageEntry(*collectionsBtn, SKINCOLLECTIONS);

  SetUpPageEntry(*mapTacticsBtn, MAPTACTICS);
  SetUpPageEntry(*mapSelectBtn, BANMAPS);
  SetUpPageEntry(*tacticCardInventoryBtn, TACTICSCARDINVENTORY);

  SetUpPageEntry(*majorBtn, TOURNAMENTS_OVERVIEW, PageName(TOURNAMENTS));
  SetUpPageEntry(*ladderBtn, TOURNAMENTS_LADDER, "Game/Ladder");

  // Team 0 is the player's own.
  SetUpPageEntry(*organizationBtn, GAMEROOM, "Misc/Organization", PageOptions::GetInstance("teamID", 0));
  SetUpPageEntry(*playerOverviewBtn, PLAYERSOVERVIEW);
  SetUpPageEntry(*sponsorsBtn, SPONSOR);
}

void MainMenu_Modal::SetUpPageEntry(MainButton& button, PageState page, std::string_view term, PageOptions options) {
  button.Setup(term.empty() ? PageName(page) : term, Opener(page, options));
  button.SetMainMenuHighlight(Alerts::MenuItemHasAlert(page));
}

void MainMenu_Modal::SetUpSubmenuEntry(MainButton& button, MenuState submenu, std::string_view term,
                                       std::initializer_list<PageState> alertingPages) {
  button.Setup(term, {this, [this, submenu] { ChangeMenu(submenu); }});
  button.SetMainMenuHighlight(std::ranges::any_of(alertingPages, Alerts::MenuItemHasAlert));
}

void MainMenu_Modal::ChangeMenu(MenuState newMenuState) {
  entering.Stop();
  Tween::Cancel(tweens);
  const Ref<CanvasGroup> leaving = menuState == MenuState::MainMenu ? mainMenuHolder : subMenuesHolder;
  // What is on its way out takes no second tap.
  leaving->SetBlocksInput(false);
  tweens.push_back(Tween::Alpha(leaving, 0, kLeaveSeconds));
  entering = StartTask(Enter(newMenuState, Seconds(kLeaveSeconds)));
  menuState = newMenuState;
}

Task MainMenu_Modal::Enter(MenuState level, Wait wait) {
  co_await wait;
  HideAllLevels();
  if (level == MenuState::MainMenu) ShowMainLevel();
  if (level == MenuState::TeamSubmenu)
    ShowSubmenu(*teamSubMenuHolder, {organizationBtn, playerOverviewBtn, sponsorsBtn});
  if (level == MenuState::TournamentsSubmenu) ShowSubmenu(*tournamentsSubMenuHolder, {majorBtn, ladderBtn});
  if (level == MenuState::TacticsSubmenu)
    ShowSubmenu(*tacticsSubMenuHolder, {mapTacticsBtn, mapSelectBtn, tacticCardInventoryBtn});
  if (level == MenuState::SkinsSubmenu)
    ShowSubmenu(*skinsSubMenuHolder, {skinInventoryBtn, skinTradeUpBtn, skinOffersBtn, collectionsBtn});
}

void MainMenu_Modal::HideAllLevels() {
  Tween::Cancel(tweens);
  mainMenuHolder->SetActive(false);
  subMenuesHolder->SetActive(false);
  for (const Ref<Object>& holder :
       {teamSubMenuHolder, tournamentsSubMenuHolder, tacticsSubMenuHolder, skinsSubMenuHolder})
    holder->SetActive(false);
}

void MainMenu_Modal::ShowMainLevel() {
  float delay = 0;
  for (const auto& [button, restPosition] : mainEntries) {
    button->GetObject().SetAnchoredPosition(restPosition + kMainDrop);
    tweens.push_back(FadeIn(*button, kMainFadeSeconds).After(delay));
    tweens.push_back(Tween::MoveAnchored(button, restPosition, kMainFadeSeconds).With(Ease::OutCubic).After(delay));
    delay += kMainStagger;
  }
  Reveal(*mainMenuHolder);
}

void MainMenu_Modal::ShowSubmenu(Object& holder, std::initializer_list<Ref<MainButton>> entries) {
  tweens.push_back(FadeIn(*backToMainMenuBtn, kSubmenuFadeSeconds));
  float delay = 0;
  for (const Ref<MainButton>& button : entries) {
    button->GetObject().SetLocalScale(kSubmenuStartScale);
    tweens.push_back(FadeIn(*button, kSubmenuFadeSeconds).After(delay));
    tweens.push_back(Tween::Scale(button, Vec3(1), kSubmenuFadeSeconds).With(Ease::OutBack).After(delay));
    delay += kSubmenuStagger;
  }
  holder.SetActive(true);
  Reveal(*subMenuesHolder);
}

}  // namespace vexa
