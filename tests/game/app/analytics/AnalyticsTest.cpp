/*
 * Checks what the game reports about the player and when it asks for a rating. Events and decision
 * points go to the test server, where the requests are read back field by field; attribution,
 * opened links and the store's review sheet are read from the platform classes. In the rating
 * tests the server answers a decision point with the action app_rating, and the last answer with
 * its time, kept in the preferences, decides whether the dialog may open.
 */
#include "engine/platform/AppEvents.h"
#include "engine/platform/Attribution.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Settings.h"
#include "engine/platform/StoreReview.h"
#include "game/app/DataManager.h"
#include "game/app/analytics/DeltaDNAEngageHelper.h"
#include "game/app/analytics/DeltaDNAEventHelper.h"
#include "game/app/analytics/Vornix_Analytics.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/tutorial/steps/TutorialStep.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;
using Points = DeltaDNAEngageHelper::DecisionPoints;

constexpr const char* kEngagePath = "delta-dna/request-engagement";
constexpr const char* kEventPath = "public/send-delta-event";
constexpr const char* kLastValue = "VEXA_Rate_App_Last_Value";
constexpr const char* kTimeStamp = "VEXA_Rate_App_TimeStamp";
constexpr int kDay = 86400;

class AnalyticsTest : public GameTest {
 protected:
  /// The values of one field in all requests for a path.
  std::vector<std::string> Sent(const char* path, const char* field) {
    driver.WaitFrames(2);
    std::vector<std::string> values;
    for (const server::Request& request : server.Requests(path)) values.push_back(request.Field(field));
    return values;
  }
};

TEST_F(AnalyticsTest, StartsAttributionWithTheAppAndOpensOnlySafeLinks) {
  Settings::Set("attribution-key", "devKey");
  Settings::Set("package-id", "org.example.vexa");
  LogIn();
  Vornix_Analytics::Instance()->LogApsFlyerEvent("Signup", {{"userId", "7"}});
  EXPECT_THAT(Attribution::Told(),
              testing::FieldsAre("devKey", "org.example.vexa",
                                 ElementsAre(Attribution::TrackedEvent{"Signup", {{"userId", "7"}}})));
  EXPECT_THAT(log, testing::Contains(testing::Field(
                       &LogEntry::text, StartsWith("AppsFlyerTrackerCallbacks:: got conversion data = {"))));

  // Of these only the https and the market link are opened. The invite link is https too, but its
  // callback opens nothing.
  for (const char* link : {"https://a.example/?b=c", "market://details?id=a", "http://a.example", "file:///etc/passwd"})
    Attribution::CallBack("onOpenStoreLinkGenerated", link);
  Attribution::CallBack("onInviteLinkGenerated", "https://invite.example");
  EXPECT_THAT(AppEvents::OpenedLinks(), ElementsAre("https://a.example/?b=c", "market://details?id=a"));
}

TEST_F(AnalyticsTest, TheGameGoesOnWithoutAttribution) {
  Attribution::SetFailing(true);
  LogIn();
  Vornix_Analytics::Instance()->LogApsFlyerEvent("Signup");
  // One entry only: the event logged after the failed start adds no error of its own.
  EXPECT_THAT(TakeErrors(), ElementsAre(StartsWith("init appsflyer error: ")));
}

TEST_F(AnalyticsTest, ATutorialEventTellsTheStepAndNotTheLoginToken) {
  LogIn();
  TutorialStep step;
  step.Part = 1;
  step.Step = 2;
  step.Substep = 3;
  // An empty id leaves out both user_id and typeThing. With "7" the typeThing follows the
  // introShown value stored for the own team, 0 or 1.
  DeltaDNAEventHelper::SendTutorialEvent("", step, 4);
  for (const int introShown : {0, 1}) {
    PlayerPrefHelper::SetInt(PlayerPrefHelper::OwnTeamId(), "introShown", introShown);
    DeltaDNAEventHelper::SendTutorialEvent("7", step, 4);
  }

  const std::string numbers = R"({"tutorialPart":"1","tutorialStep":"2","tutorialSubstep":"3","tutorialVersion":"4")";
  EXPECT_THAT(Sent(kEventPath, "params"), ElementsAre(numbers + "}", numbers + R"(,"typeThing":"introShownFalse"})",
                                                      numbers + R"(,"typeThing":"introShownTrue"})"));
  const std::vector<server::Request> events = server.Requests(kEventPath);
  EXPECT_EQ(events.at(0).method + " " + events[0].Field("name"), "PUT tutorialStep");
  EXPECT_FALSE(events[0].Has("user_id") || events[0].Has("use_dev_key"));
  EXPECT_EQ(events.at(1).Field("user_id"), "7");
}

TEST_F(AnalyticsTest, CountsEachDecisionPointAndPassesOnWhatIsAnEngagement) {
  LogIn();
  std::vector<std::string> engagements;
  const auto note = [&](const Json& engagement) { engagements.push_back(TextOf(engagement)); };
  // The first reply holds no engagement, so note is not called, but the point is counted. The
  // second is passed on although its parameters are a number.
  for (const char* reply : {R"({"data":{}})", R"({"data":{"engagement":{"parameters":7}}})",
                            R"({"data":{"engagement":{"parameters":{"action":"show_store"}}}})"}) {
    AnswerOnce(kEngagePath, reply);
    DeltaDNAEngageHelper::Engage(Points::ADDYOUTHROLL, note);
  }
  Settings::Set("debug", "on");
  AnswerOnce(kEngagePath, R"({"data":{}})");
  DeltaDNAEngageHelper::Engage(Points::LADDERREWARD5CLAIM);

  // The count is kept for each decision point by itself: 1 to 3 for the first, then 1 for the
  // other.
  EXPECT_THAT(Sent(kEngagePath, "dp_count"), ElementsAre("1", "2", "3", "1"));
  EXPECT_THAT(Sent(kEngagePath, "use_dev_key"), ElementsAre("", "", "", "1"));
  EXPECT_THAT(engagements, ElementsAre(R"({"parameters":7})", R"({"parameters":{"action":"show_store"}})"));
  EXPECT_FALSE(ModalManager::Instance()->CurrentModal());
}

class RatingTest : public AnalyticsTest {
 protected:
  RatingTest() {
    Settings::Set("package-id", "org.example.vexa");
    LogIn();
    // Done after the login, because the team is looked up by the id of the user who is logged in.
    server.Change([](server::World& world) {
      world.FindTeam(DataManager::Instance().GetUser().id)->engagementAction = "app_rating";
    });
  }

  bool DialogOpensAtADecisionPoint() {
    DeltaDNAEngageHelper::Engage(Points::ADDYOUTHROLL);
    driver.Wait(0.5);
    return driver.Sees("RateUs_Modal");
  }

  // Deleting the last value lifts the wait that an earlier answer imposes; after a 5 the dialog
  // would not come again at all. Faces count from 0, so a rating of 4 taps "faces 3".
  void Submit(int rating) {
    ModalManager::Instance()->HideInstantly();
    driver.WaitFrames();
    Preferences::Delete(kLastValue);
    ASSERT_TRUE(DialogOpensAtADecisionPoint());
    driver.Tap(Format("faces {0}", rating - 1));
    driver.Tap("pick");
    driver.Wait(1);
  }
};

TEST_F(RatingTest, TheDialogWaitsForTheOneThatIsOpenAndAsksOnce) {
  ModalManager::Instance()->SetModalAndShow(ModalType::MAIN_MENU);
  // Both calls run, as the first returns false, so two decision points pass while the menu is
  // open. Only one dialog may follow.
  EXPECT_FALSE(DialogOpensAtADecisionPoint() || DialogOpensAtADecisionPoint());
  ModalManager::Instance()->HideInstantly();
  driver.Wait(1);
  EXPECT_TRUE(driver.Sees("RateUs_Modal"));
  ModalManager::Instance()->Hide();
  driver.Wait(1);
  EXPECT_FALSE(driver.Sees("RateUs_Modal"));
}

TEST_F(RatingTest, TheLastAnswerTellsHowLongToWait) {
  const struct {
    int answer;
    int days;
  } waits[] = {{1, 28}, {2, 28}, {3, 14}, {4, 14}, {6, 4}};
  const auto opens = [&](int answer, const std::string& stamp) {
    ModalManager::Instance()->HideInstantly();
    driver.WaitFrames();
    Preferences::SetInt(kLastValue, answer);
    Preferences::SetText(kTimeStamp, stamp);
    return DialogOpensAtADecisionPoint();
  };
  for (const auto& [answer, days] : waits) {
    // For the answer 3 the stamp lies 14 days back less 60 seconds, which is too soon; at 14 days
    // exactly the dialog opens. The minute leaves room for the time the check itself takes.
    EXPECT_FALSE(opens(answer, std::to_string(Clock::UnixSeconds() - days * kDay + 60))) << answer;
    EXPECT_TRUE(opens(answer, std::to_string(Clock::UnixSeconds() - days * kDay))) << answer;
  }
  EXPECT_TRUE(opens(0, std::to_string(Clock::UnixSeconds())));
  // A stamp that is no number does not hold the dialog back, while the answers 5 and 7 do so even
  // with a stamp of 0.
  EXPECT_TRUE(opens(6, "no number"));
  EXPECT_FALSE(opens(5, "0"));
  EXPECT_FALSE(opens(7, "0"));

  PageManager::Instance()->errorMessageManager->PopError("trouble");
  EXPECT_FALSE(opens(0, "0"));
}

TEST_F(RatingTest, ClosingCountsAsAnAnswer) {
  ASSERT_TRUE(DialogOpensAtADecisionPoint());
  // Tapping pick before a face is chosen sends nothing, and a face chosen without pick does not
  // count: the only event is the 6 for closing.
  driver.Tap(driver.PointOf("pick"));
  driver.Tap("faces 4");
  driver.Tap("closeBtn");
  driver.WaitUntilGone("RateUs_Modal");
  EXPECT_THAT(Sent(kEventPath, "params"), ElementsAre(R"({"ratingValue":6})"));
  EXPECT_FALSE(DialogOpensAtADecisionPoint());
  driver.PauseFor(4 * kDay);
  EXPECT_TRUE(DialogOpensAtADecisionPoint());
}

TEST_F(RatingTest, ALowAnswerLeadsToTheFormAndCountsOnceThatIsSent) {
  Submit(2);
  driver.Tap("closeBtn");
  driver.WaitUntilGone("RateUs_Modal");
  // Closing the form records nothing: the value that Submit deleted is still missing and reads as
  // 0.
  EXPECT_EQ(Preferences::Int(kLastValue), 0);

  Submit(4);
  // A face tapped once the form is open no longer changes the rating, which is sent as 4.
  driver.Tap("faces 0");
  driver.Tap("feedbackTextField");
  driver.Type("More maps");
  driver.Tap("sendFeedback");
  driver.WaitFor("thankYouLabel");
  driver.WaitUntilGone("RateUs_Modal");
  EXPECT_THAT(Sent("user/save-rating", "comment"), ElementsAre("More maps"));
  EXPECT_THAT(Sent("user/save-rating", "rating"), ElementsAre("4"));
  EXPECT_THAT(Sent(kEventPath, "params"), ElementsAre(R"({"ratingValue":4})"));
  EXPECT_EQ(StoreReview::LaunchCount(), 0);
}

TEST_F(RatingTest, TheBestAnswerLeadsToTheStoresSheetOrElseOnceToItsPage) {
  StoreReview::SetShowsSheet(true);
  Submit(5);
  driver.Tap("rateus");
  driver.Wait(1);
  // The answer is already stored while the sheet is open; the dialog stays until the sheet closes.
  EXPECT_EQ(Preferences::Int(kLastValue), 5);
  EXPECT_TRUE(StoreReview::IsSheetOpen() && driver.Sees("RateUs_Modal"));
  StoreReview::CloseSheet();
  driver.WaitUntilGone("RateUs_Modal");
  EXPECT_THAT(AppEvents::OpenedLinks(), IsEmpty());

  StoreReview::SetError(ReviewError::StoreNotFound);
  Submit(5);
  // With no sheet to show, the first press opens the store's page and the second adds no further
  // link.
  for (int press = 0; press < 2; ++press) {
    driver.Tap("rateus");
    driver.Wait(1);
  }
  EXPECT_THAT(AppEvents::OpenedLinks(), ElementsAre("market://details?id=org.example.vexa"));
}

}  // namespace
}  // namespace vexa
