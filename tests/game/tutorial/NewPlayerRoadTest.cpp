// A new player's whole road with the real steps, by taps alone. SEEDS=40 makes the long run of the mishaps, and
// PICTURES=folder saves each step of the first test, with WIDTH=1600 or VEXA_LANGUAGE=ar where wanted.

#include <filesystem>
#include <map>
#include <set>

#include "engine/core/Random.h"
#include "engine/draw/Screen.h"
#include "engine/platform/LocalNotifications.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Settings.h"
#include "game/app/DataManager.h"
#include "game/net/JsonUtility.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "server/world/World.h"
#include "server/world/competitions/Circuit.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/Road.h"
#include "tests/game/support/RunLength.h"
#include "tests/game/tutorial/NewTeam.h"

namespace vexa {
namespace {

using namespace road;
using server::Fault;
using testing::ContainsRegex;
using testing::ElementsAreArray;
using testing::Not;

/// The result's page fetches the match anew.
const std::vector<std::string> kDeeds = {
    "public/create-user",          "tutorial/select-star-player", "tutorial/get-fake-match", "tutorial/get-fake-match",
    "tutorial/claim-match-reward", "tutorial/claim-mission",      "tutorial/get-youth",      "tutorial/spin-youth",
    "tutorial/respin-youth",       "tutorial/accept-spin",        "aux/create-entrance"};

class NewPlayerRoadTest : public GameTest {
 protected:
  NewPlayerRoadTest() : GameTest(Device::New) {}

  /// `beforeEachMove` is what else befalls him. He is stranded when one step takes longer than a whole match.
  void PlayUntil(const std::function<bool()>& hasArrived, const std::function<void()>& beforeEachMove = [] {}) {
    for (int step = Step(), moves = 0; !hasArrived(); ++moves) {
      if (std::exchange(step, Step()) != Step()) moves = 0;
      if (moves > (watches.contains(step) ? 1500 : 150))
        throw DriverError(Format("stranded in step {0} on {1}: {2}", step, NameOf(CurrentPage()), driver.Text("")));
      beforeEachMove();
      if (!hasArrived()) Follow(driver, watches.contains(Step()));
    }
  }
  void PlayTo(int step, const std::function<void()>& beforeEachMove = [] {}) {
    PlayUntil([&] { return Step() >= step; }, beforeEachMove);
  }

  /// Plays what is left. However it went, each deed is booked once, and home is free to use, with no way back into it.
  void Finish(const std::function<void()>& beforeEachMove = [] {}) {
    PlayTo(kEnd, beforeEachMove);
    PlayUntil([&] { return driver.Sees("ladderBtn") && TryToTap(driver, "ladderBtn") && !driver.Sees(kReload); });
    PlayUntil([&] { return CurrentPage() == PageState::TOURNAMENTS_LADDER; });
    EXPECT_THAT(PageManager::Instance()->GetHistoryString(99), Not(ContainsRegex("LOGOCREATOR|INTROSTAGE|MATCH")));

    server::World world = server.Snapshot();
    const server::Team& team = world.teams.back();
    EXPECT_EQ(world.teams.size(), 81);
    EXPECT_EQ(team.id, DataManager::Instance().GetUser().id);
    EXPECT_EQ(team.tutorial, "finished");
    EXPECT_EQ(team.players.size(), 5);
    EXPECT_EQ(LadderRecordOf(world, team).matches.size(), 1);
    EXPECT_EQ(team.academy.acceptedSpins, 1);
    EXPECT_EQ(std::ranges::count(TournamentsOf(world, team, server.Now()), team.id, &server::Tournament::entranceOf),
              1);
  }

  /// For the tests that have nothing to do with it.
  void LeaveFilmOut() {
    server.Change([](server::World& world) { world.skipsIntroVideo = true; });
  }

  std::vector<std::string> DeedsSent() const {
    std::vector<std::string> deeds;
    for (const server::Request& request : server.Requests())
      if (std::ranges::count(kDeeds, request.path)) deeds.push_back(request.path);
    return deeds;
  }
  std::string StepsLogged() const {
    std::vector<std::string> steps;
    for (const server::Request& event : server.Requests("public/send-delta-event"))
      if (const std::string step = TextOf(Member(*ParseJson(event.Field("params")), "tutorialStep")); !step.empty())
        steps.push_back(step);
    return Join(steps, " ");
  }

  /// The steps in which he leaves the skip buttons alone.
  std::set<int> watches;
};

TEST_F(NewPlayerRoadTest, LeadsFromTheFilmToTheFirstTournament) {
  const char* folder = std::getenv("PICTURES");
  if (folder) {
    if (const char* width = std::getenv("WIDTH")) driver.SetScreenSize(std::atoi(width), 720);
    Settings::UseEnvironment("VEXA_");
  }
  Settings::Set("hints", "on");
  watches = {2, 14, 15};
  int seen = kNotBegun;
  const auto look = [&] {
    if (!folder || std::exchange(seen, Step()) == Step()) return;
    driver.Wait(seen == 7 ? 11 : seen == 11 ? 8 : 4);
    driver.SavePicture(Format("{0}/step-{1}.png", folder, 100 + seen));
  };
  Start();
  PlayTo(4, look);
  WaitForPage(PageState::LOGOCREATOR);
  driver.Wait(1.2);
  driver.Tap("nameInputField");
  driver.Key("ctrl+a");
  driver.Type("Night Owls");
  driver.Key("return");
  for (const char* choice : {"editNationalityBtn", "flags/al", "illustrationListHolder/LogoChoice[11]"}) {
    driver.Tap(choice);
    driver.Wait(1.5);
  }
  PlayTo(11, look);
  driver.WaitFor("MatchViewerV2_Page/text:Night Owls");
  PlayTo(kEnd, look);
  look();
  WaitForPage(PageState::HOME);
  Finish();

  EXPECT_THAT(DeedsSent(), ElementsAreArray(kDeeds));
  EXPECT_EQ(StepsLogged(), "0 2 4 26 27 5 6 7 8 9 10 11 12 13 16 17 18 19 20 21 22 23 24 25");
  EXPECT_EQ(server.Snapshot().teams.back().country, "al");
  Restart();
  WaitForPage(PageState::HOME);
  EXPECT_EQ(Step(), kEnd);
}

TEST_F(NewPlayerRoadTest, IsAsWholeForOneWhoSkipsFilmHighlightAndMatch) {
  Start();
  Finish();
  EXPECT_THAT(DeedsSent(), ElementsAreArray(kDeeds));
  EXPECT_EQ(StepsLogged(), "0 3 4 26 27 5 6 7 8 9 10 11 12 15 13 16 17 18 19 20 21 22 23 24 25");
}

TEST_F(NewPlayerRoadTest, TheSlimBoxesPointAtTheViewersControlsWhileThoseCanBePressed) {
  LeaveFilmOut();
  watches = {15};
  Start();
  PlayTo(15);
  const auto boxesAreShown = [&] { return driver.Text("tutorial") == "Last rounds Result"; };
  driver.WaitUntil(boxesAreShown, 3);
  driver.Wait(1);
  EXPECT_NEAR(driver.PointOf("text:Last rounds").x, driver.PointOf("MVFastForwardBtn").x, 1);
  EXPECT_NEAR(driver.PointOf("text:Result").x, driver.PointOf("MVSkipToEndBtn").x, 1);
  driver.Tap("MVFastForwardBtn");
  driver.WaitUntil([&] { return driver.Text("tutorial").empty(); }, 2);
  driver.WaitUntil([&] { return driver.Text("tutorial") == "Result"; });
  PlayTo(17);
  EXPECT_EQ(StepsLogged(), "0 1 4 26 27 5 6 7 8 9 10 11 12 14 13 16");
}

/// The first is due a day after the team was founded, the second since the academy's steps.
TEST_F(NewPlayerRoadTest, ARemindersTapDoesNotLeadAwayFromIt) {
  constexpr int kFreeAgents = 1, kYouthSpin = 3, kTwoDays = 48 * 3600;
  LeaveFilmOut();
  Start();
  PlayTo(9);
  driver.PauseFor(kTwoDays);
  driver.WaitFrames();
  LocalNotifications::Tap(kFreeAgents);
  driver.Wait(2);
  EXPECT_EQ(CurrentPage(), PageState::HOME);

  PlayTo(23);
  Reopen(kTwoDays);
  LocalNotifications::TapWhileClosed(data.Path(), kYouthSpin);
  Start();
  Finish();
  EXPECT_TRUE(server.Requests("youth/get").empty());
}

TEST_F(NewPlayerRoadTest, TheResultsPlayersLeadNowhereWhileTheCrateIsOnItsWay) {
  server.Answer("tutorial/claim-match-reward", Fault::Never());
  FoundTeamAndPlayUpTo(*this, "tutorial/get-fake-match");
  Start();
  PlayTo(17);
  for (const char* place : {"TabHolder/text:Players", "PostMatchPlayer"}) {
    driver.Tap(place);
    driver.Wait(2);
  }
  EXPECT_EQ(CurrentPage(), PageState::MATCHES_POSTMATCH);
}

TEST_F(NewPlayerRoadTest, ADeedThatIsNeverAnsweredIsOfferedAgain) {
  for (const std::string& deed : std::set(kDeeds.begin(), kDeeds.end() - 1)) server.Answer(deed, Fault::Never(), 1);
  LeaveFilmOut();
  Start();
  Finish();
}

TEST_F(NewPlayerRoadTest, AnAnswerThatComesAfterTheTimeOutTakesItsPopUpAway) {
  server.Answer("tutorial/get-fake-match", Fault::Late(15), 1);
  FoundTeamAndPlayUpTo(*this, "tutorial/select-star-player");
  Start();
  PlayUntil([&] { return !server.Requests("tutorial/get-fake-match").empty(); });
  driver.WaitFor(kReload);
  WaitForPage(PageState::MATCHVIEWER);
  EXPECT_FALSE(driver.Sees(kReload));
}

TEST_F(NewPlayerRoadTest, AReplyThatCannotBeReadIsNoDeadEnd) {
  const Fault unreadable = Fault::Altered([](const std::string&) { return R"({"data": {"match": 7, "player": 7}})"; });
  for (const char* deed : {"tutorial/get-fake-match", "tutorial/respin-youth", "tutorial/accept-spin"})
    server.Answer(deed, unreadable, 1);
  FoundTeamAndPlayUpTo(*this, "tutorial/select-star-player");
  Start();
  Finish();
  TakeErrors();
}

class RoadMishapTest : public NewPlayerRoadTest, public testing::WithParamInterface<int> {
 protected:
  RoadMishapTest() { driver.SetScreenSize(GetParam() % 2 ? 1600 : 1280, 720); }

  void Fumble() {
    const Vec2 point = Vec2(Screen::Width(), Screen::Height()) * Vec2(dice.Range(0.f, 1.f), dice.Range(0.f, 1.f));
    const auto buttons = kButtons.find(Step());
    switch (dice.Range(0, 6)) {
      case 0: return driver.Key(dice.Range(0, 2) ? "escape" : "return");
      case 1: return driver.Swipe(point, {dice.Range(-400.f, 400.f), dice.Range(-300.f, 300.f)});
      case 2:
        // The right button, but too early or too often.
        if (buttons == kButtons.end() || !TryToTap(driver, buttons->second.front())) return;
        return void(TryToTap(driver, buttons->second.front()));
      default: return driver.Tap(point);
    }
  }

  /// By the seed, he comes back at once, with nothing but his token, or a day later.
  void Kill() {
    Reopen(GetParam() % 3 == 2 ? 24 * 3600 : 5);
    if (GetParam() % 3 == 1) {
      const std::string token = Preferences::Text(kTokenKey);
      for (const auto& entry : std::filesystem::directory_iterator(data.Path())) std::filesystem::remove_all(entry);
      Preferences::DeleteAll();
      Preferences::SetText(kTokenKey, token);
    }
    Start();
  }

  Random dice{GetParam()};
};
INSTANTIATE_TEST_SUITE_P(NewPlayerRoad, RoadMishapTest, testing::Range(0, RunLength("SEEDS", 2)));

/// The first seeds kill him as each step begins, the later ones at any time in it.
TEST_P(RoadMishapTest, KilledInEveryStep) {
  Start();
  Finish([&, killedIn = std::set{kNotBegun}]() mutable {
    if ((GetParam() < 3 || dice.Range(0, 4) == 0) && killedIn.insert(Step()).second) Kill();
  });
}

TEST_P(RoadMishapTest, KilledAfterEachDeedWhoseReplyWasLost) {
  for (const std::string& deed : kDeeds) server.Answer(deed, Fault::Cut());
  LeaveFilmOut();
  Start();
  std::set<std::string> lost;
  Finish([&] {
    for (const std::string& deed : DeedsSent()) {
      if (!lost.insert(deed).second) continue;
      server.Mend(deed);
      Kill();
    }
  });
  EXPECT_EQ(lost, std::set(kDeeds.begin(), kDeeds.end()));
  TakeErrors();
}

TEST_P(RoadMishapTest, RandomTapsSwipesAndKeysNeverLeaveIt) {
  if (GetParam() % 3 > 0) server.Answer("*", Fault::Late(GetParam() % 3));
  Start();
  Finish([&] {
    for (int fumbles = dice.Range(0, 12); fumbles > 0 && Step() < kEnd; --fumbles) {
      Fumble();
      if (Step() == kNotBegun || Step() == kEnd) continue;
      // A step that has to fetch its data leaves the last one's page up meanwhile.
      const Ref<TutorialStep> step = TutorialManager::Instance()->CurrentStep;
      if (step->GetTutorialTypeData()->OnTutorialStart != TutorialAPICalls::None) continue;
      ASSERT_EQ(NameOf(PageManager::Instance()->DestinationPageState()), NameOf(step->pageState));
    }
  });
  EXPECT_THAT(DeedsSent(), ElementsAreArray(kDeeds));
}

/// The seed says which call is answered with 403, and whether the others fail once or until the pop-up comes. Then a
/// page's first reply also stays away until the time-out.
TEST_P(RoadMishapTest, EveryCallFails) {
  const bool isBadDay = GetParam() % 2;
  std::vector<std::string> calls = {"tutorial/get-star-players", "team/get-home", "ladder/get-ladder"};
  if (isBadDay)
    for (const std::string& call : calls) server.Answer(call, Fault::Never(), 1);
  calls.insert(calls.end(), kDeeds.begin(), kDeeds.end() - 1);
  server.Answer(calls[(GetParam() + 7) % calls.size()], Fault::Status(403), 1);
  for (const std::string& call : calls) server.Answer(call, Fault::Status(500), isBadDay ? 4 : 1);
  LeaveFilmOut();
  Start();
  Finish();
  TakeErrors();
}

}  // namespace
}  // namespace vexa
