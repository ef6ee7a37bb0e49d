/*
 * Takes the academy's page through empty purses, failing requests and players who leave too early,
 * and checks that page and server agree again afterwards. A test first sets the team on the
 * server, then opens the page, since the page shows what it loaded. Faults are armed for a fixed
 * number of requests on one path, so that a later press or the pop-up's Reload reaches the working
 * server. Where a pop-up or a late reply is expected, the tests use a plain tap and a short wait
 * instead of Do, which insists that all loading has ended.
 */
#include "tests/game/youth/AcademyTest.h"

namespace vexa {
namespace {

using server::Fault;

class AcademyFaultsTest : public AcademyTest {};

// A spin takes two tokens. With none at the start, the page counts down to the second one, and
// after 7,200 seconds the spin uses up both. Skipping a wait takes 500 cash as well.
TEST_F(AcademyFaultsTest, ASpinNeedsItsTokensAndASkipItsCash) {
  SetAcademy(2);
  ChangeOwnTeam([](server::Team& team) { team.youthTokens.counted = 0; });
  OpenAcademy();
  EXPECT_THAT(driver.Text("nextSpinInParent"), testing::StartsWith("Spin 3/7 available in 1h"));
  EXPECT_FALSE(driver.Sees("spinBtn") || driver.Sees("resetTimerBtn"));
  driver.PauseFor(7200);
  Settle();
  Do("spinBtn");
  EXPECT_EQ(DataManager::Instance().YOUTHTOKENS(), 0);

  // The cash is one short of the price. The first tap on the skip leaves the player on the page,
  // and the second sends him to the shop.
  ChangeOwnTeam([](server::Team& team) {
    team.cash = 499;
    team.youthTokens.counted = 2;
  });
  Do("acceptSpinBtn");
  EXPECT_EQ(driver.Text("nextSpinAvailableInLabel"), "Spin 4/7 available in");
  Do("resetTimerBtn");
  EXPECT_EQ(server.Requests("youth/spin").back().Field("buy_reset"), "1");
  EXPECT_EQ(CurrentPage(), PageState::YOUTH);
  Do("resetTimerBtn");
  EXPECT_EQ(CurrentPage(), PageState::SHOP);

  // With a single token the countdown is shown without a skip.
  ChangeOwnTeam([](server::Team& team) { team.youthTokens.counted = 1; });
  OpenAcademy();
  EXPECT_TRUE(driver.Sees("nextSpinAvailableInLabel"));
  EXPECT_FALSE(driver.Sees("resetTimerBtn"));
}

TEST_F(AcademyFaultsTest, AButtonWorksAgainAfterItsRequestCameToNothing) {
  const struct {
    const char* button;
    const char* path;
    // The rows with -1 must come first: they use the spin that the fixture leaves waiting, and
    // SetAcademy clears it.
    int secondsUntilSpin;  // below 0: a spin waits
  } deeds[] = {{"spinBtn", "youth/respin", -1},
               {"acceptSpinBtn", "youth/accept-spin", -1},
               {"spinBtn", "youth/spin", 0},
               {"resetTimerBtn", "youth/spin", 9000}};
  const auto press = [&](std::string_view button) {
    button == "resetTimerBtn" ? DoAndConfirm("resetTimerBtn") : Do(std::string(button));
  };
  for (const auto& deed : deeds) {
    SCOPED_TRACE(deed.button);
    if (deed.secondsUntilSpin >= 0) SetAcademy(2, deed.secondsUntilSpin);
    OpenAcademy();
    const std::string skills = driver.Text("youthPlayerStatsPanel");
    server.ForgetRequests();
    // Each of the two failures is used up by one press, so the third press gets through. Three
    // requests in all prove that no press was swallowed and none was repeated behind the player's
    // back.
    server.Answer(deed.path, Fault::Garbage(), 1);
    AnswerOnce(deed.path, R"({"error": "not_available"})");
    for (int attempt = 0; attempt < 2; ++attempt) {
      press(deed.button);
      EXPECT_EQ(driver.Text("youthPlayerStatsPanel"), skills);
    }
    press(deed.button);
    EXPECT_EQ(server.Requests(deed.path).size(), 3);
    TakeErrors();
  }
}

// The reload must finish the deed that failed: from two accepted spins the page reaches 3/7. A
// skill's label without a gain is a single whole number, so comparing it with the server's value,
// cut to an integer, also shows that no gain is left over.
TEST_F(AcademyFaultsTest, ThePopUpsReloadFinishesASpinAndAnAccept) {
  SetAcademy(2);
  OpenAcademy();
  for (const auto& [button, path] : {std::pair("spinBtn", "youth/spin"), {"acceptSpinBtn", "youth/accept-spin"}}) {
    server.Answer(path, Fault::Status(500), 1);
    driver.Tap(button);
    driver.Wait(1);
    Do("text:Reload");
    EXPECT_EQ(TakeErrors().size(), 1);
  }
  EXPECT_EQ(driver.Text("upgradeAmountTxt"), "Upgrades: 3/7");
  for (int skill = 1; skill <= 12; ++skill)
    EXPECT_EQ(Skill(skill), std::to_string(static_cast<int>(OwnTeam().academy.youth.skills[skill - 1])));
}

// The reply takes three seconds and the player is back before that. What the page shows on his
// return must already be the final state: neither the late reply nor another visit may change it.
TEST_F(AcademyFaultsTest, WhoComesBackDuringASpinOrAnAcceptFindsItDone) {
  OpenAcademy();
  for (const auto& [button, path] : {std::pair("spinBtn", "youth/respin"), {"acceptSpinBtn", "youth/accept-spin"}}) {
    server.Answer(path, Fault::Late(3), 1);
    driver.Tap(button);
    driver.Wait(0.5);
    Open(PageState::HOME);
    OpenAcademy();
    const std::string skills = driver.Text("youthPlayerStatsPanel");
    Settle();
    OpenAcademy();
    EXPECT_EQ(driver.Text("youthPlayerStatsPanel"), skills) << button;
  }
}

// The replies are lost, but the deeds must count once: the sale adds the youth's value a single
// time, and one spin leaves 38 of 40 tokens. Six accepted spins are set so that this accept is the
// seventh, after which the youth can be sold.
TEST_F(AcademyFaultsTest, LostRepliesCountOnceAndThePageCatchesUp) {
  SetAcademy(6);
  const std::int64_t cash = OwnTeam().cash;
  OpenAcademy();
  for (const char* path : {"youth/spin", "youth/accept-spin", "youth/sell"}) server.Answer(path, Fault::Cut(), 1);
  Do("spinBtn");
  Do("acceptSpinBtn");
  const std::int64_t value = OwnTeam().academy.youth.SellValue();
  DoAndConfirm("discardBtn");
  EXPECT_TRUE(driver.Sees("nextYouthInParent"));
  EXPECT_EQ(DataManager::Instance().CASH(), cash + value);
  EXPECT_EQ(DataManager::Instance().YOUTHTOKENS(), 38);
}

// Two failures in a row: the one that brings up the pop-up, and one that the reload runs into. The
// middle reel must still show its chip after both.
TEST_F(AcademyFaultsTest, AFailedJunkNeverLeavesTheReelsEmptyInFrontOfTheYouth) {
  OpenAcademy();
  const std::string won = Won(1);
  server.Answer("youth/delete", Fault::Status(500), 1);
  AnswerOnce("youth/delete", R"({"error": "save_error"})");
  driver.Tap("junkBtn");
  driver.Wait(0.5);
  driver.Tap("junkBtn");
  driver.Wait(1);
  Do("text:Reload");
  EXPECT_EQ(TakeErrors().size(), 1);
  EXPECT_EQ(Won(1), won);
}

TEST_F(AcademyFaultsTest, AHireOnItsWayIsNeitherRepeatedNorOvertakenByASale) {
  SetAcademy(7);
  OpenAcademy();
  server.Answer("youth/hire", Fault::Late(2), 1);
  // All three taps fall into the two seconds before the reply. Afterwards escape leaves the choice
  // that a full squad brings up, and the sale works, so the page isn't locked for good.
  for (const char* button : {"hireBtn", "hireBtn", "discardBtn"}) driver.Tap(button);
  Settle();
  EXPECT_EQ(server.Requests("youth/hire").size(), 1);
  EXPECT_TRUE(server.Requests("youth/sell").empty());
  driver.Key("escape");
  Settle();
  DoAndConfirm("discardBtn");
  EXPECT_TRUE(driver.Sees("nextYouthInParent"));
}

TEST_F(AcademyFaultsTest, NonsenseOnTheReelsShowsAsEmptyChips) {
  OpenAcademy();
  // These spins break the form that Column builds: a reel with two rows instead of five, skill 13
  // of 12, rarity 9, and then a single reel without rows. Each must give an empty text, not a
  // zero.
  const Json twoRows = {Column(1, 1)[0], Column(1, 1)[1]};
  for (const Json& columns : {Json{twoRows, Column(13, 1), Column(2, 1, 9)}, Json::array({Json::array()})}) {
    AnswerSpin("youth/respin", columns);
    Do("spinBtn");
    EXPECT_EQ((Texts{Won(0), Won(1), Won(2)}), Texts(3));
    EXPECT_FALSE(driver.Sees("text:0"));
  }
  AnswerSpin("youth/respin", Json::array());
  Do("spinBtn");
  Do("acceptSpinBtn");
  EXPECT_TRUE(driver.Sees("nextSpinInParent"));
}

TEST_F(AcademyFaultsTest, ALoadWithoutDataOrPlayerStillEnds) {
  AnswerOnce("youth/get", "{}");
  OpenAcademy();
  EXPECT_EQ(driver.Text("actions"), "");
  EXPECT_EQ(Skill(1), "0");
  Doctor("youth/get", [](Json& data) { data.erase("player"); });
  OpenAcademy();
  EXPECT_FALSE(driver.Sees("youthName"));
  Do("acceptSpinBtn");
}

// The refusal is armed after the first press, so it meets the hire that names a player to sell,
// not the one that only brings up the choice. The second round then goes through.
TEST_F(AcademyFaultsTest, ARefusedHireWithASaleReloadsAndCanBeTriedAgain) {
  SetAcademy(7);
  OpenAcademy();
  for (const bool isRefused : {true, false}) {
    Do("hireBtn");
    if (isRefused) AnswerOnce("youth/hire", R"({"error": "save_error", "data": {}})");
    Confirm("ActionButton[0]");
    Settle();
    EXPECT_EQ(driver.Sees("hireBtn"), isRefused);
  }
  EXPECT_EQ(server.Requests("youth/get").size(), 3);
}

// Leaving after 0.8 seconds doesn't undo the spin: on return it can be accepted, which makes the
// two accepted spins three.
TEST_F(AcademyFaultsTest, GoingBackInMidSpinKeepsTheSpin) {
  SetAcademy(2);
  OpenAcademy();
  driver.Tap("spinBtn");
  driver.Wait(0.8);
  driver.Key("escape");
  WaitForPage(PageState::HOME);
  OpenAcademy();
  Do("acceptSpinBtn");
  EXPECT_EQ(OwnTeam().academy.acceptedSpins, 3);
}

}  // namespace
}  // namespace vexa
