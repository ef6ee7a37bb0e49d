/*
 * Opens the match viewer in the different ways it can be reached and checks what appears before
 * the first round: the match, an error with its match id, or a way to try again. A match is loaded
 * in two steps, match/get-info when the page opens and match/play when the viewer begins or skips,
 * and the tests make either of them fail through the test server. Other tests hand over a ready
 * match and change its data first. The tutorial passes its match in the page options, so it needs
 * no match request.
 */
#include "engine/platform/DeviceInfo.h"
#include "game/identity/TShirtShoot.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"

#include "tests/game/support/TutorialSteps.h"
#include "tests/game/viewer/ViewerTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::Contains;
using testing::HasSubstr;

class ViewerLoadingTest : public ViewerTest {
 protected:
  std::string NewMatch() { return TextOf(Ask("ladder/create-match")["match_id"]); }
  void OpenMatch(const std::string& id) { Open(PageState::MATCHVIEWER, PageOptions().Add("match_id", id)); }

  // Ends on the home page, so a test can open the next match straight after it. Besides the
  // message it checks that the match cannot be begun and that the device may sleep again.
  void ExpectFailure(const std::string& message) {
    driver.WaitFor("errorMessage");
    driver.Wait(1);
    EXPECT_EQ(driver.Text("errorMessage"), message);
    EXPECT_FALSE(driver.Sees("beginMatchBtn"));
    EXPECT_THAT(TakeErrors(), Contains(HasSubstr("failed to load | Error Message: ")));
    driver.Key("escape");
    WaitForPage(PageState::HOME);
    EXPECT_FALSE(DeviceInfo::IsKeptAwake());
  }

  void Reload() {
    driver.WaitFor("text:Reload");
    driver.Wait(1);
    EXPECT_TRUE(driver.Sees("errorMessage"));
    // The errors are called up for the effect alone; what they say is checked in ExpectFailure.
    TakeErrors();
    driver.Tap("text:Reload");
  }

  void ExpectTheWholeBroadcast() {
    driver.WaitFor("FeedEntry");
    for (const char* part : {"leftTeamLogo", "rightTeamLogo", "playerStatusEntries 4", "BottomSectionSBUI", "station"})
      EXPECT_TRUE(driver.Sees(part)) << part;
    EXPECT_FALSE(driver.Sees("errorMessage"));
    EXPECT_FALSE(driver.Sees("PrematchPanel"));
    EXPECT_FALSE(IsLoading());
  }
};

TEST_F(ViewerLoadingTest, SaysSoWithoutAnIdOrWithAnUnknownOne) {
  Open(PageState::MATCHVIEWER);
  ExpectFailure("The match couldn't be found.  MatchID: ");
  // Without an id there is nothing to ask for, so the failure has to come before any request.
  EXPECT_TRUE(server.Requests("match/*").empty());

  OpenMatch("999999");
  Picture("failed");
  ExpectFailure("The match couldn't be found.  MatchID: 999999");
}

TEST_F(ViewerLoadingTest, RefusesAMatchThatCannotBePlayedBeforeShowingAnyOfIt) {
  const std::string unreadable = "Something went wrong while loading.  MatchID: " + Match()["id"].get<std::string>();
  // Four faults: a text where a number belongs, a match without maps, an empty first map and an
  // empty second one. The last shows that later maps are checked before the first one is played.
  const std::vector<std::vector<GivenRound>> faulty[] = {
      {{{R"({"type": "PLAYER_DAMAGE", "damage": "much"})"}}}, {}, {{}, QuietRounds(1)}, {QuietRounds(1), {}}};
  for (const auto& maps : faulty) {
    Give(maps);
    OpenGiven();
    ExpectFailure(unreadable);
  }

  Give({QuietRounds(1), QuietRounds(1)});
  // Comes after Give, which supplies the maps. Only the second map lacks its score, and that must
  // be enough to refuse the match.
  Match()["maps"][1].erase("score");
  OpenGiven();
  ExpectFailure(unreadable);
}

TEST_F(ViewerLoadingTest, SaysThatThereIsNoDataWhenAReplyHasNoMatch) {
  const std::string id = NewMatch();
  const std::string message = "We couldn't get the data. Please try again.  MatchID: " + id;
  // The reply succeeds as a request but holds no match. The final 1 limits the fault to one
  // request, so the next visit gets a real answer.
  server.Answer("match/get-info", Fault::Reply(200, R"({"data": {}})"), 1);
  OpenMatch(id);
  ExpectFailure(message);

  // Answers the play request with the data of a match that has not been played. The page therefore
  // opens normally, and the failure comes only after the tap on the begin button.
  server.Answer("match/play", Fault::Reply(200, Json{{"data", Ask("match/get-info", {{"match_id", id}})}}.dump()), 1);
  OpenMatch(id);
  driver.Tap("beginMatchBtn");
  ExpectFailure(message);
}

TEST_F(ViewerLoadingTest, PlaysAfterAFailureOnEachPathAndAReload) {
  // Each request fails once, so either reload repeats the step that failed and gets through.
  server.Answer("match/get-info", Fault::Status(500), 1);
  server.Answer("match/play", Fault::Status(500), 1);
  OpenMatch(NewMatch());
  Reload();
  driver.WaitFor("beginMatchBtn");
  driver.Wait(1);
  EXPECT_FALSE(driver.Sees("errorMessage"));
  driver.Tap("beginMatchBtn");
  Reload();
  ExpectTheWholeBroadcast();
}

TEST_F(ViewerLoadingTest, SkipHasANewMatchPlayedButAsksNothingForAPlayedOne) {
  const std::string id = NewMatch();
  for (int visit = 0; visit < 2; ++visit) {
    OpenMatch(id);
    driver.Tap("skipToPostmatchBtn");
    WaitForPage(PageState::MATCHES_POSTMATCH);
    // The count stays at 1 on the second visit too: by then the match has been played and its
    // result comes without another play request.
    EXPECT_EQ(server.Requests("match/play").size(), 1);
    // The option is a pointer to a shared pointer, hence the two dereferences.
    const Json& data = **PageManager::Instance()->GetPageOptions().GetObject<SharedJson>("data");
    EXPECT_EQ(data["match"]["id"], id);
    EXPECT_TRUE(data["postMatch"].contains("best_players"));
  }
}

TEST_F(ViewerLoadingTest, TheWayBackKeepsOnlyTheLastMatchInMemory) {
  // Weak pointers let the test see when the data is released without keeping it alive itself.
  std::vector<std::weak_ptr<const Json>> watched;
  for (int visit = 0; visit < 2; ++visit) {
    OpenGiven();
    driver.Tap("skipToPostmatchBtn");
    WaitForPage(PageState::MATCHES_POSTMATCH);
    watched.push_back(*PageManager::Instance()->GetPageOptions().GetObject<SharedJson>("data"));
    Open(PageState::HOME);
  }
  EXPECT_TRUE(watched[0].expired());
  // Going back must still find the second match, so its data has to outlive the visit to the home
  // page.
  driver.Key("escape");
  WaitForPage(PageState::MATCHES_POSTMATCH);
}

TEST_F(ViewerLoadingTest, PlaysWithATeamOfTwoOrOfNobody) {
  // A reference into the match, used again after the first playback to empty the same team.
  Json& players = Match()["team2"]["players"];
  players.erase(players.begin() + 2, players.end());
  Watch(QuietRounds(1));
  EXPECT_EQ(driver.FindAll("rightInMatchGroupElementsHolder/Name").size(), 2);

  players.clear();
  OpenGiven();
  Begin();
  driver.WaitFor("text:fulltime.");
}

TEST_F(ViewerLoadingTest, WaitsFiveSecondsForAShirtThatNeverComes) {
  PageManager::Instance()->tShirtShoot->SetActive(false);
  OpenGiven();
  driver.Tap("beginMatchBtn");
  // Nothing will deliver the shirt, so the page must give up waiting by itself. The upper limit
  // leaves two seconds for the rest of the start.
  const double waited = SecondsUntil([&] { return driver.Sees("MatchPanel"); });
  EXPECT_GT(waited, 5);
  EXPECT_LT(waited, 7);
}

TEST_F(ViewerLoadingTest, TheTutorialBringsItsMatchAndHoldsItAfterTheFirstLostRound) {
  Give({{{.winner = 2}, {}, {}}});
  PageManager::Instance()->ShowPage(PageState::MATCHVIEWER, PageOptions().Add("TutorialResult", reply));
  // Makes four steps: step 0 points at the begin button, and the repeat adds steps 1 to 3.
  BeginTutorial(
      "<use template='Tutorial/Steps/Box' Index='0' pageState='MATCHVIEWER' ScreenMask='beginMatchBtn'/>"
      "<repeat count='3' from='1'><use template='Tutorial/Steps/None' Index='{i}' pageState='MATCHVIEWER'/></repeat>");
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  WaitForPage(PageState::MATCHVIEWER);
  driver.Wait(2);
  EXPECT_FALSE(driver.Sees("skipToPostmatchBtn"));
  Begin();
  EXPECT_TRUE(server.Requests("match/*").empty());
  EXPECT_THROW(driver.PointOf("MVPausePlayBtn"), DriverError) << "the controls stay off the screen";

  driver.WaitUntil([&] { return Score() == "0:1"; });
  driver.Wait(5);
  // Five seconds after the lost round the tutorial is still on step 2 and the playback stands
  // still: a quiet round left to run would have its closing row by now.
  EXPECT_EQ(tutorial->CurrentStepNumber, 2);
  EXPECT_EQ(Entries().size(), 1);

  // Completing the step is what lets the remaining rounds run.
  tutorial->CompleteTutorialStep();
  driver.WaitFor("text:fulltime.");
  EXPECT_TRUE(TutorialManager::IsRunning());
  // The tutorial outlasts the final whistle and is over within the six seconds after it.
  driver.Wait(6);
  EXPECT_FALSE(TutorialManager::IsRunning());
}

}  // namespace
}  // namespace vexa
