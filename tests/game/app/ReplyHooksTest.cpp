// What the player sees of a reply's envelope and of a failed request.

#include "engine/platform/Settings.h"
#include "game/app/AppManager.h"
#include "game/app/DataManager.h"
#include "game/app/login/LoginManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::HasSubstr;
using testing::MatchesRegex;

constexpr const char* kPath = "staff/get";
constexpr const char* kMaintenance = "We're down for maintenance and will be back soon.";

class ReplyHooksTest : public GameTest {
 protected:
  ReplyHooksTest() { LogIn(); }

  /// Asks as a page does, behind the load screen.
  void Ask(bool withFailCallback = true) {
    const APICallManager::FailCallback fail = [this](const std::string& error) { told += "fail(" + error + ")"; };
    told.clear();
    server.ForgetRequests();
    // Only the success callback takes this overlay away. After a failure that is up to the game's
    // own handling, which a test below checks.
    PageManager::ShowLoadingOverlay();
    APICallManager::Instance()->Post(
        {{"level", "2"}}, kPath,
        [this](const Json&) {
          told += "success";
          PageManager::HideLoadingOverlay();
        },
        withFailCallback ? fail : nullptr);
    driver.Wait(1.5);
  }
  // Mend comes before the restart because the login needs a server that answers: the Drop set for
  // "*" below would hit that as well. TakeErrors clears the log of what the tested failure has
  // left there.
  void StartAnew() {
    TakeErrors();
    server.Mend();
    Restart();
    LogIn();
  }
  std::string PopUp() const { return driver.Sees("overallErrorHolder") ? driver.Text("generalErrorMessageTxt") : ""; }

  std::string told;
};

TEST_F(ReplyHooksTest, EachFailureHasItsPopUpResendsAndCallback) {
  // The fault is given for the first "times" requests, and "sends" is how many must arrive. With
  // three 404s the fourth request succeeds, so told is "success"; with four, the fourth fails too
  // and the pop-up comes. A 500 is not sent again. MatchesRegex has to match the whole text, so an
  // empty popUp means that none is shown.
  const struct {
    const char* name;
    Fault fault;
    int times;
    size_t sends;
    const char *popUp, *told;
    bool offersReload;
  } cases[] = {
      {"500", Fault::Status(500), 1, 1, "Oops!.*try again.*Error: .*500.*", "fail()", true},
      {"a full disk", Fault::Reply(500, R"({"status":500,"error":"cannot_save"})"), 1, 1,
       "The game can't save.*Free up some space.*", "fail()", true},
      {"404 three times", Fault::Status(404), 3, 4, "", "success", false},
      {"404 four times", Fault::Status(404), 4, 4, "Oops!.*404.*", "fail()", true},
      {"403 from a proxy", Fault::Reply(403, "<html>"), 1, 1, "Oops!.*403.*", "fail()", true},
      {"empty body", Fault::EmptyBody(), 4, 4, "Oops!.*", "fail()", true},
      {"garbage", Fault::Garbage(), 1, 1, "", "fail()", false},
      {"a balance that is no number", Fault::Reply(200, R"({"user":{"cash":"much"}})"), 1, 1, "", "fail()", false},
      {"maintenance", Fault::Maintenance(), 1, 1, kMaintenance, "", false},
      {"deprecated", Fault::Deprecated(), 1, 1, "This version of the game is out of date.*", "", false},
      {"silence", Fault::Never(), 1, 1, "This is taking longer than usual.*", "", true},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.name);
    server.Answer(kPath, each.fault, each.times);
    Ask();
    driver.Wait(10);
    EXPECT_THAT(PopUp(), MatchesRegex(each.popUp));
    EXPECT_EQ(server.Requests(kPath).size(), each.sends);
    EXPECT_EQ(told, each.told);
    ASSERT_EQ(driver.Sees("text:Reload"), each.offersReload);

    if (each.offersReload) {
      told.clear();
      driver.Tap("text:Reload");
      driver.Wait(1);
      // The faults are used up by now, so the reload gets a normal reply. Joining the texts also
      // checks that the pop-up has closed.
      EXPECT_EQ(PopUp() + told, "success");
      EXPECT_EQ(server.Requests(kPath).back().body, server.Requests(kPath).front().body);
    }
    StartAnew();
  }
}

TEST_F(ReplyHooksTest, TellsAMissingConnectionFromAFailingServer) {
  Web::SetReachability(Reachability::None);
  Ask();
  EXPECT_THAT(PopUp() + told, MatchesRegex("You need an internet.*fail\\(\\)"));
  EXPECT_TRUE(driver.Sees("text:No connection"));

  StartAnew();
  Settings::Set("connectivity-url", "");
  Settings::Set("api-url", "https://255.255.255.255/api");  // no machine has a route there
  Ask();
  EXPECT_THAT(PopUp() + told, MatchesRegex("You need an internet.*fail\\(\\)"));

  StartAnew();
  server.Answer("*", Fault::Drop());
  Ask();
  EXPECT_THAT(PopUp() + told, MatchesRegex("You need an internet.*fail\\(\\)"));
  EXPECT_EQ(server.Requests("generate_204").size(), 1);

  StartAnew();
  server.Answer(kPath, Fault::Drop());
  server.Answer("generate_204", Fault::Never());
  Ask();
  driver.Wait(5);
  EXPECT_THAT(PopUp() + told, MatchesRegex("You need an internet.*fail\\(\\)"));

  // No StartAnew here, since the drop on kPath must stay in force. With nothing to probe, a
  // dropped request counts as a failure of the server.
  Settings::Set("connectivity-url", "");
  Ask();
  EXPECT_THAT(PopUp(), HasSubstr("Oops"));
  TakeErrors();
}

TEST_F(ReplyHooksTest, NothingCanBeTappedBetweenAFailureAndItsPopUp) {
  // The pop-up waits for the probe, which answers after 4 seconds. Ask and the next wait make 3.5,
  // so nothing is shown yet; 1.5 more make 5 and the pop-up is there.
  server.Answer("generate_204", Fault::Late(4), 1);
  server.Answer(kPath, Fault::Status(500), 1);
  Ask();
  driver.Wait(2);
  EXPECT_EQ(PopUp() + told, "");
  EXPECT_TRUE(PageManager::Instance()->loadingSpinner->IsLoadScreenShown());
  driver.Wait(1.5);
  EXPECT_THAT(PopUp() + told, MatchesRegex("Oops!.*fail\\(\\)"));
  EXPECT_FALSE(PageManager::Instance()->loadingSpinner->IsLoadScreenShown());
  TakeErrors();
}

TEST_F(ReplyHooksTest, SeveralRejectedRequestsLogInAgainOnce) {
  server.ForgetRequests();
  // The rejection comes as a bare status, with a JSON body, and 0.3 seconds late, when the new
  // login is already under way. The late one must not start a second login.
  server.Answer(kPath, Fault::Status(403), 1);
  server.Answer(kPath, Fault::Reply(403, R"({"status":"403"})"), 1);
  server.Answer(kPath, Fault::Status(403).After(0.3), 1);
  for (int sent = 0; sent < 3; ++sent)
    APICallManager::Instance()->Post(kPath, {}, [this](const std::string& error) { told += error; });

  const Ref<Object> page = driver.WaitFor("Connecting_Page");
  // Long enough for the late rejection to arrive. A Ref turns empty once its object is gone, so
  // page shows that the connecting page was not replaced meanwhile.
  driver.Wait(0.45);
  EXPECT_TRUE(page);
  EXPECT_FALSE(LoginManager::Instance().IsConnected);
  EXPECT_THAT(told, MatchesRegex("(.*403.*){3}"));
  WaitForPage(PageState::HOME);
  EXPECT_EQ(server.Requests("public/connect").size(), 1);
  EXPECT_EQ(PopUp(), "");
  EXPECT_EQ(TakeErrors().size(), 3);
}

TEST_F(ReplyHooksTest, TheThirdLoginWhoseFirstPageIsRejectedEndsAtTheRetryView) {
  server.Answer("team/*", Fault::Status(403));
  server.ForgetRequests();
  Restart();
  // The game logs in three times by itself before it offers the button, and a tap grants three
  // more. The server is mended before the second tap, so the seventh login gets through.
  for (const size_t logins : {3, 6}) {
    driver.Wait(20);
    EXPECT_EQ(server.Requests("public/connect").size(), logins);
    if (logins == 6) server.Mend();
    driver.Tap("retryConnectBtn");
  }
  WaitForPage(PageState::HOME);
  TakeErrors();
}

TEST_F(ReplyHooksTest, SessionsThatEndNowAndThenAreRenewedAndTheirDialogClosed) {
  server.Answer(kPath, Fault::Status(403));
  for (int session = 0; session < 4; ++session) {
    // Four renewals are more than the three logins after which the test above ends at the retry
    // view. A page opened in between, or 31 seconds of quiet, keeps them from adding up to that.
    session % 2 ? driver.Wait(31) : Open(PageState::SHOP);
    ModalManager::Instance()->SetModalAndShow(ModalType::MAIN_MENU);
    Ask();
    WaitForPage(PageState::HOME);
    EXPECT_FALSE(ModalManager::Instance()->CurrentModal());
  }
  TakeErrors();
}

TEST_F(ReplyHooksTest, ALoginThatHangsAfterARejectionTimesOutEachTime) {
  server.Answer(kPath, Fault::Status(403));
  // This rejection arrives while the login that the one in Ask has begun is hanging. It must not
  // keep the time-out notice from showing, neither at first nor after a reload.
  server.Answer("straggler", Fault::Status(403).After(1));
  server.Answer("public/connect", Fault::Never());
  APICallManager::Instance()->Post("straggler");
  Ask();
  for (int attempt = 0; attempt < 2; ++attempt) {
    driver.Wait(11);
    ASSERT_THAT(PopUp(), HasSubstr("longer than usual")) << attempt;
    driver.Tap("text:Reload");
  }
  TakeErrors();
}

TEST_F(ReplyHooksTest, ReportsAnUnreadableReplyUnderTheIdItShows) {
  Open(PageState::SHOP);
  // The session's token is put into the reply to see that the report's data field leaves it out.
  // The text before it has 12 characters and Content-Length is 48, so the token has 36.
  server.Answer(kPath, Fault::Reply(200, "{oops token=" + DataManager::Instance().ApiToken()), 1);
  Ask(false);

  ASSERT_EQ(server.Requests("public/log-error").size(), 1);
  const server::Request report = server.Requests("public/log-error")[0];
  using testing::_;
  using testing::Pair;
  EXPECT_THAT(
      report.fields,
      ElementsAre(Pair("url", server.ApiUrl() + kPath), Pair("uuid", testing::SizeIs(36)),
                  Pair("time_utc", testing::StartsWith("2025-06-15 12:00:0")), Pair("page_stack", "SHOP <- HOME"),
                  Pair("post", ":[level, 2],[token, ],[APP_VERSION, 1000030],[DEVICE_PLATFORM, Linux]"),
                  Pair("stack", HasSubstr("ReplyHooksTest")), Pair("error_message", _), Pair("data", "{oops token="),
                  Pair("type", "PARSE_ERROR"), Pair("headers", HasSubstr(R"("Content-Length":"48")")),
                  Pair("code", "200"), Pair("team_id", std::to_string(DataManager::Instance().GetUser().id)),
                  Pair("token", DataManager::Instance().ApiToken()), Pair("APP_VERSION", _),
                  Pair("DEVICE_PLATFORM", _)));
  EXPECT_THAT(PopUp(), MatchesRegex("Sorry!.*E ID: " + report.Field("uuid") + ".T: " + report.Field("time_utc")));
  EXPECT_EQ(TakeErrors().size(), 5);

  driver.Tap("text:Reload");
  driver.Wait(1);
  EXPECT_EQ(told, "success");
}

TEST_F(ReplyHooksTest, ComposesTheMaintenanceNoticeEvenForASilentRequest) {
  // Without a double bar the message is shown as it stands. With one it is split at single bars as
  // well, empty parts are dropped, and the rest is translated and joined by a line holding one
  // space: "a|b||c" gives three parts. "|||" leaves none, so the default notice appears.
  const std::pair<const char*, const char*> cases[] = {{"Game/Retry||Game/Connecting", "Retry\n \nConnecting"},
                                                       {"Game/Retry|Game/Connecting", "Game/Retry|Game/Connecting"},
                                                       {"a|b||c", "a\n \nb\n \nc"},
                                                       {"|||", kMaintenance}};
  for (const auto& [message, shown] : cases) {
    server.Answer(kPath, Fault::Maintenance(message), 1);
    APICallManager::Instance()->PostSilent(kPath);
    driver.Wait(1);
    EXPECT_EQ(PopUp(), shown);
  }
}

TEST_F(ReplyHooksTest, DeprecationComesBeforeAllElse) {
  // The notice comes although the flag is false. min_version is still taken over from this reply,
  // but the balance is not.
  server.Answer(kPath,
                Fault::Reply(200, R"({"version_deprecated":false,"min_version":7,"backup":1,"user":{"cash":1}})"));
  Ask();
  EXPECT_THAT(PopUp(), HasSubstr("out of date"));
  EXPECT_EQ(CurrentPage(), PageState::VERSIONDEPRECATED);
  EXPECT_EQ(DataManager::Instance().LATESTAPPVERSION(), 7);
  EXPECT_NE(DataManager::Instance().CASH(), 1);
}

TEST_F(ReplyHooksTest, BalancesAndAlertsReachTheTopBar) {
  const DataManager& session = DataManager::Instance();
  server.Answer(kPath, Fault::Reply(200, R"({"user":{"cash":987,"credits":5000000000,
      "tokens":{"youth":1,"ladder":2,"training":3},"alerts":{"shop":1}}})"),
                1);
  // A null or a missing value leaves the old one, while zero replaces it: cash stays 987, and the
  // tokens 1, 2, 3 become 1, 0, 3, read below as "103". The shop's mark stays too.
  server.Answer(kPath, Fault::Reply(200, R"({"user":{"cash":null,"tokens":{"ladder":0}}})"));
  Ask();
  Ask();
  EXPECT_EQ(session.CREDITS(), 5'000'000'000);
  EXPECT_THAT(driver.Text("cash/amount"), HasSubstr("987"));
  EXPECT_EQ(
      driver.Text("youthTokens/amount") + driver.Text("ladderTokens/amount") + driver.Text("trainingTokens/amount"),
      "103");
  EXPECT_TRUE(driver.Sees("storeBtn/mark"));
}

TEST_F(ReplyHooksTest, TheHooksAreThereExactlyWhileTheAppManagerIsEnabled) {
  // One 500 for each Ask. The first passes without pop-up or callback while the manager is
  // disabled, so the fail callback depends on its hooks too.
  server.Answer(kPath, Fault::Status(500), 2);
  server.Answer("notice", Fault::Maintenance());
  AppManager::Instance()->SetEnabled(false);
  APICallManager::Instance()->Post("notice");
  Ask();
  EXPECT_EQ(PopUp() + told, "");
  AppManager::Instance()->SetEnabled(true);
  Ask();
  EXPECT_EQ(told, "fail()");
  TakeErrors();
}

}  // namespace
}  // namespace vexa
