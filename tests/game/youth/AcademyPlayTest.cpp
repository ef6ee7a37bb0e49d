/*
 * Plays the academy's page as a player does when the server works: spins, holds, accepts, hires,
 * sales, skipped waits, the squad's ranking, the tutorial and the coach's hints. The tests set the
 * team on the server, open the page, press its buttons and compare the labels with the team or
 * with the requests sent. Where the outcome of a spin matters, they dictate the reels with
 * AnswerSpin. Do waits until the reels and their gains have come to rest, and plain taps are used
 * where a press must fall into the movement.
 */
#include "game/tutorial/FreeTutorialManager.h"
#include "game/tutorial/TutorialManager.h"
#include "tests/game/support/TutorialSteps.h"
#include "tests/game/youth/AcademyTest.h"

namespace vexa {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

class AcademyPlayTest : public AcademyTest {};

TEST_F(AcademyPlayTest, RaisesAYouthFromJunkToHireWithoutLeavingThePage) {
  // The player must be read now, because the hire sells him and puts the youth in his place at
  // index 6.
  const server::Player sold = OwnTeam().players.at(6);
  OpenAcademy();
  // One tap followed by a long wait must not junk the youth. Only two taps in quick succession do.
  Do("junkBtn");
  EXPECT_FALSE(driver.Sees("nextYouthInParent"));
  DoAndConfirm("junkBtn");
  EXPECT_THAT(driver.Text("nextYouthInParent"), StartsWith("Next youth player in: 19h 59m"));
  DoAndConfirm("resetTimerBtn");
  EXPECT_EQ(driver.Text("junkBtn/wait"), "Next youth player in: 20h 0m ");
  const std::string name = driver.Text("youthName");

  // Each round is a spin, a respin with one reel held, and an accept. The held reel changes from
  // round to round: 1, 2, 0, 1, 2, 0, 1. The first spin is ready at once and the second after a
  // pause of 300 seconds, so five waits are skipped for cash.
  for (int spin = 1; spin <= 7; ++spin) {
    if (spin == 2) {
      driver.PauseFor(300);
      Settle();
    }
    spin <= 2 ? Do("spinBtn") : DoAndConfirm("resetTimerBtn");
    // The chip is read before the respin, which must leave it as it is while the other two reels
    // turn.
    const std::string kept = Won(spin % 3);
    driver.Tap(Hold(spin % 3));
    Do("spinBtn");
    EXPECT_EQ(Won(spin % 3), kept);
    EXPECT_EQ(server.Requests("youth/respin").back().Field("hold"), std::to_string(spin % 3));
    Do("acceptSpinBtn");
    EXPECT_EQ(driver.Text("upgradeAmountTxt"), "Upgrades: " + std::to_string(spin) + "/7");
  }
  Texts shown;
  for (int skill = 1; skill <= 12; ++skill) shown.push_back(Skill(skill));

  Do("hireBtn");
  EXPECT_EQ(driver.FindAll("ActionButton").size(), 3);
  Confirm("ActionButton[1]");
  Settle();
  EXPECT_TRUE(driver.Sees("nextYouthInParent"));
  const server::Player hired = OwnTeam().players.at(6);
  EXPECT_EQ(hired.nickname, name);
  for (int skill = 0; skill < 12; ++skill)
    EXPECT_EQ(std::to_string(static_cast<int>(hired.skills[skill])), shown[skill]);
  // From 100,000 go 10,000 for the new youth and 5 times 500 for the skipped waits, and the sold
  // player's value comes on top. Of the 40 tokens, each of the seven rounds takes three: two for
  // the spin and one for the respin, which leaves 19.
  EXPECT_EQ(DataManager::Instance().CASH(), 100'000 - 10'000 - 5 * 500 + sold.SellValue());
  EXPECT_EQ(DataManager::Instance().YOUTHTOKENS(), 40 - 7 * 3);
  Open(PageState::PLAYERSOVERVIEW);
  EXPECT_THAT(driver.Texts(), Contains(name));
}

TEST_F(AcademyPlayTest, SkippingAWaitTakesWhatItsButtonSays) {
  // The label is read before the first tap, because that tap turns the button over. The team is
  // copied before it too, so that only this skip is measured.
  const auto expectTaken = [&](const Texts& shown, int tokens, int cash) {
    const server::Team before = OwnTeam();
    EXPECT_EQ(driver.Texts("resetTimerBtn"), shown);
    DoAndConfirm("resetTimerBtn");
    EXPECT_EQ(before.youthTokens.counted - OwnTeam().youthTokens.counted, tokens);
    EXPECT_EQ(before.cash - OwnTeam().cash, cash);
  };
  SetAcademy(2, 9000);
  OpenAcademy();
  expectTaken({"New spin now", "500", "2"}, 2, 500);
  DoAndConfirm("junkBtn");
  expectTaken({"New youth player now", "10,000"}, 0, 10'000);
}

// The first loop plays through six states and keeps the server's team with what the page showed.
// The second puts each team back and opens the page afresh, which must look the same. A difference
// means that the page's own update after a deed strays from what a load builds.
TEST_F(AcademyPlayTest, EachStateLooksAsOnAFreshlyOpenedPage) {
  const auto look = [&] {
    Texts texts;
    for (const char* part : {"alcove", "youthPlayerStatsPanel", "actions", "ranking"})
      texts.push_back(driver.Text(part));
    // Of these only the presence is noted. The countdowns' text runs on with the clock and would
    // differ between the two looks.
    for (const char* part :
         {"junkBtn", "nextSpinInParent", "nextYouthInParent", "newStatsBorder", "vacancy", "heldMark"})
      if (driver.Sees(part)) texts.push_back(part);
    for (int column = 0; column < 3; ++column) texts.push_back(Won(column));
    return texts;
  };
  SetAcademy(5);
  const char* deeds[] = {"spinBtn", "acceptSpinBtn", "resetTimerBtn", "acceptSpinBtn", "discardBtn", "resetTimerBtn"};
  std::vector<std::pair<server::Team, Texts>> states;
  OpenAcademy();
  for (const char* deed : deeds) {
    // The string_view makes this compare the letters. Two plain char pointers would be compared by
    // address.
    deed == std::string_view("acceptSpinBtn") || deed == std::string_view("spinBtn") ? Do(deed) : DoAndConfirm(deed);
    states.emplace_back(OwnTeam(), look());
  }
  for (const auto& [team, played] : states) {
    ChangeOwnTeam([&](server::Team& own) { own = team; });
    OpenAcademy();
    EXPECT_EQ(look(), played);
  }
}

// The holds are sent in the order of the taps, here "2,0", and survive a restart. With the third
// reel held too nothing could turn, so the spin button sends no request until one is freed. After
// an accept the next spin starts without holds, and its respin has no such field.
TEST_F(AcademyPlayTest, HoldsOutlastTheAppAndAllHeldLocksTheSpin) {
  OpenAcademy();
  driver.Tap(Hold(2));
  driver.Tap(Hold(0));
  Do("spinBtn");
  EXPECT_EQ(server.Requests("youth/respin").back().Field("hold"), "2,0");
  const Texts held = {Won(0), Won(2)};

  Restart();
  LogIn();
  OpenAcademy();
  EXPECT_EQ(driver.FindAll("heldMark").size(), 2);
  Do(Hold(1));
  Do("spinBtn");
  EXPECT_EQ(server.Requests("youth/respin").size(), 1);
  driver.Tap(Hold(1));
  Do("spinBtn");
  EXPECT_EQ(server.Requests("youth/respin").size(), 2);
  EXPECT_EQ((Texts{Won(0), Won(2)}), held);

  Do("acceptSpinBtn");
  DoAndConfirm("resetTimerBtn");
  Do("spinBtn");
  EXPECT_FALSE(server.Requests("youth/respin").back().Has("hold"));
}

TEST_F(AcademyPlayTest, ReelsStopOneAfterAnotherAndOnlyThenShowTheirSummedGains) {
  SetAcademy(0);
  ChangeOwnTeam([](server::Team& team) {
    team.academy.youth.skills.fill(12.9);
    team.academy.youth.skills[0] = 100;
  });
  OpenAcademy();
  AnswerSpin("youth/spin", {Column(3, 2, 4), Column(7, 1), Column(3, 5), Column(1, 1)}, {{"spinner_columns", 4}});
  driver.Tap("spinBtn");
  // At this moment the first reel has stopped and the second still turns. The skill has no gain
  // yet, and taps on hold, spin and accept must do nothing. The two requests counted later are the
  // page's load and the spin.
  driver.Wait(1.75);
  EXPECT_EQ(Won(0), "+2 Crosshair Positioning Exceptional");
  EXPECT_EQ(Won(1), "turning");
  EXPECT_EQ(Skill(3), "12");
  for (const std::string& tooEarly : {Hold(0), std::string("spinBtn"), std::string("acceptSpinBtn")})
    driver.Tap(tooEarly);
  Settle();
  EXPECT_FALSE(driver.Sees("heldMark"));
  EXPECT_EQ(server.Requests("youth/*").size(), 2);
  EXPECT_THAT((Texts{Skill(1), Skill(2), Skill(3), Skill(7)}), ElementsAre("100 100", "12", "12 19", "12 13"));

  // The second respin ends while the first one's gains are still fading, and brings skill 12 back.
  AnswerSpin("youth/respin", {Column(9, 1), Column(10, 1), Column(11, 1), Column(12, 3)});
  Do("spinBtn");
  AnswerSpin("youth/respin", {Column(1, 1), Column(2, 1), Column(3, 1), Column(4, 1)});
  driver.Tap("spinBtn");
  // The border goes when the new respin starts and returns when its gains are shown, so waiting
  // for both proves that the second result is on display.
  driver.WaitUntilGone("newStatsBorder");
  driver.WaitFor("newStatsBorder");
  // With reels 0 to 2 held, only the fourth brings something new: skill 12 gains 4 and shows "12
  // 16", while the held skill 3 keeps its "12 13".
  for (const int column : {0, 1, 2}) driver.Tap(Hold(column));
  AnswerSpin("youth/respin", {Column(1, 1), Column(2, 1), Column(3, 1), Column(12, 4)});
  Do("spinBtn");
  EXPECT_THAT((Texts{Skill(3), Skill(4), Skill(9), Skill(12)}), ElementsAre("12 13", "12", "12", "12 16"));
}

TEST_F(AcademyPlayTest, ASpinTakesOverFromReelsThatSpinBack) {
  OpenAcademy();
  // The accept's reply says that the next spin is ready at once, so the player can spin again one
  // second later. The chips must then be those of the new spin.
  AnswerOnce("youth/accept-spin", R"({"data": {"spin_ready": true, "accepted_spins": 5}})");
  driver.Tap("acceptSpinBtn");
  driver.Wait(1);
  AnswerSpin("youth/spin", {Column(1, 1), Column(2, 2), Column(4, 3)});
  driver.Tap("spinBtn");
  driver.WaitFor("newStatsBorder");
  EXPECT_THAT((Texts{Won(0), Won(1), Won(2)}),
              ElementsAre("+1 Control Common", "+2 Reflexes Common", "+3 Communication Common"));
}

TEST_F(AcademyPlayTest, TappingOnAfterTheLastAcceptDoesNotSellTheYouthUnseen) {
  ChangeOwnTeam([](server::Team& team) { team.academy.acceptedSpins = 6; });
  OpenAcademy();
  // The point is kept because the button goes away with the seventh accept. The further taps land
  // on whatever takes its place, and the youth must still be there to hire.
  const Vec2 accept = driver.PointOf("acceptSpinBtn");
  for (int tap = 0; tap < 10; ++tap) driver.Tap(accept);
  Settle();
  EXPECT_EQ(server.Requests("youth/accept-spin").size(), 1);
  EXPECT_TRUE(driver.Sees("hireBtn"));
}

// After each of these deeds a skip button appears, and the second tap may land on it. It is tried
// after 0.1, 0.2 and 0.3 seconds, and the cash must not fall below its start. It may rise, because
// two of the cases sell someone.
TEST_F(AcademyPlayTest, ADoubleTapSkipsNoWaitForCash) {
  const struct {
    int acceptedSpins;
    // With seven players there is room and the hire goes straight through. With eight the page
    // first asks whom to sell.
    std::size_t squad;
    std::vector<const char*> buttons;  // the last one is tapped twice
  } cases[] = {{3, 8, {"acceptSpinBtn"}},
               {7, 7, {"hireBtn"}},
               {7, 8, {"discardBtn", "discardBtn"}},
               {7, 8, {"hireBtn", "ActionButton[0]", "ActionButton[0]"}}};
  const server::Team before = OwnTeam();
  for (const auto& each : cases)
    for (const double pause : {0.1, 0.2, 0.3}) {
      SCOPED_TRACE(Format("{0} after {1}", each.buttons.back(), pause));
      ChangeOwnTeam([&](server::Team& team) {
        team = before;
        team.academy.acceptedSpins = each.acceptedSpins;
        if (each.acceptedSpins == 7) team.academy.spin.clear();
        team.players.resize(each.squad);
      });
      OpenAcademy();
      Vec2 finger;
      for (const char* button : each.buttons) {
        // Gives a button that has to be tapped twice the time to turn over.
        driver.Wait(0.6);
        finger = driver.PointOf(button);
        driver.Tap(button);
      }
      driver.Wait(pause);
      driver.Tap(finger);
      Settle();
      EXPECT_TRUE(driver.Sees("resetTimerBtn"));
      EXPECT_GE(OwnTeam().cash, before.cash);
    }
}

// A reply may hold back the accept for some seconds. Until then a countdown stands in the button's
// place, and its end must bring the button without a new visit.
TEST_F(AcademyPlayTest, AnAcceptThatMustWaitComesWithItsCountdownsEnd) {
  OpenAcademy();
  AnswerSpin("youth/respin", {Column(1, 1), Column(2, 2), Column(4, 3)}, {{"accept_spin_in", 60}});
  Do("spinBtn");
  EXPECT_FALSE(driver.Sees("acceptSpinBtn"));
  EXPECT_THAT(driver.Text("nextSpinInParent"), StartsWith("Can be accepted in"));
  driver.PauseFor(60);
  Settle();
  EXPECT_TRUE(driver.Sees("acceptSpinBtn"));
  EXPECT_FALSE(driver.Sees("nextSpinInParent"));
}

TEST_F(AcademyPlayTest, RanksTheYouthAmongTheSquad) {
  const auto player = [](int id, const char* nickname, Json roles) -> Json {
    return {{"id", id},        {"nickname", nickname}, {"firstname", "F" + std::to_string(id)},
            {"lastname", "L"}, {"sell_value", 1},      {"roles", roles}};
  };
  // The scores are cut to whole numbers, 80.1 to "80" and 70.9 to "70". Two players with the same
  // nickname are told apart by their full names, and "<b>" must appear as text, not as markup. The
  // youth is third, so the one highlight is in row 2.
  Doctor("youth/get", [&](Json& data) { data["player"].update(player(9, "Kid", {{"rif", 80.1}, {"sni", 1}})); });
  Doctor("player/get-players", [&](Json& data) {
    data["players"] = {player(1, "Ann", {{"rif", 70.9}}), player(2, "Twin", {{"rif", 85}}),
                       player(3, "Twin", {{"rif", 85}}), player(4, "<b>", {{"rif", 60}, {"sni", 2}})};
    // Fourteen players, 20 to 33, have this role, more than the panel shows.
    for (int id = 20; id < 34; ++id) data["players"].push_back(player(id, "Fan", {{"str", id}}));
  });
  OpenAcademy();
  EXPECT_THAT(TextsOfAll("ClassPanels 0/NameLabel"), ElementsAre("Twin (F2 L)", "Twin (F3 L)", "Kid", "Ann", "<b>"));
  EXPECT_THAT(TextsOfAll("ClassPanels 0/ScoreLabel"), ElementsAre("85", "85", "80", "70", "60"));
  EXPECT_TRUE(driver.Sees("ClassPanels 0/TypeRankPanels 2/highlight"));
  EXPECT_EQ(driver.FindAll("ClassPanels 0/highlight").size(), 1);
  EXPECT_THAT(TextsOfAll("ClassPanels 1/ScoreLabel"), ElementsAre("2", "1"));
  EXPECT_EQ(driver.FindAll("ClassPanels 4/NameLabel").size(), 11);

  Do("acceptSpinBtn");
  EXPECT_EQ(driver.FindAll("ClassPanels 4/NameLabel").size(), 9);
}

// Each press completes one step, the hold included. During the tutorial the page sends no youth
// request of its own: the four go out under tutorial instead.
TEST_F(AcademyPlayTest, TheTutorialsStepsMakeTheCalls) {
  SetAcademy(0);
  BeginTutorial(
      "<use template='Tutorial/Steps/None' Index='0' pageState='YOUTH' OnTutorialComplete='SPIN_YOUTH'/>"
      "<use template='Tutorial/Steps/None' Index='1' pageState='YOUTH'/>"
      "<use template='Tutorial/Steps/None' Index='2' pageState='YOUTH' OnTutorialComplete='RESPIN_YOUTH'/>"
      "<use template='Tutorial/Steps/None' Index='3' pageState='YOUTH' OnTutorialComplete='ACCEPT_SPIN'/>"
      "<use template='Tutorial/Steps/None' Index='4' pageState='YOUTH'/>");
  WaitForPage(PageState::YOUTH);
  int step = 0;
  for (const char* button : {"spinBtn", "holdButtons 0", "spinBtn", "acceptSpinBtn"}) {
    Do(button);
    EXPECT_EQ(TutorialManager::Instance()->CurrentStepNumber, ++step) << button;
  }
  EXPECT_EQ(driver.Text("upgradeAmountTxt"), "Upgrades: 1/7");
  EXPECT_EQ(server.Requests("youth/*").size(), 0);
  EXPECT_EQ(server.Requests("tutorial/*").size(), 4);
  EXPECT_EQ(server.Requests("aux/create-entrance").size(), 1);
}

TEST_F(AcademyPlayTest, TheCoachGivesEachHintOnce) {
  const Ref<FreeTutorialManager> hints = FreeTutorialManager::Instance();
  hints->IsActive = true;
  // Everything outside the academy counts as completed, so only this page's hints can come up.
  for (FreeFlowEntry& entry : hints->FreeFlowTutorials)
    entry.Status = entry.Page == PageState::YOUTH ? FreeFlowEntryStatus::NotShown : FreeFlowEntryStatus::Completed;
  const auto hear = [&](const char* words, const char* answer) {
    EXPECT_THAT(driver.Texts(), Contains(HasSubstr(words)));
    Do(answer);
  };
  SetAcademy(5);
  // Makes room in the squad, so that the hire at the end goes through without a choice.
  ChangeOwnTeam([](server::Team& team) { team.players.pop_back(); });
  OpenAcademy();
  Settle();
  hear("A new spin costs two tokens", "spinBtn");
  EXPECT_FALSE(hints->OnPageEntryNotCompleted("Youth2visit"));
  Do("acceptSpinBtn");
  EXPECT_EQ(server.Requests("delta-dna/request-engagement").size(), 0);
  hear("Our sporting director", "text:Got it");
  EXPECT_EQ(server.Requests("delta-dna/request-engagement").size(), 1);
  driver.PauseFor(300);
  Settle();
  hear("Accept 7 spins", "text:Got it");
  Do("spinBtn");
  Do("acceptSpinBtn");
  EXPECT_FALSE(driver.Sees("discardBtn"));
  // The name is read before the hire, after which the youth is no longer on the page.
  const std::string praise = "Excellent. " + driver.Text("youthName");
  Do("hireBtn");
  hear(praise.c_str(), "text:Awesome");
}

}  // namespace
}  // namespace vexa
