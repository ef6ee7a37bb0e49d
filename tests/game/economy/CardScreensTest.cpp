#include <numeric>

#include "engine/assets/Styles.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/ScrollView.h"
#include "game/economy/cards/Card_Viewer.h"
#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"
#include "game/economy/cards/filters/CardFilterSettings.h"
#include "game/net/APICallManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "tests/game/support/ShopTest.h"

namespace vexa {

namespace {

TEST(CardFilterSettingsTest, OrdersWithItsTieBreaks) {
  const auto card = [](int id, const char* side, int rarity, int level, int amount) {
    return TacticCard(TacticCardDTO{.id = id, .rarity = rarity, .side = side, .level = level, .amount = amount});
  };
  const std::tuple<int, bool, std::vector<int>> cases[] = {{999, false, {3, 1, 2, 4}},
                                                           {0, true, {2, 1, 4, 3}},
                                                           {0, false, {3, 4, 2, 1}},
                                                           {1, true, {4, 2, 3, 1}},
                                                           {1, false, {3, 1, 2, 4}}};
  for (const auto& [sorting, descending, expected] : cases) {
    std::vector cards = {card(1, "T", 1, 4, 7), card(2, "T", 2, 4, 2), card(3, "CT", 1, 1, 0), card(4, "T", 3, 2, 9)};
    CardFilterSettings{.index_Sorting = sorting, .sorting_decending = descending}.Sort(cards);
    std::vector<int> ids;
    for (const TacticCard& each : cards) ids.push_back(each.id());
    EXPECT_EQ(ids, expected) << sorting << " " << descending;
  }
}

class CardScreensTest : public ShopTest {
 protected:
  /// Leaves the team these cards alone, at level 1, and opens their page.
  void OpenWith(const std::vector<int>& ids, int copies = 0, std::int64_t cash = 0) {
    ChangeOwnTeam([&](server::Team& team) {
      team.cash = cash;
      team.cards.clear();
      for (const int id : ids) team.cards.push_back({.type = &server::CardTypes()[id - 1], .amount = copies});
    });
    Open(PageState::TACTICSCARDINVENTORY);
  }
  std::vector<int> Listed() const {
    std::vector<int> ids;
    for (const auto& view : Page<GamePage>()->GetObject().GetAllBelow<TacticsCardsInventoryCollumnView>())
      if (view->VisualsParentObject->IsActive()) ids.push_back(view->tacticCardData->id());
    return ids;
  }
  static Ref<Card_Viewer> Viewer() { return Dialog().As<Card_Viewer>(); }
};

TEST_F(CardScreensTest, FiltersWithoutARequestAndStartsWithoutLegendaryCards) {
  // 7 is legendary; 8 and 18 are the defenders'; from 11 on the map is Mirage.
  OpenWith({1, 7, 8, 11, 18});
  EXPECT_EQ(Listed(), (std::vector{8, 18, 1, 11}));
  Tap("typeDropDownBtn");
  Tap("typeBtns 0");
  Tap("mapDropDownBtn");
  EXPECT_EQ(driver.Text("mapBtns 1"), "Mirage 1");
  Tap("mapBtns 1");
  EXPECT_EQ(Listed(), std::vector{11});
  Tap("mapDropDownBtn");
  Tap("closeBtn");
  Tap("sortingDropDownBtn");
  driver.Key("escape");
  Settle();
  EXPECT_EQ(driver.Text("sortingDropDownValueTxt"), "Default (desc.)");
  EXPECT_EQ(Listed(), (std::vector{1, 11}));
  EXPECT_EQ(Asked("tactics/get-cards"), 1);

  Tap("resetBtn");
  EXPECT_EQ(Listed().size(), 5);
  AnswerWith("tactics/get-cards", {{"cards", Json::array()}});
  Tap("resetBtn");
  EXPECT_TRUE(Listed().empty());
  EXPECT_TRUE(driver.Sees("listIsEmptyMessage"));
}

TEST_F(CardScreensTest, UpgradesUntilCopiesRunOutAndReloadsOnceOnClosing) {
  OpenWith({1}, 11, 100'000);
  Tap("collumnView0");
  Tap("closeBtn");
  EXPECT_EQ(Asked("tactics/get-cards"), 1);

  Tap("collumnView0");
  for (int tap = 0; tap < 3; ++tap) Tap("upgradeBtn");
  EXPECT_EQ(Asked("tactics/upgrade-card"), 2);
  EXPECT_EQ(driver.Text("upgradeCostTxt"), "2,250");
  EXPECT_EQ(Asked("tactics/get-cards"), 1);
  Tap("closeBtn");
  EXPECT_EQ(Asked("tactics/get-cards"), 2);
  EXPECT_EQ(driver.Text("collumnView0/progressLvl"), "Level 3");
}

TEST_F(CardScreensTest, AfterAnUpgradeOrAVisitToTheShopTheListIsWhereItWas) {
  std::vector<int> ids(24);
  std::iota(ids.begin(), ids.end(), 10);
  OpenWith(ids, 11, 100'000);
  const auto list = [&] { return driver.Get("myReportScroller")->Get<ScrollView>(); };
  list()->SetVerticalPosition(0.4f);
  Tap("collumnView0");
  Tap("upgradeBtn");
  Tap("closeBtn");
  EXPECT_EQ(Asked("tactics/get-cards"), 2);
  EXPECT_NEAR(list()->VerticalPosition(), 0.4f, 0.001f);

  Open(PageState::SHOP);
  driver.Key("escape");
  WaitForPage(PageState::TACTICSCARDINVENTORY);
  EXPECT_NEAR(list()->VerticalPosition(), 0.4f, 0.001f);
  Tap("resetBtn");
  EXPECT_EQ(list()->VerticalPosition(), 1);
}

TEST_F(CardScreensTest, BackFromTheShopTheFilterIsAsItWas) {
  OpenWith({1, 8, 11, 18});
  Tap("mapDropDownBtn");
  Tap("mapBtns 1");
  const std::vector<int> filtered = Listed();
  ASSERT_EQ(filtered, (std::vector{18, 11}));
  Open(PageState::SHOP);
  driver.Key("escape");
  WaitForPage(PageState::TACTICSCARDINVENTORY);
  EXPECT_EQ(Listed(), filtered);
  EXPECT_EQ(driver.Text("mapDropDownValueTxt"), "Mirage");

  Open(PageState::HOME);
  Open(PageState::TACTICSCARDINVENTORY);
  EXPECT_EQ(Listed().size(), 4) << "opened anew";
}

TEST_F(CardScreensTest, OpensAtTheFirstCardThatCanBeUpgraded) {
  OpenWith({});
  ChangeOwnTeam([](server::Team& team) {
    for (int id = 10; id < 34; ++id) team.cards.push_back({.type = &server::CardTypes()[id - 1]});
    team.cards.back().amount = 2;
  });
  const int upgradable = OwnTeam().cards.back().type->id;
  Open(PageState::TACTICSCARDINVENTORY);
  EXPECT_THAT(Listed(), testing::Contains(upgradable));
}

TEST_F(CardScreensTest, ADoubleTapPaysNoPriceThatWasntShown) {
  OpenWith({1}, 11, 100'000);
  Tap("collumnView0");
  const Vec2 button = driver.PointOf("upgradeBtn");
  driver.Tap(button);
  driver.WaitUntil([] { return Viewer()->tacticCardData->level() == 2; });
  Tap(button);
  EXPECT_EQ(Asked("tactics/upgrade-card"), 1);
  Tap("upgradeBtn");
  EXPECT_EQ(Asked("tactics/upgrade-card"), 2);
}

TEST_F(CardScreensTest, WhenCashRunsOutThePriceIsRedAndLeadsToTheShop) {
  OpenWith({1}, 2, 300);
  Tap("collumnView0");
  Tap("upgradeBtn");
  EXPECT_EQ(driver.Get("upgradeCostTxt")->Get<Label>()->GetColor(), Styles::Color("PresetRed"));
  driver.Tap("upgradeBtn");
  WaitForPage(PageState::SHOP);
  EXPECT_FALSE(Dialog());
}

TEST_F(CardScreensTest, AnUpgradeShowsOnlyWhenItIsMadeAlsoAfterARetry) {
  OpenWith({1}, 2, 300);
  Tap("collumnView0");
  AnswerOnce("tactics/upgrade-card", R"({"error": "not_enough_cards"})");
  Tap("upgradeBtn");
  FailOnce("tactics/upgrade-card", [&] { driver.Tap("upgradeBtn"); });
  EXPECT_EQ(Viewer()->tacticCardData->level(), 1);
  server.Answer("tactics/upgrade-card", server::Fault::Late(2), 1);
  Tap("text:Reload");
  EXPECT_EQ(driver.Text("collumnView0/progressLvl"), "Level 2");
}

TEST_F(CardScreensTest, WhoComesBackDuringAnUpgradeFindsItDone) {
  OpenWith({1}, 11, 100'000);
  Tap("collumnView0");
  server.Answer("tactics/upgrade-card", server::Fault::Late(4), 1);
  driver.Tap("upgradeBtn");
  driver.Wait(0.5);
  ModalManager::Instance()->HideInstantly();
  Open(PageState::HOME);
  Open(PageState::TACTICSCARDINVENTORY);
  EXPECT_EQ(driver.Text("collumnView0/progressLvl"), "Level 2");
}

TEST_F(CardScreensTest, WhoLeavesWhileAnUpgradeStillWaitsForASettingPaysNothing) {
  OpenWith({1}, 11, 100'000);
  Tap("collumnView0");
  server.Answer("staff/get", server::Fault::Never(), 1);
  APICallManager::Instance()->PostSetting("switch", {}, "staff/get");
  driver.Tap("upgradeBtn");
  driver.Wait(0.5);
  ModalManager::Instance()->HideInstantly();
  Open(PageState::HOME);
  driver.Wait(3);
  EXPECT_EQ(Asked("tactics/upgrade-card"), 0);
}

TEST_F(CardScreensTest, ATapBetweenAFailureAndItsPopUpPaysForNoSecondUpgrade) {
  OpenWith({1}, 11, 100'000);
  Tap("collumnView0");
  const Vec2 button = driver.PointOf("upgradeBtn");
  server.Answer("tactics/upgrade-card", server::Fault::Status(500), 1);
  server.Answer("generate_204", server::Fault::Late(3), 1);
  for (int tap = 0; tap < 3; ++tap) Tap(button);
  driver.WaitFor("text:Reload");
  Settle();
  Tap("text:Reload");
  EXPECT_EQ(Asked("tactics/upgrade-card"), 2);
  EXPECT_EQ(driver.Text("collumnView0/progressLvl"), "Level 2");
  TakeErrors();
}

TEST_F(CardScreensTest, ATapPaysNoPriceThatHasJustCome) {
  OpenWith({1}, 11, 100'000);
  Tap("collumnView0");
  const Vec2 button = driver.PointOf("upgradeBtn");
  server.Answer("tactics/upgrade-card", server::Fault::Late(0.2), 1);
  for (const int upgrades : {1, 1, 2}) {
    driver.Tap(button);
    driver.Wait(0.6);
    EXPECT_EQ(Asked("tactics/upgrade-card"), upgrades);
  }
}

TEST_F(CardScreensTest, WhoUpgradesACardIsToldIfItIsNotPlayed) {
  for (const auto& [side, isActive, isPlayed] :
       {std::tuple("T", false, false), {"T", true, true}, {"CT", false, true}}) {
    Card_Viewer::Open(TacticCard(TacticCardDTO{.id = 1, .map = "mirage", .side = side, .level = 1, .active = isActive}),
                      {});
    Settle();
    EXPECT_EQ(driver.Text("mapObjectiveTxt").find("Make it active") != std::string::npos, !isPlayed);
    Tap("closeBtn");
  }
}

TEST_F(CardScreensTest, TheViewerBearsAnyCard) {
  Card_Viewer::Open(TacticCard(TacticCardDTO{.id = 999,
                                             .map = "../moon",
                                             .risk = 0,
                                             .level = 13,
                                             .next_level_cost = 1,
                                             .next_level_cost_cash = 12'500'000}),
                    {});
  Settle();
  EXPECT_EQ(driver.Text("upgradeCostTxt"), "12M");
  EXPECT_FALSE(driver.Sees("upgradeBtn"));
  EXPECT_FALSE(driver.Sees("riskRewardDots"));
  EXPECT_FALSE(driver.Sees("text:Max level"));
  Viewer()->Init(TacticCard(TacticCardDTO{.id = 1, .level = 10}), {});
  Settle();
  EXPECT_FALSE(driver.Sees("price"));
  EXPECT_TRUE(driver.Sees("text:Max level"));
  for (const server::CardType& type : server::CardTypes())
    EXPECT_TRUE(Sprite::Load(Format("Cards/details/tactic_details_{0}", type.id))) << type.id;
}

}  // namespace

}  // namespace vexa
