#include "engine/assets/Template.h"
#include "engine/core/Json.h"
#include "engine/ui/Canvas.h"
#include "game/app/Config.h"
#include "game/app/SoundManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/menu/Alerts.h"
#include "game/ui/framework/menu/MainMenu_Modal.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using enum PageState;
using testing::ElementsAre;
using testing::IsEmpty;

class MainMenuTest : public GameTest {
 protected:
  MainMenuTest() { LogIn(); }

  /// With a pause that lets all movement end.
  void Tap(const std::string& path) {
    driver.Tap(path);
    driver.Wait(0.7);
  }
  void OpenMenu() {
    driver.Wait(0.5);
    Tap("buttonMainMenu");
  }
  static void SetAlerts(std::string_view alerts) {
    Alerts::SetOfflineAlertInPlayerPrefs(SKINOFFERS, 3600);
    Alerts::UpdateAlerts(*ParseJson(alerts));
  }
  std::vector<std::string> Highlighted() const {
    std::vector<std::string> buttons;
    for (const Ref<Object>& light : driver.FindAll("modalHolder/mainMenuHighlight"))
      buttons.push_back(light->GetInParents<MainButton>()->GetObject().Name());
    return buttons;
  }
  float AlphaOf(std::string_view path) const { return CanvasGroup::AlphaOf(*driver.Get(path)); }
};

TEST_F(MainMenuTest, EveryEntryLeadsToItsPageAndEachBackInputReturns) {
  struct Entry {
    std::string submenu, button, label;
    PageState page;
  };
  const Entry entries[] = {
      {"team", "organizationBtn", "Organisation", GAMEROOM},
      {"team", "playerOverviewBtn", "Players", PLAYERSOVERVIEW},
      {"team", "sponsorsBtn", "Sponsors", SPONSOR},
      {"tournaments", "majorBtn", "Tournaments", TOURNAMENTS_OVERVIEW},
      {"tournaments", "ladderBtn", "Ladder", TOURNAMENTS_LADDER},
      {"tactics", "mapTacticsBtn", "Map tactics", MAPTACTICS},
      {"tactics", "mapSelectBtn", "Map picks", BANMAPS},
      {"tactics", "tacticCardInventoryBtn", "Tactic cards", TACTICSCARDINVENTORY},
      {"skins", "skinInventoryBtn", "Inventory", PLAYER_INVENTORY},
      {"skins", "skinTradeUpBtn", "Trade up", SKINTRADE},
      {"skins", "skinOffersBtn", "Skin offers", SKINOFFERS},
      {"skins", "collectionsBtn", "Collections", SKINCOLLECTIONS},
      {"", "youthBtn", "Academy", YOUTH},
      {"", "transferBtn", "Free agents", TRANSFER_FREEAGENTS},
      {"", "staffBtn", "Staff", STAFFTALENTTREE},
      {"", "tradeOffersBtn", "Trade offers", TRADEOFFERS},
      {"", "shopBtn", "Shop", SHOP},
      {"", "inboxBtn", "Inbox", INBOX},
      {"", "helpCenterBtn", "Help", HELP_CENTER},
      {"", "settingsBtn", "Settings", SETTINGS},
  };
  for (const Entry& entry : entries)
    for (const std::string back : {"buttonBack", "escape", "backspace", "mouse 3"}) {
      SCOPED_TRACE(entry.button + ", " + back);
      OpenMenu();
      if (!entry.submenu.empty()) Tap(entry.submenu + "SubmenuBtn");
      EXPECT_EQ(driver.Text("MainMenu_Modal/" + entry.button + "/buttonLabel"), entry.label);
      driver.Tap("MainMenu_Modal/" + entry.button);
      WaitForPage(entry.page);
      EXPECT_EQ(PageManager::Instance()->GetPageOptions().GetInt("teamID", -1), entry.page == GAMEROOM ? 0 : -1);

      back == "buttonBack" ? driver.Tap(back) : driver.Key(back);
      WaitForPage(HOME);
      EXPECT_FALSE(PageManager::Instance()->HistoryExists());
    }
}

TEST_F(MainMenuTest, GoingBackRetracesTheWayWithEachPagesOptions) {
  OpenMenu();
  Tap("teamSubmenuBtn");
  Tap("organizationBtn");
  WaitForPage(GAMEROOM);
  const PageOptions options = PageManager::Instance()->GetPageOptions();
  OpenMenu();
  Tap("shopBtn");
  WaitForPage(SHOP);

  OpenMenu();
  Tap("skinsSubmenuBtn");
  driver.Key("escape");
  driver.WaitUntilGone("MainMenu_Modal");
  EXPECT_EQ(CurrentPage(), SHOP);

  driver.Key("escape");
  WaitForPage(GAMEROOM);
  EXPECT_EQ(PageManager::Instance()->GetPageOptions(), options);
  driver.Key("escape");
  WaitForPage(HOME);
}

TEST_F(MainMenuTest, ClosingLeavesNoDimLayerOverThePage) {
  OpenMenu();
  ModalManager::Instance()->CurrentModal().As<MainMenu_Modal>()->OnCloseClick();
  driver.WaitFrames();
  EXPECT_FALSE(driver.Sees("backgroundGroup"));
  driver.Tap("storeBtn");
  WaitForPage(SHOP);
}

TEST_F(MainMenuTest, ADoubleTapOpensOrClosesItAndDoesNothingElse) {
  driver.Wait(0.5);
  for (const auto& [button, open] : {std::pair("buttonMainMenu", true), {"closeBtn", false}}) {
    const Vec2 point = driver.PointOf(button);
    driver.Tap(point);
    driver.Wait(0.1);
    driver.Tap(point);
    driver.Wait(1);
    EXPECT_EQ(driver.Sees("mainMenuHolder"), open) << button;
    EXPECT_EQ(CurrentPage(), HOME) << button;
  }
}

TEST_F(MainMenuTest, EntriesComeInOneAfterAnother) {
  OpenMenu();
  driver.SetFrameRate(200);
  const Vec2 rest = driver.PointOf("shopBtn");
  driver.Tap("skinsSubmenuBtn");
  driver.Wait(0.1);
  EXPECT_NEAR(AlphaOf("shopBtn"), 0.2f, 0.05f);
  EXPECT_FALSE(driver.Sees("backToMainMenuBtn"));
  driver.Wait(0.125);
  EXPECT_FALSE(driver.Sees("shopBtn"));
  EXPECT_NEAR(AlphaOf("backToMainMenuBtn"), 0.667f, 0.05f);
  EXPECT_NEAR(AlphaOf("skinTradeUpBtn"), 0.133f, 0.05f);
  EXPECT_EQ(driver.Get("skinOffersBtn")->LocalScale().x, 0.5f);

  Tap("backToMainMenuBtn");
  Tap("teamSubmenuBtn");
  driver.Tap("backToMainMenuBtn");
  driver.Wait(0.325);
  EXPECT_NEAR(AlphaOf("teamSubmenuBtn"), 1, 0.05f);
  EXPECT_NEAR(AlphaOf("tacticsSubmenuBtn"), 0.34f, 0.05f);
  EXPECT_EQ(AlphaOf("shopBtn"), 0);
  EXPECT_NEAR(glm::distance(driver.PointOf("shopBtn"), rest - Vec2(0, 25)), 0, 0.01f);
}

TEST_F(MainMenuTest, HastyChangesLeaveOneWholeLevelInItsPlace) {
  using enum MainMenu_Modal::MenuState;
  OpenMenu();
  const auto menu = ModalManager::Instance()->CurrentModal().As<MainMenu_Modal>();
  const std::vector<std::string> texts = driver.Texts("MainMenu_Modal");
  const Vec2 rest = driver.PointOf("shopBtn");
  for (int frames = 0; frames < 10; ++frames) {
    for (const auto level : {TeamSubmenu, SkinsSubmenu, MainMenu, TacticsSubmenu, MainMenu}) {
      menu->ChangeMenu(level);
      driver.WaitFrames(frames);
    }
    driver.Wait(0.7);
    EXPECT_EQ(driver.Texts("MainMenu_Modal"), texts) << frames;
    EXPECT_EQ(driver.PointOf("shopBtn"), rest) << frames;
  }
  Tap("shopBtn");
  EXPECT_EQ(CurrentPage(), SHOP);
}

TEST_F(MainMenuTest, HighlightsShowTheAlertsAsTheyWereAtOpening) {
  SetAlerts(R"({"ladder": 1, "staff": 1})");
  OpenMenu();
  SetAlerts(R"({"shop": 1})");
  EXPECT_THAT(Highlighted(), ElementsAre("tournamentsSubmenuBtn", "staffBtn"));
  Tap("tournamentsSubmenuBtn");
  EXPECT_THAT(Highlighted(), ElementsAre("ladderBtn"));

  Tap("closeBtn");
  SetAlerts("{}");
  OpenMenu();
  EXPECT_THAT(Highlighted(), IsEmpty());
}

TEST_F(MainMenuTest, TheSoundSwitchMutesAtOnceAndIsRemembered) {
  const auto expectMuted = [this](bool muted) {
    EXPECT_EQ(SoundManager::Instance()->SoundMuted(), muted);
    EXPECT_EQ(driver.Sees("soundOffIcon"), muted);
    EXPECT_EQ(driver.Sees("soundOnIcon"), !muted);
  };
  OpenMenu();
  expectMuted(false);
  Tap("muteBtn");
  expectMuted(true);

  Restart();
  LogIn();
  OpenMenu();
  expectMuted(true);
  Tap("muteBtn");
  expectMuted(false);
}

TEST_F(MainMenuTest, OnlyAdministratorsSeeTheDeveloperEntry) {
  OpenMenu();
  EXPECT_FALSE(driver.Sees("adminBtn"));
  Tap("closeBtn");
  Config::Testing().ENABLE_ADMIN_SIMULATION = true;
  OpenMenu();
  driver.Tap("adminBtn");
  WaitForPage(PageState::Test);
}

TEST_F(MainMenuTest, TheFlatMenuColoursItsAlertsAndOpensPages) {
  SetAlerts(R"({"major": 1})");
  const Ref<Object> menu = Template::Load("Controls/Menu/MainMenuAlpha_Modal")
                               ->Instantiate(&PageManager::Instance()->topBarCanvas->GetObject());
  driver.WaitFrames();
  const auto colorOf = [this](std::string_view button) {
    return driver.Get(Format("MainMenuAlpha_Modal/{0}", button))->Get<MainButton>()->buttonGraphics->GetColor();
  };
  EXPECT_EQ(colorOf("tournamentsBtn"), MainButtonDefinitions::GetColorPreset(MainButtonColorPreset::ORANGE_IMPORTANT));
  EXPECT_EQ(colorOf("youthRollBtn"), MainButtonDefinitions::GetColorPreset(MainButtonColorPreset::GREY_UNDECIDED));

  driver.Tap("tournamentsBtn");
  WaitForPage(TOURNAMENTS_OVERVIEW);
  EXPECT_FALSE(menu);
}

}  // namespace
}  // namespace vexa
