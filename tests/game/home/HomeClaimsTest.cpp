#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/home/Home_Page.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "server/world/competitions/Circuit.h"
#include "tests/game/home/HomeTest.h"
#include "tests/game/support/GiftCrates.h"
#include "tests/game/support/TutorialSteps.h"
#include "tests/game/support/Watching.h"

namespace vexa {
namespace {

const Json kCrate = Json::parse(CrateOf({R"({"type": "cash", "amount": 12})"}));

class HomeClaimsTest : public HomeTest {
 protected:
  void GetThroughCrate() {
    OpenCrate(*this);
    while (CrateDialog()) {
      driver.Tap(Vec2(640, 40));
      driver.Wait(1);
    }
  }
  void Go(const char* button, PageState page) {
    driver.Tap(button);
    WaitForPage(page);
  }
  /// A mission whose crate holds 12 in cash, and comes this much after its claim.
  void OfferMission(double secondsLate, const Json& more = Json::object()) {
    Json home = {{"missions", {Mission(6, 1, 1, true)}}};
    home.update(more);
    ShowHome(home);
    server.Answer("mission/claim-mission",
                  Fault::Reply(200, Json{{"data", {{"reward", kCrate}}}}.dump()).After(secondsLate));
  }
  bool CanClaim() { return driver.Get(OnCard("claimRewardButton"))->Get<MainButton>()->IsInteractable(); }
};

TEST_F(HomeClaimsTest, ALadderMatchCompletesItsMissionWhoseTokensEndTheWait) {
  server.Change([](server::World& world) {
    server::Tokens& youth = world.teams.front().youthTokens;
    youth.Add(-youth.Count(kStartUtc), kStartUtc);
    world.teams.front().academy.spin.clear();
  });
  LogIn();
  Ask("match/play", {{"match_id", TextOf(Ask("ladder/create-match")["match_id"])}});
  Open(PageState::HOME);
  const std::size_t cards = Feed()->slides.size();
  Turn();
  EXPECT_EQ(driver.Text(OnCard("barAmountTxt")), "0/1");
  driver.WaitFor(OnCard("questCompleteParticle"), 2);

  TapClaim();
  EXPECT_TRUE(CountersAreFrozen());
  driver.WaitFor("tokenParent/RewardHolderElement", 1);
  driver.WaitUntil([] { return !CountersAreFrozen(); });
  EXPECT_EQ(driver.Text("youthRollBtn"), "Ready 3/12");
  EXPECT_EQ(Feed()->slides.size(), cards - 1);
  EXPECT_EQ(driver.Text(OnCard("questNameTxt")), "Put in the hours");
}

TEST_F(HomeClaimsTest, AFinishedMissionStillPaysAfterMidnight) {
  Stage("missions");
  driver.PauseFor(12 * 3600 - 20);
  LogIn();
  driver.Wait(30);
  TapClaim();
  driver.WaitFor("tokenParent/RewardHolderElement", 1);
  driver.WaitUntil([] { return !CountersAreFrozen(); });
  const auto now = static_cast<server::Time>(server.Now());
  EXPECT_EQ(driver.Text("youthTokens/amount"), std::to_string(OwnTeam().youthTokens.Count(now)));
}

TEST_F(HomeClaimsTest, TheKeyCrateOpensOnceAndAFirstPrizeLeadsToTheCeremony) {
  Stage("key-crate");
  Stage("first-prize");
  LogIn();
  const Vec2 crate = driver.PointOf("keyCrateArea");
  driver.Tap(crate);
  driver.Tap(crate);
  GetThroughCrate();
  EXPECT_EQ(server.Requests("team/claim-key-crate").size(), 1);
  EXPECT_EQ(driver.Text("tradeOffersBtn"), "Trade offers");

  const std::int64_t cash = OwnTeam().cash;
  EXPECT_TRUE(driver.Sees(OnCard("vornixRewardHolder")));
  const Vec2 claim = driver.PointOf(OnCard("claimRewardButton"));
  TapClaim();
  driver.Wait(0.4);
  driver.Tap(claim);  // a mission that leads to another page has come in its place
  WaitForPage(PageState::VORNIXSTAGE);
  EXPECT_GT(OwnTeam().cash, cash);
  EXPECT_FALSE(CountersAreFrozen());
  driver.Key("escape");
  WaitForPage(PageState::HOME);
  EXPECT_FALSE(driver.Sees("vornixRewardHolder"));
}

TEST_F(HomeClaimsTest, TheCeremonyWaitsForAChampionWhoLeavesAndClosesTheGame) {
  Stage("first-prize");
  LogIn();
  TapClaim();
  driver.Wait(0.3);
  Go("trainBtn", PageState::GAMEROOM);
  driver.Wait(3);
  EXPECT_EQ(CurrentPage(), PageState::GAMEROOM);
  Restart();
  WaitForPage(PageState::VORNIXSTAGE);
  driver.Key("escape");
  WaitForPage(PageState::HOME);
  driver.Wait(3);
  EXPECT_EQ(CurrentPage(), PageState::HOME) << "it comes once";
}

TEST_F(HomeClaimsTest, APrizeWhoseClaimWasUnderWayIsNotOfferedForLong) {
  Stage("first-prize");
  LogIn();
  server.Answer("team/claim-reward", Fault::Late(4), 1);
  TapClaim();
  Go("trainBtn", PageState::GAMEROOM);
  Open(PageState::HOME);
  EXPECT_EQ(driver.Text(OnCard("placementTxt")), "#1");
  WaitForPage(PageState::VORNIXSTAGE);
  EXPECT_EQ(server.Requests("team/claim-reward").size(), 1);
}

TEST_F(HomeClaimsTest, WhatIsClaimedWhileHomeRenewsItselfIsNotOfferedOnceMore) {
  Stage("missions");
  LogIn();
  const std::size_t cards = Feed()->slides.size();
  // A deed whose page has gone makes it ask anew.
  server.Answer("team/get-home", Fault::LateReply(9), 1);
  const Ref<Object> page = Object::Create("page");
  APICallManager::Instance()->PostDeed("training", {}, "staff/get", {page.Get(), [](const Json&) {}});
  page->Destroy();
  driver.WaitUntil([&] { return server.Requests("team/get-home").size() == 2; });
  Turn();
  TapClaim();
  driver.WaitUntil([&] { return Feed()->slides.size() == cards - 1; });
  EXPECT_EQ(server.Requests("team/get-home").size(), 2);
  for (const double end = Clock::GameTime() + 10; Clock::GameTime() < end; app->Step())
    ASSERT_EQ(Feed()->slides.size(), cards - 1);
  EXPECT_EQ(server.Requests("team/get-home").size(), 3);
}

TEST_F(HomeClaimsTest, TheCeremonyComesAfterThePrizesCrate) {
  ShowHome({{"tournament_prizes", {Prize(3, 1, "zavez")}}});
  Serve("mission/get-missions", {{"missions", Json::array()}});
  Serve("team/claim-reward", {{"reward", kCrate}});
  TapClaim();
  driver.Wait(4);
  GetThroughCrate();
  WaitForPage(PageState::VORNIXSTAGE);
}

// Crates are booked with their claim, and never shown again.

TEST_F(HomeClaimsTest, ACrateStaysWhenHomesOwnLoadFailsOrHangs) {
  for (const Fault& fault : {Fault::Status(500), Fault::Never()}) {
    ChangeOwnTeam([](server::Team& team) { team.keys = 10; });
    PageManager::IsInstantiated() ? Open(PageState::HOME) : LogIn();
    server.Answer("team/get-home", fault, 1);
    driver.Tap("keyCrateArea");
    driver.WaitFor("text:Reload");
    driver.Wait(1);
    TakeErrors();
    driver.Tap("text:Reload");
    driver.Wait(1);
    GetThroughCrate();
    EXPECT_EQ(driver.Text("tradeOffersBtn"), "Trade offers");
  }
}

TEST_F(HomeClaimsTest, ASlowMissionsCrateWaitsForTheDailyChest) {
  OfferMission(2);
  TapClaim();
  driver.Tap("trainChestBtn");
  driver.Wait(3);
  OpenCrate(*this);
  EXPECT_NE(driver.Text("rewardListHolder"), "x12 Cash");
  driver.Tap("tapButton");
  OpenCrate(*this);
  EXPECT_EQ(driver.Text("rewardListHolder"), "x12 Cash");
}

TEST_F(HomeClaimsTest, ASlowMissionsCrateFindsAPlayerWhoHasLeft) {
  OfferMission(3);
  TapClaim();
  Go("trainBtn", PageState::GAMEROOM);
  OpenCrate(*this);
  EXPECT_EQ(driver.Text("rewardListHolder"), "x12 Cash");
}

TEST_F(HomeClaimsTest, ACountdownsEndLoadsHomeOnceTheClaimsCrateIsClosed) {
  OfferMission(6, {{"major_status", {{"status", "eliminated"}, {"next_major_start_in", 4}}}});
  const std::size_t loads = server.Requests("team/get-home").size();
  TapClaim();
  driver.Wait(5);
  OpenCrate(*this);
  driver.Wait(2);
  EXPECT_EQ(server.Requests("team/get-home").size(), loads);
  driver.Tap("tapButton");
  driver.Wait(2);
  EXPECT_EQ(server.Requests("team/get-home").size(), loads + 1);
}

TEST_F(HomeClaimsTest, ASecondTapOnTheKeyCrateBeforeItsReplyOpensNoOther) {
  ChangeOwnTeam([](server::Team& team) { team.keys = 27; });
  LogIn();
  server.Answer("team/claim-key-crate", Fault::Late(1.5));
  const Vec2 crate = driver.PointOf("keyCrateArea");
  driver.Tap(crate);
  driver.Wait(0.6);
  driver.Tap(crate);
  GetThroughCrate();
  EXPECT_EQ(OwnTeam().keys, 17);
}

TEST_F(HomeClaimsTest, ARebuildFreesTheFeedAndKeepsStripFocusAndDotTogether) {
  ShowHome({{"missions", {Mission(2, 1, 1, true), Mission(3, 1, 1, true), Mission(6, 1, 1, true)}}});
  for (int card = 0; card < 2; ++card) {
    driver.WaitUntil([&] { return !Feed()->GetBlockSliding(); });
    Turn();
  }
  Serve("mission/claim-mission", {{"reward", nullptr}});
  Serve("mission/get-missions", {{"missions", {Mission(5, 0, 1)}}});
  TapClaim();
  driver.Wait(0.5);
  EXPECT_EQ(Feed()->SlideIndex(), 1);
  EXPECT_NEAR(driver.PointOf(OnCard("picture")).x, driver.PointOf("newsFeedController").x, 0.5);
  EXPECT_NEAR(driver.PointOf("activeDot").x, driver.PointOf("paginationDots/1").x, 0.5);
  Turn("previousSlideBtn");
  EXPECT_NEAR(driver.PointOf("activeDot").x, driver.PointOf("paginationDots/0").x, 0.5);
  Go("SlideContainer/0/clickTrigger", PageState::TRANSFER_FREEAGENTS);
}

TEST_F(HomeClaimsTest, TwoPrizeClaimsUnderWayKeepTheirOwnIdPlaceAndName) {
  ShowHome({{"tournament_prizes", {Prize(3, 1, "zavez"), Prize(2, 4), Prize(1, 5)}}});
  Serve("mission/get-missions", {{"missions", Json::array()}});
  Serve("team/claim-reward", {{"reward", nullptr}});
  const auto page = PageManager::Instance()->CurrentPageInfo().page.As<Home_Page>();
  page->ClaimTournamentPrize(3, true, "zavez");
  page->ClaimTournamentPrize(2, false, "doz");
  driver.WaitUntil([&] { return Feed()->slides.size() == 2; }, 0.9);
  EXPECT_EQ(driver.Text("placementTxt"), "#5");
  WaitForPage(PageState::VORNIXSTAGE);
  EXPECT_EQ(PageManager::Instance()->GetPageOptions().GetString("tournament_name"), "zavez");
}

TEST_F(HomeClaimsTest, FurtherPrizesComeOnceThoseShownAreClaimed) {
  ShowHome({{"tournament_prizes", {Prize(2, 4)}}});
  Serve("team/claim-reward", {{"reward", nullptr}});
  ServeHome({{"tournament_prizes", {Prize(1, 7)}}});
  TapClaim();
  driver.WaitUntil([&] { return driver.Sees("text:#7"); });
}

TEST_F(HomeClaimsTest, AnEntranceTournamentLeavesTheMatchesWithItsPrize) {
  server.Change([](server::World& world) {
    server::Team& team = world.teams.front();
    team.created = world.madeAt;
    world.luck.coming = server::Luck::Lose;
    server::FoundEntrance(world, team, world.madeAt);
  });
  server.Wind(2 * server::kDay);
  SeeAllResults(server);
  LogIn();
  const Json entrance = Ask("aux/get-status", {{"tournament_id", "entrance"}});
  for (const Json& match : entrance["match_ids"]) PlayerPrefsManager::SetMatchIsWatched(match.get<std::string>());
  Open(PageState::HOME);
  EXPECT_TRUE(driver.Sees("text:Current tournament"));
  EXPECT_EQ(driver.Text(OnCard("placementTxt")), "#4");
  TapClaim();
  driver.Wait(2);
  EXPECT_FALSE(driver.Sees("text:Current tournament"));
}

TEST_F(HomeClaimsTest, ARewardThatCantBeReadIsToldAndNotOfferedAgain) {
  Stage("key-crate");
  Stage("missions");
  LogIn();
  const std::size_t cards = Feed()->slides.size();
  const auto claim = [&](const char* path, const std::function<void()>& tap) {
    const auto spoil = [](const std::string& body) {
      Json reply = Json::parse(body);
      reply["data"]["reward"]["rewards"] = 7;
      return reply.dump();
    };
    server.Answer(path, Fault::Altered(spoil), 1);
    tap();
    driver.Wait(1);
    EXPECT_TRUE(driver.Sees("text:Your reward has been added, but it can't be shown.")) << path;
    EXPECT_FALSE(CountersAreFrozen()) << path;
    EXPECT_EQ(TakeErrors().size(), 1) << path;
    PageManager::Instance()->errorMessageManager->CloseError();
    driver.Wait(1);
  };
  claim("team/claim-key-crate", [&] { driver.Tap("keyCrateArea"); });
  EXPECT_EQ(driver.Text("tradeOffersBtn"), "Trade offers");
  Turn();  // past a prize
  claim("mission/claim-mission", [&] { TapClaim(); });
  EXPECT_EQ(Feed()->slides.size(), cards - 1);
}

TEST_F(HomeClaimsTest, TheDailyChestOpensOnceAndLeavesTheTrainingAsItIs) {
  LogIn();
  for (const auto& [tokens, button] : {std::pair{2, "Ready"}, {0, "Ready in"}}) {
    server.Change([&, tokens = tokens](server::World& world) {
      server::Team& team = world.teams.front();
      team.trainingTokens.Add(tokens - team.trainingTokens.Count(kStartUtc), kStartUtc);
      world.agendas.clear();
    });
    Open(PageState::HOME);
    driver.Tap("trainChestBtn");
    GetThroughCrate();
    EXPECT_FALSE(driver.Sees("trainChestBtn"));
    EXPECT_THAT(driver.Text("trainBtn"), testing::StartsWith(button));
    EXPECT_EQ(driver.Get("trainBtn")->Get<MainButton>()->IsInteractable(), tokens > 0);
    Open(PageState::HOME);
    EXPECT_FALSE(driver.Sees("trainChestBtn"));
  }
}

TEST_F(HomeClaimsTest, TheTutorialSendsTheMissionsClaimAndThenGoesOn) {
  Stage("missions");
  LogInWithoutMatches();
  BeginTutorial(R"(<use template='Tutorial/Steps/None' Index='0' pageState='HOME' OnTutorialComplete='CLAIM_MISSION'/>
                   <use template='Tutorial/Steps/None' Index='1' pageState='HOME'/>
                   <use template='Tutorial/Steps/None' Index='2' pageState='HOME'/>)");
  Open(PageState::HOME);
  TapClaim();
  driver.Wait(1);
  EXPECT_EQ(server.Requests("tutorial/claim-mission").at(0).Field("type"), "6");
  EXPECT_TRUE(server.Requests("mission/claim-mission").empty());
  EXPECT_EQ(TutorialManager::Instance()->CurrentStepNumber, 1);
}

// Claims against a server that misbehaves.

struct Mishap {
  const char* name;
  server::Fault fault;
  /// Of a mission's claim; a prize's and the key crate's keep that for an unreadable reply away.
  bool popsUp;
};

class HomeMishapTest : public HomeClaimsTest, public testing::WithParamInterface<Mishap> {
 protected:
  /// Lets the mishap strike one claim.
  void ClaimBadly(const char* path, const std::function<void()>& tap) {
    server.Answer(path, GetParam().fault, 1);
    tap();
    driver.Wait(3);
    TakeErrors();
    EXPECT_FALSE(CountersAreFrozen());
    poppedUp = driver.Sees("text:Reload");
    if (poppedUp) PageManager::Instance()->errorMessageManager->CloseError();
    driver.Wait(1);
  }

  bool poppedUp = false;
};

TEST_P(HomeMishapTest, AMissionIsPaidOnceInTheEnd) {
  server.Change([](server::World& world) {
    server::AdvanceMission(world, world.teams.front(), server::Mission::Type::SpinYouth, kStartUtc);
  });
  ShowHome({{"missions", {Mission(2, 1, 1, true)}}});
  const std::int64_t cash = OwnTeam().cash;
  ClaimBadly("mission/claim-mission", [&] { TapClaim(); });
  EXPECT_EQ(poppedUp, GetParam().popsUp);
  if (OwnTeam().cash == cash) TapClaim();
  driver.Wait(4);
  EXPECT_EQ(OwnTeam().cash, cash + 2'000);
  EXPECT_FALSE(driver.Sees("claimRewardButton") || CountersAreFrozen());
  Turn();
  EXPECT_EQ(Feed()->SlideIndex(), 1);
}

TEST_P(HomeMishapTest, AFirstPrizeStaysUntilTheServerHasAcceptedItsClaim) {
  Stage("first-prize");
  LogIn();
  const bool isAccepted = GetParam().name == std::string("Empty") || GetParam().name == std::string("Lost");
  ClaimBadly("team/claim-reward", [&] { TapClaim(); });
  EXPECT_EQ(CurrentPage(), isAccepted ? PageState::VORNIXSTAGE : PageState::HOME);
  if (!isAccepted) EXPECT_TRUE(driver.Sees(OnCard("vornixRewardHolder")) && CanClaim());
}

TEST_P(HomeMishapTest, TheKeyCrateIsPaidOnceInTheEnd) {
  Stage("key-crate");
  ShowHome({{"trade_offers", {{"keys", 10}, {"keys_max", 10}}}});
  ClaimBadly("team/claim-key-crate", [&] { driver.Tap("keyCrateArea"); });
  // Where the reply was lost, the game has asked again, and the crate comes after all.
  EXPECT_EQ(OwnTeam().keys == 0, GetParam().name == std::string("Lost"));
  if (OwnTeam().keys > 0) driver.Tap("keyCrateArea");
  GetThroughCrate();
  EXPECT_EQ(OwnTeam().keys, 0);
}

INSTANTIATE_TEST_SUITE_P(
    Each, HomeMishapTest,
    testing::Values(Mishap{"Lost", server::Fault::Cut(), false}, Mishap{"Down", server::Fault::Status(500), true},
                    Mishap{"Refused", server::Fault::Reply(200, R"({"error": "not_available"})"), false},
                    Mishap{"Empty", server::Fault::Reply(200, R"({"data": {"reward": []}})"), false},
                    Mishap{"Garbage", server::Fault::Garbage(), true}),
    [](const auto& info) { return info.param.name; });

}  // namespace
}  // namespace vexa
