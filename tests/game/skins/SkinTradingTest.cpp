#include "engine/draw/MeshRenderer.h"
#include "engine/ui/Slider.h"
#include "game/app/DataManager.h"
#include "game/skins/collections/SkinCollectionCompletionBarsElement.h"
#include "game/skins/collections/SkinCollectionPanel.h"
#include "game/skins/collections/SkinCollectionsWeaponTile.h"
#include "game/skins/collections/SkinCollections_Page.h"
#include "game/skins/store/SkinOffers_Page.h"
#include "game/skins/tradeup/SkinTradeStand.h"
#include "game/skins/tradeup/SkinTrade_Page.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/ui/framework/menu/Alerts.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "tests/game/support/ShopTest.h"

namespace vexa {

namespace {

class SkinStoreTest : public ShopTest {
 protected:
  void Buy(int place) {
    const std::string button = Format("skinBuyBtns_NotBought {0}", place);
    Tap(button);
    Tap(button);
  }
  static bool MenuIsMarked() { return Alerts::MenuItemHasAlert(PageState::SKINOFFERS); }
  static Json Offer(int type, int price, int expiresIn = 1000) {
    Json skin = Json::parse(SkinRecord(server::SkinTypes()[type]));
    skin.update({{"price", price}, {"expires_in", expiresIn}, {"can_purchase", true}});
    return skin;
  }
};

TEST_F(SkinStoreTest, WhatIsBoughtShowsInTheTopBarAndTheInventory) {
  Open(PageState::SKINOFFERS);
  const Skin paid = *Page<SkinOffers_Page>()->skinsTiles[3]->skinData;
  const Skin free = *Page<SkinOffers_Page>()->freeSkinTile->skinData;
  const std::int64_t cash = OwnTeam().cash;
  Buy(3);
  EXPECT_EQ(driver.Text("skinBuyBtns_Bought 3"), "Bought");
  EXPECT_EQ(PageManager::Instance()->topBar->cashAmountTxt->Text(),
            UtilityFunctions::CashToString(cash - paid.price()));
  Tap("skinsTiles 3");
  EXPECT_FALSE(Dialog());

  EXPECT_TRUE(MenuIsMarked());
  Tap("freeSkinTile");
  Tap("tradeButton_free");
  EXPECT_FALSE(Dialog());
  EXPECT_TRUE(driver.Sees("freeSkinBuyBtn_Bought"));
  EXPECT_FALSE(MenuIsMarked());

  Open(PageState::PLAYER_INVENTORY);
  Tap("sortingDropDownBtn");
  Tap("sortBtns 0");
  Tap("okayBtn");
  EXPECT_THAT((std::array{Tiles()[0]->skinData->id(), Tiles()[1]->skinData->id()}),
              testing::UnorderedElementsAre(paid.id(), free.id()));
}

TEST_F(SkinStoreTest, AFreeSkinThatIsNotGrantedLeavesTheMenusMark) {
  Open(PageState::SKINOFFERS);
  AnswerOnce("skin/buy-skin", R"({"error": "not_available"})");
  Tap("freeSkinBuyBtn_NotBought");
  FailOnce("skin/buy-skin", [&] { driver.Tap("freeSkinBuyBtn_NotBought"); });
  EXPECT_TRUE(MenuIsMarked());
  EXPECT_FALSE(driver.Sees("freeSkinBuyBtn_Bought"));

  // Granted, but the reply is lost.
  const std::size_t skins = OwnTeam().skins.size();
  server.Answer("skin/buy-skin", server::Fault::Cut(), 1);
  Tap("text:Reload");
  Settle();
  EXPECT_EQ(OwnTeam().skins.size(), skins + 1);
  EXPECT_FALSE(MenuIsMarked());
  TakeErrors();
}

TEST_F(SkinStoreTest, ALatePurchaseShowsOnlyWithItsReplyAndIsPaidOnceHoweverOftenItIsTapped) {
  Open(PageState::SKINOFFERS);
  const Skin paid = *Page<SkinOffers_Page>()->skinsTiles[3]->skinData;
  const server::Team before = OwnTeam();
  server.Answer("skin/buy-skin", server::Fault::Late(6));
  const Vec2 button = driver.PointOf("skinBuyBtns_NotBought 3");
  for (int tap = 0; tap < 8; ++tap, driver.Wait(0.55)) driver.Tap(button);
  EXPECT_FALSE(driver.Sees("skinBuyBtns_Bought 3"));
  EXPECT_EQ(Asked("skin/buy-skin"), 1);
  driver.Wait(9);
  EXPECT_TRUE(driver.Sees("skinBuyBtns_Bought 3"));
  EXPECT_FALSE(IsLoading());
  EXPECT_FALSE(Dialog());
  EXPECT_EQ(OwnTeam().skins.size(), before.skins.size() + 1);
  EXPECT_EQ(PageManager::Instance()->topBar->cashAmountTxt->Text(),
            UtilityFunctions::CashToString(before.cash - paid.price()));
}

TEST_F(SkinStoreTest, WhatIsBeingBoughtIsNotOnSaleOnThePageThatIsOpenedAnew) {
  Open(PageState::SKINOFFERS);
  server.Answer("skin/buy-skin", server::Fault::Late(4));
  const Vec2 button = driver.PointOf("skinBuyBtns_NotBought 3");
  for (int tap = 0; tap < 2; ++tap, driver.Wait(0.55)) driver.Tap(button);
  Open(PageState::SKINOFFERS);
  EXPECT_TRUE(driver.Sees("skinBuyBtns_Bought 3"));
}

TEST_F(SkinStoreTest, APriceOutOfReachLeadsToTheShop) {
  ChangeOwnTeam([](server::Team& team) { team.cash = 5; });
  Open(PageState::SKINOFFERS);
  driver.Tap("skinBuyBtns_NotBought 0");
  WaitForPage(PageState::SHOP);
  EXPECT_EQ(Asked("skin/buy-skin"), 0);
}

TEST_F(SkinStoreTest, AnOpenStoreRenewsItselfOnceAtMidnightAndClosesTheViewerOfAnOldOffer) {
  Open(PageState::SKINOFFERS);
  Tap(Page<SkinOffers_Page>()->freeSkinTile);
  EXPECT_TRUE(Dialog());
  const int yesterdays = Page<SkinOffers_Page>()->freeSkinTile->skinData->id();
  driver.PauseFor(12 * 3600 - 10);
  driver.Wait(25);
  EXPECT_FALSE(Dialog());
  EXPECT_EQ(Asked("skin/get-store"), 2);
  EXPECT_NE(Page<SkinOffers_Page>()->freeSkinTile->skinData->id(), yesterdays);
  EXPECT_THAT(driver.Text("nextSkinsInTimerTxt"), testing::StartsWith("23h 59m"));

  driver.PauseFor(24 * 3600);
  driver.Wait(11);
  EXPECT_EQ(Asked("skin/get-store"), 3);
}

TEST_F(SkinStoreTest, AStoreThatTellsNoTimeIsAskedOnce) {
  server.Answer("skin/get-store", server::Fault::Reply(200, Json{{"data", {{"skins", {Offer(0, 0, 0)}}}}}.dump()));
  Open(PageState::SKINOFFERS);
  driver.Wait(11);
  EXPECT_EQ(Asked("skin/get-store"), 1);
}

TEST_F(SkinStoreTest, AServerThatIsLateWithTheNextOffersIsAskedUntilItHasThem) {
  const auto answer = [&](int secondsLeft) {
    server.Mend();
    server.Answer("skin/get-store",
                  server::Fault::Reply(200, Json{{"data", {{"skins", {Offer(0, 0, secondsLeft)}}}}}.dump()));
  };
  answer(3);
  Open(PageState::SKINOFFERS);
  answer(0);
  driver.Wait(8);
  answer(1000);
  driver.Wait(6);
  EXPECT_TRUE(driver.Sees("nextSkinsInTimerTxt"));
}

TEST_F(SkinStoreTest, ShowsAsManyOffersAsThereAreTilesAndNoUnusedOnes) {
  Open(PageState::SKINOFFERS);
  const std::pair<std::vector<int>, int> cases[] = {{{0, 10, 60, 20, 50, 30, 0, 40}, 5}, {{7}, 1}, {{}, 0}};
  for (const auto& [prices, tiles] : cases) {
    Json skins = Json::array();
    for (const int price : prices) skins.push_back(Offer(price, price));
    AnswerWith("skin/get-store", {{"skins", skins}});
    Page<SkinOffers_Page>()->Init();
    Settle();
    EXPECT_EQ(Page<GamePage>()->GetObject().GetAllBelow<WeaponTile>().size(), tiles);
    if (tiles == 5) EXPECT_EQ(driver.Text("skinBuyBtns_NotBought 3"), "30");
  }
  EXPECT_TRUE(driver.Sees("storeIsEmptyMessage"));
}

class SkinTradeUpTest : public ShopTest {
 protected:
  /// Replaces the team's skins by copies of these designs, all in one wear, and opens the page.
  void OpenWith(const std::vector<int>& typeIds, double wear = 50) {
    server.Change([&](server::World& world) {
      world.teams.front().skins.clear();
      for (const int type : typeIds)
        world.teams.front().skins.push_back({world.NextId(), &server::SkinTypes()[type - 1], wear});
    });
    Open(PageState::SKINTRADE);
  }
  Skin Fill(int slot, int tile = 0) {
    Tap(Format("skinHolders {0}", slot));
    return PickSkin(tile);
  }
  /// Taps the button, and once more to confirm.
  void Trade() {
    Tap("tradeButton");
    driver.Tap("tradeButton");
  }
  void ExpectOffer(const std::string& text, int crate, bool isLive) {
    EXPECT_EQ(driver.Text("offerTextCrateType"), text);
    EXPECT_TRUE(driver.Sees(Format("crates {0}", crate)));
    EXPECT_EQ(Page<SkinTrade_Page>()->tradeButton->IsInteractable(), isLive);
  }
};

TEST_F(SkinTradeUpTest, TenCommonsGiveAnUncommonSkinInACrate) {
  OpenWith({1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 7});
  // Always the last slot, which stands for the next free one.
  for (int filled = 0; filled < 10; ++filled) Fill(9);
  ExpectOffer("Uncommon Skin Crate", 2, true);
  Trade();
  OpenCrate(*this);
  ASSERT_EQ(OwnTeam().skins.size(), 2);
  EXPECT_THAT(driver.Texts("Reward2_Modal"), testing::Contains(std::string(OwnTeam().skins.back().type->name)));
  driver.Key("escape");
  Settle();
  EXPECT_TRUE(driver.Sees("cannotTradeParent"));
}

TEST_F(SkinTradeUpTest, ThreeNeedOneDesignAndAMisfitTakesTheOfferBack) {
  // 1 and 38 are both common Glocks.
  OpenWith({1, 1, 38});
  EXPECT_TRUE(driver.Sees("cannotTradeParent"));

  OpenWith({1, 1, 1, 38});
  for (int slot = 0; slot < 3; ++slot) Fill(slot);
  ExpectOffer("Mildly worn Skin Crate", 1, true);
  EXPECT_EQ(Fill(1).typeID(), 38);
  ExpectOffer("???", 0, false);
  driver.Tap("resetButton");
  EXPECT_EQ(driver.FindAll("unselectedIcon").size(), 10) << "an empty slot shows its plus again";
  for (int slot = 0; slot < 3; ++slot) Fill(slot);
  Trade();
  TakeCrate();
  ASSERT_EQ(OwnTeam().skins.size(), 2);
  EXPECT_EQ(OwnTeam().skins.back().WearIndex(), 3);
}

TEST_F(SkinTradeUpTest, ThreeUnwornCopiesPictureTheCrateThatFalls) {
  const std::pair<const char*, int> offers[] = {{"Uncommon Skin Crate", 2},
                                                {"Rare Skin Crate", 3},
                                                {"Exceptional Skin Crate", 4},
                                                {"Exceptional Skin Crate", 4},
                                                {"Legendary Skin Crate", 5}};
  for (int rarity = 1; const auto& [text, crate] : offers) {
    const auto type = std::ranges::find(server::SkinTypes(), rarity++, &server::SkinType::rarity);
    OpenWith(std::vector<int>(3, type - server::SkinTypes().begin() + 1), 5);
    for (int slot = 0; slot < 3; ++slot) Fill(slot);
    ExpectOffer(text, crate, true);
    Trade();
    TakeCrate();
    ASSERT_EQ(OwnTeam().skins.size(), 1);
    EXPECT_EQ(OwnTeam().skins.front().type->rarity, crate);
  }
}

TEST_F(SkinTradeUpTest, AConfirmationCountsOnlyForTheSkinsItWasAskedFor) {
  OpenWith({1, 1, 1, 1});
  for (int slot = 0; slot < 3; ++slot) Fill(slot);
  Tap("tradeButton");
  EXPECT_EQ(driver.Text("tradeButton"), "Confirm");
  Fill(0);
  EXPECT_EQ(driver.Text("tradeButton"), "Trade");
  Tap("tradeButton");
  EXPECT_EQ(Asked("skin/upgrade-wear"), 0);
  driver.Tap("tradeButton");
  TakeCrate();
  EXPECT_EQ(Asked("skin/upgrade-wear"), 1);
}

TEST_F(SkinTradeUpTest, TheFirstSkinNarrowsTheSelectorUnlessItIsReplaced) {
  OpenWith({1, 2, 7, 15, 15, 15, 16});
  Fill(0);
  Tap("skinHolders 0");
  EXPECT_EQ(Tiles().size(), 6);
  EXPECT_EQ(PickSkin(2).typeID(), 15);
  Tap("skinHolders 1");
  EXPECT_EQ(Tiles().size(), 2);
  Tap("closeBtn");

  Tap("resetButton");
  Fill(0);
  Tap("skinHolders 1");
  Tap("rarityDropDownBtn");
  Tap("resetBtn");
  EXPECT_EQ(driver.Text("rarityDropDownBtn/value"), "Common Common");
  EXPECT_EQ(Tiles().size(), 1);
}

TEST_F(SkinTradeUpTest, AWornSkinIsOfferedOnlyToWhoAsksForIt) {
  OpenWith({1, 2, 15, 15, 15});
  ChangeOwnTeam([](server::Team& team) { team.skins[1].playerId = team.players.front().id; });
  Open(PageState::SKINTRADE);
  Fill(0);
  Tap("skinHolders 1");
  EXPECT_EQ(driver.Text("nameDropDownValueTxt"), "Unequipped");
  EXPECT_TRUE(driver.Sees("listIsEmptyMessage"));
  EXPECT_TRUE(Tiles().empty());

  Tap("nameDropDownBtn");
  driver.Tap("radioButtons 2");
  Tap("okayBtn");
  EXPECT_EQ(PickSkin().typeID(), 2);
}

TEST_F(SkinTradeUpTest, ATradeThatIsRefusedOrFailsKeepsTheSelection) {
  OpenWith({1, 1, 1});
  for (int slot = 0; slot < 3; ++slot) Fill(slot);
  AnswerOnce("skin/upgrade-wear", R"({"error": "not_available"})");
  Trade();
  Settle();
  EXPECT_EQ(Asked("skin/upgrade-wear"), 1);
  driver.Wait(3);
  FailOnce("skin/upgrade-wear", [&] { Trade(); });
  EXPECT_FALSE(Dialog());
  EXPECT_EQ(Page<SkinTrade_Page>()->selectedSkins.size(), 3);
}

TEST_F(SkinTradeUpTest, ALostReplyStillOpensTheOneCrateThatWasBooked) {
  for (const auto& [path, copies] : {std::pair("skin/upgrade-wear", 3), {"skin/upgrade-rarity", 10}}) {
    OpenWith(std::vector(copies, 1));
    for (int slot = 0; slot < copies; ++slot) Fill(slot);
    server.Answer(path, server::Fault::Cut(), 1);
    Trade();
    TakeCrate();
    EXPECT_EQ(Asked(path), 2);
    EXPECT_EQ(OwnTeam().skins.size(), 1);
  }
}

TEST_F(SkinTradeUpTest, ALateTradeOfAWornSkinOpensOneCrateAndShowsInTheCollection) {
  OpenWith({1, 1, 1});
  ChangeOwnTeam([](server::Team& team) { team.skins.front().playerId = team.players.front().id; });
  for (int slot = 0; slot < 3; ++slot) Fill(slot);
  server.Answer("skin/upgrade-wear", server::Fault::Late(3), 1);
  const Vec2 button = driver.PointOf("tradeButton");
  for (int tap = 0; tap < 3; ++tap, driver.Wait(0.55)) driver.Tap(button);
  EXPECT_FALSE(Dialog());
  TakeCrate();
  EXPECT_EQ(Asked("skin/upgrade-wear"), 1);
  ASSERT_EQ(OwnTeam().skins.size(), 1);
  EXPECT_EQ(OwnTeam().skins.front().playerId, 0);

  Open(PageState::SKINCOLLECTIONS);
  const auto& commonBars = Page<SkinCollections_Page>()->panels.front()->completionBars.front()->completionBars;
  EXPECT_EQ(commonBars[2]->Value(), 0);
  EXPECT_GT(commonBars[3]->Value(), 0);
}

TEST_F(SkinTradeUpTest, ALateModelGoesToItsOwnSlotAndOnlyIfThatStillHoldsItsSkin) {
  Open(PageState::SKINTRADE);
  const Ref<SkinTradeStand> stand = Page<SkinTrade_Page>()->stand;
  const auto unshipped = [](int id, const char* weapon) {
    return Skin(FromJsonText<WeaponSkinDTO>(
        Format(R"({"id": {0}, "type_id": {0}, "weapon": "{1}", "textures": {"d": "new_{0}.png"}})", id, weapon)));
  };
  server.Answer("content/*", server::Fault::Late(1));
  stand->Show(2, unshipped(900, "p90"));
  stand->Clear();
  stand->Show(0, unshipped(901, "awp"));
  stand->Show(1, unshipped(902, "nova"));
  stand->Show(1, SkinOf(server::SkinTypes()[0]));
  EXPECT_FALSE(stand->ModelIn(0));
  driver.Wait(6);
  EXPECT_EQ(stand->ModelIn(0)->Name(), "AWP");
  EXPECT_EQ(stand->ModelIn(1)->Name(), "Glock");
  EXPECT_EQ(stand->GetObject().GetAllBelow<MeshRenderer>().size(), 2);
  EXPECT_THAT(TakeErrors(), testing::Each(testing::HasSubstr("404")));
}

TEST_F(SkinTradeUpTest, EveryWeaponFitsItsRecess) {
  Open(PageState::SKINTRADE);
  const Ref<SkinTradeStand> stand = Page<SkinTrade_Page>()->stand;
  std::set<const server::Weapon*> seen;
  for (const server::SkinType& type : server::SkinTypes()) {
    if (!seen.insert(type.weapon).second) continue;
    const Skin skin = SkinOf(type);
    skin.GetDataTransferObject().category = type.weapon->category;
    const int slot = (seen.size() - 1) % 10;
    stand->Show(slot, skin);
    driver.WaitUntil([&] { return bool(stand->ModelIn(slot)); });
    const Ref<MeshRenderer> renderer = stand->ModelIn(slot)->GetBelow<MeshRenderer>();
    const Ref<Object> recess = stand->ModelIn(slot)->Parent()->Parent();
    Vec3 reach(0);
    for (const Vec3& vertex : renderer->GetMesh()->Vertices())
      reach = glm::max(reach, glm::abs(renderer->GetObject().PointToWorld(vertex) - recess->Position()));
    EXPECT_THAT(reach.x, testing::AllOf(testing::Gt(30), testing::Lt(85))) << skin.weaponSubtype;
    EXPECT_LT(reach.y, 62) << skin.weaponSubtype;
  }
}

class SkinCollectionsTest : public ShopTest {
 protected:
  SkinCollectionPanel& Panel(int tab) { return *Page<SkinCollections_Page>()->panels.at(tab); }
  float Bar(int tab, int rarity, int wear) {
    return Panel(tab).completionBars[rarity - 1]->completionBars[wear]->Value();
  }
};

TEST_F(SkinCollectionsTest, ShowsTheDesignsOwnedAndEachFillingOnlyItsReply) {
  server.Change([](server::World& world) {
    std::vector<server::Skin>& skins = world.teams.front().skins = {};
    // Three of one common design, all four uncommon ones in one wear, and the last design of all.
    for (const auto& [type, wear] : {std::pair(1, 95), {1, 96}, {1, 97}, {7, 25}, {8, 25}, {9, 25}, {10, 25}, {72, 0}})
      skins.push_back({world.NextId(), &server::SkinTypes()[type - 1], 1.0 * wear});
  });
  Open(PageState::SKINCOLLECTIONS);
  for (int filling = 0; filling < 2; ++filling) {
    EXPECT_EQ(driver.Text("weaponTiles 6"), "Night March USP-S");
    EXPECT_TRUE(driver.Sees("weaponTiles 6/skinIcon"));
    EXPECT_EQ(driver.Text("weaponTiles 1"), "?");
    EXPECT_EQ(driver.Text("percentage"), "5.6%");
    EXPECT_FLOAT_EQ(Bar(0, 1, 0), 100.f / 6);
    EXPECT_TRUE(driver.Sees("bars 1/completeCheckmarks 3"));
    EXPECT_FALSE(driver.Sees("bars 0/completeCheckmarks 0"));
    Page<SkinCollections_Page>()->GetSkinCollectionsData();
    driver.Wait(1);
  }

  EXPECT_FALSE(Panel(3).weaponTiles[17]->iconInitialized);
  Tap("tabs 3");
  EXPECT_TRUE(driver.Sees("weaponTiles 17/skinIcon"));
  EXPECT_TRUE(driver.Sees("weaponTiles 17/reachedMaxParticle"));

  AnswerWith("skin/get-skins-collected", nullptr);
  Page<SkinCollections_Page>()->GetSkinCollectionsData();
  Settle();
  EXPECT_EQ(driver.FindAll("questionMark").size(), 18);
  EXPECT_EQ(driver.Text("percentage"), "0%");
  EXPECT_EQ(Bar(0, 2, 3), 0);
}

TEST_F(SkinCollectionsTest, MissingTexturesAlsoComeToATabThatWasLeftWithoutThem) {
  const auto picture = [&] { return Panel(0).weaponTiles[0]->skinIcon->GetTexture(); };
  server.Answer("content/skins/*", server::Fault::Status(404));
  Open(PageState::SKINCOLLECTIONS);
  const Ref<Texture> bare = picture();
  ASSERT_TRUE(bare);
  for (const char* tab : {"tabs 1", "tabs 0"}) Tap(tab);
  server.Mend();
  driver.Wait(11);
  EXPECT_TRUE(picture() && picture() != bare);
  TakeErrors();
}

}  // namespace

}  // namespace vexa
