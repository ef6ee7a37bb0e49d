#include "game/economy/trade/TradeOfferDAO.h"
#include "game/economy/trade/TradeOfferEntry.h"
#include "game/economy/trade/TradeOffers_Page.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "tests/game/support/RecordTable.h"
#include "tests/game/support/ShopTest.h"

namespace vexa {

namespace {

using server::Reward;

class TradeOffersTest : public ShopTest {
 protected:
  /// Today's offers: a common skin for a crate, and a legendary card for keys alone.
  TradeOffersTest() {
    server.Change([](server::World& world) {
      server::Team& team = world.teams.front();
      team.cards = {{.type = &server::CardTypes()[0], .amount = 5},
                    {.type = &server::CardTypes()[6], .amount = 1},
                    {.type = &server::CardTypes()[16]}};
      server::AgendaOf(world, team, kStartUtc).tradeOffers = {
          {1, {.kind = Reward::Kind::Skin, .rarity = 1}, Reward::Crate("tactics", 2), 1},
          {2, {.kind = Reward::Kind::Card, .rarity = 5}, std::nullopt, 3}};
    });
  }
  std::size_t Rows() const { return driver.FindAll("TradeOfferEntry").size(); }
  /// Gives away the skin in the selector's first tile.
  Skin GiveSkin() {
    const Skin skin = PickSkin();
    Tap("text:Confirm");
    return skin;
  }
};

TEST_F(TradeOffersTest, GivingACardAndASkinClearsTheRowsAndBringsKeys) {
  const server::Team before = OwnTeam();
  Open(PageState::TRADEOFFERS);
  EXPECT_TRUE(driver.Sees("helpHolderLeft"));
  EXPECT_THAT(driver.Text("TradeOfferEntry[1]"), testing::HasSubstr("You get x3 Keys"));
  Tap("TradeOfferEntry[1]/TradeBtn");
  Tap("resetBtn");
  EXPECT_EQ(driver.Text("rarityDropDownBtn/value"), "Legendary Legendary");
  EXPECT_FALSE(driver.Sees("collumnView1/VisualsParentObject"));
  Tap("collumnView0");
  EXPECT_FALSE(Dialog());
  EXPECT_EQ(driver.Text("TradeOfferEntry[1]/giveTxt"), "Dust 2: Fake and rotate (1\u00A0copy)");
  Tap("text:Confirm");
  EXPECT_EQ(Rows(), 1);
  EXPECT_THAT(driver.Text("nextOfferInAmountTxt"), testing::StartsWith("New offers in 11h 59m"));

  Tap("TradeBtn");
  const Skin given = GiveSkin();
  TakeCrate();
  EXPECT_EQ(Rows(), 0);
  EXPECT_TRUE(driver.Sees("allOffersCompleteLabel"));
  EXPECT_FALSE(driver.Sees("helpHolderLeft"));
  EXPECT_EQ(Asked("team/get-skins"), 2);
  const server::Team after = OwnTeam();
  EXPECT_EQ(after.keys, before.keys + 4);
  EXPECT_EQ(after.cards[1].amount, 0);
  EXPECT_EQ(std::ranges::count(after.skins, given.id(), &server::Skin::id), 0);
}

TEST_F(TradeOffersTest, AThumbThatTapsOnShowsASkinAndGivesNothingAway) {
  Open(PageState::TRADEOFFERS);
  const std::string offered = driver.Text("TradeOfferEntry");
  const Vec2 thumb = driver.PointOf("TradeBtn");  // a skin's tile comes up there, and then "Confirm"
  for (const double rest : {0., 0.15}) {
    Tap("TradeBtn");
    driver.Wait(1);
    for (int tap = 0; tap < 12; ++tap) {
      driver.Press(thumb);
      driver.Wait(rest);
      driver.Release();
      driver.Wait(0.35);
    }
    EXPECT_FALSE(Dialog());
    EXPECT_THAT(driver.Text("TradeOfferEntry"), testing::EndsWith("Confirm"));
    EXPECT_THAT(driver.Text("giveTxt"), testing::Not(testing::HasSubstr("Common Skin")));
    driver.Wait(11);
    EXPECT_EQ(driver.Text("TradeOfferEntry"), offered);
  }
  EXPECT_EQ(Asked("team/claim-trade-offer"), 0);
}

TEST_F(TradeOffersTest, KeysFlyOnceASlowPageHasLoaded) {
  Open(PageState::TRADEOFFERS);
  Tap("TradeOfferEntry[1]/TradeBtn");
  Tap("collumnView0");
  server.Answer("team/get-trade-offers", server::Fault::Late(3), 1);
  driver.Tap("text:Confirm");
  driver.Wait(2);
  EXPECT_TRUE(IsLoading() && !driver.Sees("tokenOrCashUIElement"));
  driver.WaitUntil([] { return !IsLoading(); });
  driver.Wait(0.2);
  EXPECT_EQ(driver.Text("tokenOrCashUIElement"), "3x");
}

TEST_F(TradeOffersTest, ACardWithoutCopiesEnablesNoOfferAndOneThatAsksNothingIsLeftOut) {
  ChangeOwnTeam([](server::Team& team) { team.cards[1].amount = 0; });
  AnswerWith("team/get-trade-offers", Json::parse(R"({"offers": [{"id": 5, "receive": [{"type": "key", "amount": 1}]},
      {"id": 6, "is_claimed": true, "give": [{"type": "skin", "rarity": 1}]},
      {"id": 2, "give": [{"type": "tacticscard", "rarity": 5}], "receive": [{"type": "skin", "rarity": 2, "amount": 3}]}]})"));
  Open(PageState::TRADEOFFERS);
  ASSERT_EQ(Rows(), 1);
  EXPECT_EQ(driver.Text("TradeOfferEntry"), "You give Legendary Tactic Card You get x3 Uncommon Skin No matching card");
  Tap("TradeBtn");
  EXPECT_FALSE(Dialog());
}

TEST_F(TradeOffersTest, AClaimThatIsRefusedFailsOrComesLateLeavesNoDialogAndARightCountdown) {
  Open(PageState::TRADEOFFERS);
  driver.PauseFor(3600);
  server.Answer("team/claim-trade-offer", server::Fault::Reply(200, R"({"error": "wrong_rarity"})").After(2), 1);
  Tap("TradeBtn");
  GiveSkin();
  EXPECT_FALSE(Dialog());
  EXPECT_EQ(Rows(), 2);
  EXPECT_THAT(driver.Text("nextOfferInAmountTxt"), testing::StartsWith("New offers in 10h 59m"));

  Tap("TradeBtn");
  FailOnce("team/claim-trade-offer", [&] { GiveSkin(); });
  EXPECT_FALSE(Dialog());
  EXPECT_EQ(Rows(), 2);
}

TEST_F(TradeOffersTest, AtMidnightAnOpenSelectorClosesAndTheNewOffersCanBeTaken) {
  Open(PageState::TRADEOFFERS);
  Tap("TradeBtn");
  ASSERT_TRUE(Dialog());
  driver.PauseFor(12 * 3600 - 30);
  driver.Wait(1);
  ASSERT_TRUE(Dialog());
  driver.Wait(35);
  EXPECT_FALSE(Dialog());
  EXPECT_EQ(Asked("team/get-trade-offers"), 2);
  EXPECT_EQ(Rows(), 3);
  EXPECT_THAT(driver.Text("timeLeftCounter"), testing::StartsWith("23h 59m"));

  const int keys = OwnTeam().keys;
  Tap("TradeBtn");
  GiveSkin();
  TakeCrate();
  EXPECT_GT(OwnTeam().keys, keys);
}

TEST_F(TradeOffersTest, AWornSkinWillDoAndALostReplyShowsItsCrateAfterAll) {
  ChangeOwnTeam([](server::Team& team) {
    std::erase_if(team.skins, [](const server::Skin& skin) { return skin.type->rarity == 1; });
    team.skins.push_back({7, &server::SkinTypes()[0], 50, 0, team.players.front().id});
  });
  const server::Team before = OwnTeam();
  Open(PageState::TRADEOFFERS);
  Tap("TradeBtn");
  EXPECT_TRUE(Tiles().empty());  // nothing is taken off a player unless he is asked for
  Tap("nameDropDownBtn");
  driver.Tap("radioButtons 2");
  Tap("okayBtn");
  server.Answer("team/claim-trade-offer", server::Fault::Cut(), 1);
  EXPECT_EQ(GiveSkin().id(), 7);
  TakeCrate();
  EXPECT_EQ(OwnTeam().keys, before.keys + 1);
  EXPECT_EQ(OwnTeam().skins.size(), before.skins.size() - 1);
  EXPECT_EQ(Rows(), 1);
}

TEST_F(TradeOffersTest, TheHomePagesSummaryIsRead) {
  ExpectSoundRecord<TradeOfferDTO>();
  const Json home = Ask("team/get-home");
  const TradeOfferDAO summary(Read<TradeOfferDTO>(home, "trade_offers"));
  EXPECT_EQ(summary.keys(), OwnTeam().keys);
  EXPECT_EQ(summary.tradeOfferAvailable(), 2);
  EXPECT_TRUE(summary.reward.isCrate());
}

}  // namespace

}  // namespace vexa
