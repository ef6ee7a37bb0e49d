#include <nlohmann/json.hpp>

#include "engine/assets/Template.h"
#include "engine/core/Clock.h"
#include "engine/ui/Canvas.h"
#include "game/app/DataManager.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/ladder/page/LadderProgressElementV2.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/GiftCrates.h"
#include "tests/game/support/TutorialSteps.h"

namespace vexa {

namespace {

using server::Fault;
using testing::ElementsAre;

constexpr const char* kClaim = "claimRewardMatchBtn";
constexpr const char* kPlay = "playLadderMatchBtn";

/// The parameter is the template of a generation of the page.
class LadderPageTest : public GameTest, public testing::WithParamInterface<const char*> {
 protected:
  LadderPageTest() {
    LogIn();
    PageManager::Instance()->GetPageConfig().Serve(GetParam(), *Template::Load(GetParam())->Get<GamePage>());
    server.Change([&](server::World& world) { AgendaOf(world, world.teams[0], kStartUtc).ladderCrateClaimed = true; });
  }

  bool IsOlder() const { return std::string_view(GetParam()).find("older") != std::string_view::npos; }

  /// The team has these points, has claimed what `claimedUpTo` points unlock, and was last seen in that tier.
  void Stand(int points, int claimedUpTo) {
    server.Change([&](server::World& world) {
      world.teams[0].ladder = {points, points};
      LadderRecordOf(world, world.teams[0]).rewardsClaimed = claimedUpTo / 10;
    });
    PlayerPrefHelper::SetInt(PlayerPrefHelper::OwnTeamId(), "Ladder_Current_Tier", claimedUpTo / 100);
  }
  void OpenLadder(int points, int claimedUpTo) {
    Stand(points, claimedUpTo);
    Open(PageState::TOURNAMENTS_LADDER);
  }

  std::vector<Ref<LadderProgressElementV2>> Elements() {
    return driver.Get("ladderProgressAnimationObject")->GetAllBelow<LadderProgressElementV2>();
  }
  /// "Silver 2 at 640" for each tier there is, with its middle on the screen.
  std::vector<std::string> Tiers() {
    std::vector<std::string> tiers;
    for (const auto& element : Elements())
      tiers.push_back(
          Format("{0} at {1}", element->GetObject().FindBelow("mainText")->Get<Label>()->Text(),
                 std::lround(PageManager::Instance()->mainCanvas->WorldToScreen(element->GetObject().Position()).x)));
    return tiers;
  }
  /// x for a slot that is claimed, ! for one that can be, - for one ahead, and a blank for an empty one.
  std::string Slots() {
    std::string marks;
    for (int slot = 0; slot < 10; ++slot) {
      const auto sees = [&](const char* part) {
        return driver.Sees(Format("ladderRewardElements {0}/{1}", slot, part));
      };
      marks += sees("checkmark") ? 'x' : sees("canBeClaimedGlow") ? '!' : sees("notClaimableGlow") ? '-' : ' ';
    }
    return marks;
  }
  bool EmblemSwellsWithinASlide() {
    bool swells = false;
    for (int tenth = 0; tenth < 20; ++tenth) {
      driver.Wait(0.1);
      swells |= driver.Get("emblem")->LocalScale().x > 1.1;
    }
    return swells;
  }
  bool CanClaim() { return driver.Sees(kClaim) && driver.Get(kClaim)->Get<MainButton>()->IsInteractable(); }

  void Claim() {
    driver.WaitUntil([&] { return CanClaim(); });
    driver.Wait(0.5);
    driver.Tap(kClaim);
  }
  /// On the claim button's place, as fast as a finger goes, and a little too often.
  void TapThroughCrates() {
    const Vec2 button = driver.PointOf(kClaim);
    const auto tap = [&] {
      driver.Tap(button);
      driver.Wait(0.2);
    };
    while (!CrateDialog()) tap();
    while (CrateDialog()) tap();
    for (int more = 0; more < 3; ++more) tap();
    driver.Wait(1);
    EXPECT_TRUE(server.Requests("ladder/create-match").empty());
    EXPECT_TRUE(driver.Get(kPlay)->Get<MainButton>()->IsInteractable());
  }
  void CloseCrates() {
    WaitForCrate(*this, Reward2_Modal::RewardModalState::WaitingToOpenCrate);
    ModalManager::Instance()->Hide();
    driver.WaitUntil([] { return !CrateDialog(); });
  }
  void ExpectTopBarInStep() {
    const server::Team team = OwnTeam();
    const auto now = static_cast<server::Time>(server.Now());
    EXPECT_EQ(driver.Text("cash/amount"), UtilityFunctions::CashToString(team.cash));
    EXPECT_EQ(driver.Text("trainingTokens/amount"), std::to_string(team.trainingTokens.Count(now)));
    EXPECT_EQ(driver.Text("youthTokens/amount"), std::to_string(team.youthTokens.Count(now)));
    EXPECT_EQ(driver.Text("ladderTokens/amount"), std::to_string(team.ladderTokens.Count(now)));
  }
  /// Seconds from now until the viewer is asked for.
  double SecondsUntilViewer() {
    const double start = Clock::RealTime();
    driver.WaitUntil([] { return PageManager::Instance()->DestinationPageState() == PageState::MATCHVIEWER; });
    return Clock::RealTime() - start;
  }
  /// Lets the failure show, and reloads where a pop-up offers it.
  void GetOverFailure() {
    driver.Wait(1.5);
    if (driver.Sees("text:Reload")) driver.Tap("text:Reload");
    driver.Wait(4);
    TakeErrors();
  }
};

INSTANTIATE_TEST_SUITE_P(Both, LadderPageTest, testing::Values("Pages/Ladder_PageV2", "Pages/older/Ladder_Page"),
                         [](const auto& test) { return test.index == 0 ? "Current" : "Older"; });

TEST_P(LadderPageTest, PlayFindsOneMatchForATokenAndItsResultShowsEverywhere) {
  OpenLadder(844, 840);
  const int tokens = OwnTeam().ladderTokens.Count(kStartUtc);
  const std::size_t rows = driver.FindAll("fixturePanelElement").size();
  server.Answer("match/get-info", Fault::Never());
  const Vec2 play = driver.PointOf(kPlay);
  driver.Tap(play);
  driver.Tap(play);
  EXPECT_NEAR(SecondsUntilViewer() + 2 / 30., 3.5, 0.04);
  EXPECT_EQ(server.Requests("ladder/create-match").size(), 1);
  EXPECT_EQ(driver.Text("ladderTokens/amount"), std::to_string(tokens - 1));
  driver.WaitFrames(3);
  const std::string match = PageManager::Instance()->GetPageOptions().GetString("match_id");
  Ask("match/play", {{"match_id", match}});
  const int points = OwnTeam().ladder.PointsInTier();
  ASSERT_NE(points, 44);

  Open(PageState::TOURNAMENTS_LADDER);
  EXPECT_EQ(driver.Text("rankingPointsAmountTxt"), Format("{0} pts", points));
  EXPECT_NEAR(driver.Get("rankingBarFill")->Width(), 4 + 10 * points, 0.01);
  EXPECT_EQ(driver.FindAll("fixturePanelElement").size(), rows + 1);
  driver.Tap("openRankingsBtn");
  WaitForPage(PageState::LADDER_RANKINGS);
  EXPECT_EQ(driver.Get("backgroundYou")->Find("../ptsTxt")->Get<Label>()->Text(),
            Format("{0} pts", OwnTeam().ladder.PointsClimbed()));
  Open(PageState::HOME);
  driver.Tap("fixtureElementsContainer/FixturePanelV2");
  driver.WaitFrames(3);
  EXPECT_EQ(PageManager::Instance()->GetPageOptions().GetString("match_id"), match);
}

TEST_P(LadderPageTest, ASearchEndsWithoutAMatchAndWaitsForALateOne) {
  OpenLadder(844, 840);
  AnswerOnce("ladder/create-match", R"({"data": {}})");
  server.Answer("ladder/create-match", Fault::Late(4), 1);
  driver.Tap(kPlay);
  driver.Wait(4);
  EXPECT_FALSE(driver.Sees("searchingForMatchAnimator"));
  driver.Tap(kPlay);
  EXPECT_NEAR(SecondsUntilViewer(), 4.5, 0.1);
}

TEST_P(LadderPageTest, WithoutATokenPlayLeadsToTheShop) {
  ChangeOwnTeam([](server::Team& team) { team.ladderTokens.Add(-3, kStartUtc); });
  OpenLadder(844, 840);
  driver.Tap(kPlay);
  EXPECT_EQ(PageManager::Instance()->DestinationPageState(), PageState::SHOP);
  EXPECT_TRUE(server.Requests("ladder/create-match").empty());
}

TEST_P(LadderPageTest, ATokenThatComesWhileThePageIsOpenPaysForAMatch) {
  ChangeOwnTeam([](server::Team& team) {
    team.ladderTokens.counted = 0;
    team.ladderTokens.countedAt = kStartUtc + 20 - team.ladderTokens.period;
  });
  OpenLadder(844, 840);
  driver.Wait(21);
  ExpectTopBarInStep();
  driver.Tap(kPlay);
  WaitForPage(PageState::MATCHVIEWER);
}

TEST_P(LadderPageTest, AMatchThatIsPaidForOpensAgainWithoutAToken) {
  ChangeOwnTeam([](server::Team& team) { team.ladderTokens.Add(1 - team.ladderTokens.Count(kStartUtc), kStartUtc); });
  OpenLadder(844, 840);
  std::set<std::string> matches;
  for (int visit = 0; visit < 2; ++visit) {
    driver.Tap(kPlay);
    WaitForPage(PageState::MATCHVIEWER);
    matches.insert(PageManager::Instance()->GetPageOptions().GetString("match_id"));
    driver.Wait(1);
    driver.Key("escape");
    WaitForPage(PageState::TOURNAMENTS_LADDER);
  }
  EXPECT_EQ(matches.size(), 1);
  EXPECT_EQ(OwnTeam().ladderTokens.Count(kStartUtc), 0);
}

TEST_P(LadderPageTest, InTheTutorialPlayCompletesTheStepAndNothingIsClaimed) {
  Stand(844, 820);
  BeginTutorial("<use template='Tutorial/Steps/None' Index='0' pageState='TOURNAMENTS_LADDER'/>");
  Open(PageState::TOURNAMENTS_LADDER);
  driver.Tap(kPlay);
  driver.Wait(1);
  EXPECT_FALSE(TutorialManager::IsRunning());
  EXPECT_TRUE(server.Requests("ladder/create-match").empty());
}

TEST_P(LadderPageTest, ClaimsCashATokenAndACrateOneAfterTheOther) {
  OpenLadder(855, 820);
  const std::size_t rows = driver.FindAll("fixturePanelElement").size();
  EXPECT_EQ(Slots(), "xx!!!-----");
  Claim();
  Claim();
  Claim();
  OpenCrate(*this);
  EXPECT_TRUE(server.Requests("delta-dna/request-engagement").empty());
  driver.Key("escape");
  driver.Wait(4);
  EXPECT_EQ(Slots(), "xxxxx-----");
  EXPECT_TRUE(driver.Sees(kPlay));
  ExpectTopBarInStep();
  EXPECT_EQ(driver.FindAll("fixturePanelElement").size(), rows);
  EXPECT_EQ(server.Requests("delta-dna/request-engagement").size(), 1);
}

TEST_P(LadderPageTest, TapsThatFollowTheLastClaimStartNoMatch) {
  OpenLadder(815, 800);
  const Vec2 button = driver.PointOf(kClaim);
  for (int tap = 0; tap < 4; ++tap) {
    driver.Tap(button);
    driver.Wait(0.2);
  }
  EXPECT_TRUE(driver.Sees(kPlay));
  driver.Wait(1.5);
  EXPECT_TRUE(server.Requests("ladder/create-match").empty());
  driver.Tap(button);
  WaitForPage(PageState::MATCHVIEWER);
}

TEST_P(LadderPageTest, TapsThroughTheLastClaimsCrateStartNoMatch) {
  OpenLadder(1355, 1340);
  TapThroughCrates();
}

TEST_P(LadderPageTest, TapsThroughTheLastTiersCrateStartNoMatch) {
  OpenLadder(1305, 1290);
  EXPECT_EQ(driver.Text(kClaim), "Claim tier");
  TapThroughCrates();
}

TEST_P(LadderPageTest, TheLowestTierThatWaitsToBeClaimedThreatensNoFall) {
  OpenLadder(105, 90);
  EXPECT_EQ(driver.Text(kClaim), "Claim tier");
  EXPECT_FALSE(driver.Sees("rankDownMatchLabel"));
}

TEST_P(LadderPageTest, ClaimsTwoTiersInARow) {
  driver.SetScreenSize(1600, 720);
  OpenLadder(815, 630);
  EXPECT_EQ(driver.Text(kClaim), "Claim tier");
  EXPECT_EQ(driver.Text("seasonHighText"), "Silver 3 - 715 pts");
  EXPECT_EQ(Slots(), "xxx!!!!!!!");
  Claim();
  driver.Wait(1);
  std::vector<std::string> rising;
  for (int slot = 0; slot < 10; ++slot)
    if (const std::string holder = Format("claimTierRewardHolders {0}", slot); driver.Sees(holder)) {
      rising.push_back(Format("{0}: {1}", slot, driver.Text(holder)));
      const float slotX = driver.Get(Format("ladderRewardElements {0}", slot))->Position().x;
      EXPECT_FLOAT_EQ(driver.Get(holder)->Position().x, slotX);
    }
  EXPECT_THAT(rising, ElementsAre("3: 2x", "5: 2,500x", "6: 2x", "7: 2,700x", "8: 2x"));
  EXPECT_FALSE(CanClaim());
  EXPECT_THAT(Tiers(), ElementsAre("Silver 1 at 800", "Silver 2 at 2400"));
  CloseCrates();
  driver.Wait(1.7);
  EXPECT_THAT(Tiers(), ElementsAre("Silver 2 at 800"));

  // This time the rewards close before the next tier has come.
  server.Answer("ladder/get-ladder", Fault::Late(8), 1);
  Claim();
  CloseCrates();
  driver.Wait(1.7);
  EXPECT_THAT(Tiers(), ElementsAre("Silver 2 at 800"));
  EXPECT_FALSE(CanClaim());
  EXPECT_EQ(Slots(), "xxxxxxxxxx");
  driver.WaitUntil([&] { return CanClaim(); });
  EXPECT_THAT(Tiers(), ElementsAre("Silver 3 at 800"));
  EXPECT_EQ(driver.Text(kClaim), "Claim");
  ExpectTopBarInStep();

  Open(PageState::TOURNAMENTS_LADDER);
  EXPECT_THAT(Tiers(), ElementsAre("Silver 3 at 800"));
}

TEST_P(LadderPageTest, AfterTheSeasonsEndTheTierSlidesDown) {
  OpenLadder(844, 840);
  server.Wind(Ask("ladder/get-ladder")["season"]["end_in"]);
  driver.SetScreenSize(1600, 720);
  Open(PageState::TOURNAMENTS_LADDER);
  EXPECT_THAT(Tiers(), ElementsAre("Silver 1 at 800", "Bronze Elite at -800"));
  EXPECT_EQ(driver.Text("rankingPointsAmountTxt"), "0 pts");
  EXPECT_FALSE(EmblemSwellsWithinASlide());
  EXPECT_THAT(Tiers(), ElementsAre("Bronze Elite at 800"));
  EXPECT_EQ(driver.Text("seasonHighText"), "Bronze Elite - 444 pts");
}

TEST_P(LadderPageTest, ASeasonThatEndsOnThePageGivesWayToTheNextButEndsNoSearch) {
  const auto openBeforeItsEnd = [&] {
    server.Wind(Ask("ladder/get-ladder")["season"]["end_in"].get<double>() - 20);
    server.Change([&](server::World& world) {
      AgendaOf(world, world.teams[0], static_cast<server::Time>(server.Now())).ladderCrateClaimed = true;
    });
    OpenLadder(844, 840);
    server.ForgetRequests();
    driver.Wait(15);
    EXPECT_THAT(Tiers(), ElementsAre("Silver 3 at 640"));
  };
  openBeforeItsEnd();
  driver.Wait(20);
  EXPECT_THAT(Tiers(), ElementsAre("Bronze Elite at 640"));
  EXPECT_EQ(server.Requests("ladder/get-ladder").size(), 1);

  openBeforeItsEnd();
  server.Answer("ladder/create-match", Fault::Late(8), 1);
  driver.Tap(kPlay);
  WaitForPage(PageState::MATCHVIEWER);
  EXPECT_TRUE(server.Requests("ladder/get-ladder").empty());
}

TEST_P(LadderPageTest, AClaimInMidSlideShowsOnTheTierThatComes) {
  Stand(825, 800);
  PlayerPrefHelper::SetInt(PlayerPrefHelper::OwnTeamId(), "Ladder_Current_Tier", 2);
  Open(PageState::TOURNAMENTS_LADDER);
  EXPECT_THAT(Tiers(), ElementsAre("Silver 2 at 640", "Silver 3 at 1920"));
  driver.Tap(kClaim);
  EXPECT_TRUE(EmblemSwellsWithinASlide());
  EXPECT_THAT(Tiers(), ElementsAre("Silver 3 at 640"));
  EXPECT_EQ(Slots(), "x!--------");
}

TEST_P(LadderPageTest, TheSeasonsCountdownStartsAnewAtEachReply) {
  Stand(844, 820);
  Json reply = {{"data", Ask("ladder/get-ladder")}};
  reply["data"]["season"]["end_in"] = 50;
  server.Answer("ladder/get-ladder", Fault::Reply(200, reply.dump()));
  Open(PageState::TOURNAMENTS_LADDER);
  driver.Wait(5);
  driver.Tap(kClaim);
  driver.Wait(0.5);
  EXPECT_EQ(driver.Text("seasonResetInCountdown"), "Resets in 49s");
}

TEST_P(LadderPageTest, AClaimThatFailsLeavesThePageWorkingAndBooksOnce) {
  const Fault faults[] = {Fault::Status(500),
                          Fault::Garbage(),
                          Fault::Reply(200, R"({"data": {}})"),
                          Fault::Reply(200, R"({"data": {"reward": []}})"),
                          Fault::Reply(200, R"({"data": {"reward": 7}})"),
                          Fault::Late(1)};
  for (const Fault& fault : faults) {
    SCOPED_TRACE(Format("{0} {1}", fault.status, fault.body));
    OpenLadder(815, 800);
    const auto cash = OwnTeam().cash;
    server.Answer("ladder/claim-reward", fault, 1);
    const Vec2 button = driver.PointOf(kClaim);
    driver.Tap(kClaim);
    driver.Tap(button);
    GetOverFailure();
    ChangeOwnTeam([](server::Team& team) { team.youthTokens.Add(1, kStartUtc); });
    APICallManager::Instance()->Post("staff/get");
    driver.Wait(0.5);
    ExpectTopBarInStep();
    if (!driver.Sees(kPlay)) Claim();
    driver.WaitFor(kPlay);
    EXPECT_EQ(OwnTeam().cash, cash + 2500);
  }
}

TEST_P(LadderPageTest, WhatWasUnderWayAsThePageOpenedShowsOnceItIsBooked) {
  OpenLadder(815, 800);
  server.Answer("ladder/claim-reward", Fault::Late(4), 1);
  Claim();
  Open(PageState::HOME);
  Open(PageState::TOURNAMENTS_LADDER);
  EXPECT_TRUE(CanClaim());
  driver.WaitFor(kPlay);

  server.Answer("match/play", Fault::Late(4), 1);
  driver.Wait(2);
  driver.Tap(kPlay);
  driver.WaitFor("beginMatchBtn");
  driver.Wait(2);
  driver.Tap("beginMatchBtn");
  driver.Wait(1);
  Open(PageState::TOURNAMENTS_LADDER);
  const std::string points = driver.Text("rankingPointsAmountTxt");
  driver.WaitUntil(
      [&] { return driver.Sees("rankingPointsAmountTxt") && driver.Text("rankingPointsAmountTxt") != points; });
}

TEST_P(LadderPageTest, ATierClaimThatFailsCanBeMadeAgain) {
  for (const Fault& fault : {Fault::Status(500), Fault::Garbage(), Fault::Reply(200, R"({"data": {}})")}) {
    SCOPED_TRACE(Format("{0} {1}", fault.status, fault.body));
    OpenLadder(805, 780);
    server.Answer("ladder/claim-tier-rewards", fault, 1);
    Claim();
    GetOverFailure();
    if (CanClaim()) Claim();
    CloseCrates();
    driver.Wait(1.7);
    EXPECT_THAT(Tiers(), ElementsAre("Silver 3 at 640"));
    ExpectTopBarInStep();
  }
}

TEST_P(LadderPageTest, TheLadderAndTheSearchComeAfterAReload) {
  Stand(844, 840);
  for (const Fault& fault :
       {Fault::Garbage(), Fault::Reply(200, R"({"data": {}})"), Fault::Late(3), Fault::Status(500)}) {
    server.Answer("ladder/get-ladder", fault, 1);
    PageManager::Instance()->ShowPage(PageState::TOURNAMENTS_LADDER);
    GetOverFailure();
    EXPECT_EQ(driver.Text("rankingPointsAmountTxt"), "44 pts");
  }
  server.Answer("ladder/create-match", Fault::Garbage(), 1);
  const int tokens = OwnTeam().ladderTokens.Count(kStartUtc);
  driver.Tap(kPlay);
  GetOverFailure();
  EXPECT_EQ(CurrentPage(), PageState::MATCHVIEWER);
  EXPECT_EQ(OwnTeam().ladderTokens.Count(kStartUtc), tokens - 1);
}

TEST_P(LadderPageTest, WhatIsOutOfRangeShowsAsTheNearest) {
  Json reply = {{"data", Ask("ladder/get-ladder")}};
  reply["data"]["rating"].update({{"tier", 2147483647}, {"rating", 150}});
  Json& rewards = reply["data"]["rewards"];
  rewards = Json::parse(R"([
      {"reward": {"type": "general", "is_crate": true, "rarity": 9}, "claimable": true, "claimed": true},
      {"reward": {"type": "token", "token": "skin", "rarity": 0}, "claimed": true},
      {"reward": {"type": "key", "amount": 2}}])");
  while (rewards.size() < 12) rewards.push_back({{"reward", {{"type", "cash"}}}});
  reply["data"]["matches"][0].erase("team1");
  reply["data"]["matches"][0].erase("team2");
  server.Answer("ladder/get-ladder", Fault::Reply(200, reply.dump()));
  Open(PageState::TOURNAMENTS_LADDER);
  driver.Wait(1.7);

  EXPECT_EQ(Slots(), "!x -------");
  const auto spriteOf = [&](const char* path) { return driver.Get(path)->Get<Image>()->GetSprite(); };
  EXPECT_EQ(spriteOf("canBeClaimedIcon"), Sprite::Load("Crates/crate_standard_legendary"));
  EXPECT_EQ(spriteOf("claimedOrNotClaimableIcon"), Sprite::Load("Icons/large/skin-token-1"));
  EXPECT_TRUE(driver.Sees("ratingHeaderHolder/Legendary"));
  EXPECT_EQ(driver.Get("rankingBarFill")->Width(), 1000);
  EXPECT_EQ(driver.FindAll("TeamFlag").size(), driver.FindAll("fixturePanelElement").size() - 1);
}

TEST_P(LadderPageTest, PromisesNoRankAboveTheHighest) {
  OpenLadder(1690, 1680);
  EXPECT_TRUE(driver.Sees("rankUpMatchLabel"));
  OpenLadder(1800, 1790);
  EXPECT_FALSE(driver.Sees("rankUpMatchLabel"));
  server.Wind(Ask("ladder/get-ladder")["season"]["end_in"]);
  Open(PageState::TOURNAMENTS_LADDER);
  EXPECT_EQ(driver.Text(kClaim), "Claim tier");
  EXPECT_FALSE(driver.Sees("rankUpMatchLabel") || driver.Sees("nextEmblem"));
}

TEST_P(LadderPageTest, OnlyTheOlderPageOffersTheDailyCrateAndAFallFromTheFirstTier) {
  server.Wind(24 * 3600);
  OpenLadder(105, 100);
  EXPECT_EQ(driver.Sees("rankDownMatchLabel"), IsOlder());
  ASSERT_EQ(CanClaim(), IsOlder());
  if (!IsOlder()) return;

  EXPECT_EQ(driver.Text(kClaim), "Claim ladder crate");
  Claim();
  CloseCrates();
  EXPECT_TRUE(driver.Sees(kPlay));
  Open(PageState::TOURNAMENTS_LADDER);
  EXPECT_TRUE(driver.Sees(kPlay));
}

}  // namespace

}  // namespace vexa
