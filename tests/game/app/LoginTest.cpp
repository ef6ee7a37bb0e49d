// From the start of the app to its first page.

#include <filesystem>

#include "engine/assets/Template.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Settings.h"
#include "engine/ui/CanvasGroup.h"
#include "game/app/AppInitializer.h"
#include "game/app/AppManager.h"
#include "game/app/DataManager.h"
#include "game/app/login/LoginManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/Slide.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/TutorialSteps.h"

namespace vexa {
namespace {

namespace fs = std::filesystem;
using server::Fault;
using testing::HasSubstr;

class LoginTest : public GameTest {
 protected:
  LoginTest() : GameTest(Device::New) {}

  std::int64_t GiveDeviceATeam() {
    Preferences::SetText("user_login_token", "known-token");
    return server.AddTeam("known-token");
  }
  size_t Connects() const { return server.Requests("public/connect").size(); }
};

TEST_F(LoginTest, ANewDeviceMakesItsTokenAndIsKnownByItAfterARestart) {
  Start();
  driver.WaitFor("Connecting_Page");
  const double pageCame = Clock::Utc();
  EXPECT_EQ(Clock::Frame(), 7);
  WaitForPage(PageState::INTROVIDEO);
  driver.Wait(15);

  const std::string token = Preferences::Text("user_login_token");
  EXPECT_THAT(token, testing::MatchesRegex("[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}"));
  ASSERT_EQ(Connects(), 1);
  EXPECT_EQ(server.Requests("public/connect")[0].Field("token"), token);
  EXPECT_NEAR(server.Requests("public/connect")[0].time - pageCame, 0.5, 0.001);
  EXPECT_FALSE(LoginManager::Instance().IsConnected);

  const std::int64_t team = server.AddTeam(token);
  Restart(3600);
  WaitForPage(PageState::HOME);
  EXPECT_EQ(server.Requests("public/connect").at(1).Field("token"), token);
  EXPECT_EQ(DataManager::Instance().GetUser().id, team);
  EXPECT_GT(DataManager::Instance().CASH(), 0);
  EXPECT_TRUE(LoginManager::Instance().IsConnected);
  EXPECT_EQ(driver.Text("ladderBtn/tokenCountTxt"), Format("{0}/5", DataManager::Instance().LADDERTOKENS()));
  EXPECT_EQ(PageManager::Instance()->GetHistoryString(5), "HOME");
}

TEST_F(LoginTest, TheTitleStaysUntilTheHomePageIsReady) {
  GiveDeviceATeam();
  server.Answer("public/connect", Fault::Late(3), 1);
  Start();
  driver.WaitFor("Connecting_Page");
  driver.Wait(0.3);
  EXPECT_FALSE(driver.Sees("titleBackground"));
  for (const char* dots : {".", "..", "...", "", "."}) {
    EXPECT_EQ(driver.Text("dots"), dots);
    driver.Wait(0.5);
  }
  driver.WaitUntilGone("Connecting_Page");
  driver.WaitFrames();
  EXPECT_TRUE(driver.Sees("titleBackground"));
  EXPECT_FALSE(driver.Sees("bomb"));
}

TEST_F(LoginTest, AnUnusableLoginOffersARetryThatIsSentAtOnce) {
  GiveDeviceATeam();
  const std::pair<const char*, Fault> cases[] = {
      {"token rejected", Fault::Status(403)},
      {"no data", Fault::Reply(200, R"({"error":"banned"})")},
      {"no user", Fault::Reply(200, R"({"data":{"success":true}})")},
      {"a user of another kind", Fault::Reply(200, R"({"data":{"success":true,"user":{"id":[]}}})")},
      {"garbage", Fault::Garbage()},
  };
  for (const auto& [name, fault] : cases) {
    SCOPED_TRACE(name);
    server.ForgetRequests();
    server.Answer("public/connect", fault, 1);
    Restart();
    driver.Wait(20);
    EXPECT_EQ(Connects(), 1);
    EXPECT_THAT(driver.Text("Connecting_Page"), AllOf(HasSubstr("Connection failed"), Not(HasSubstr("Connecting"))));
    EXPECT_FALSE(driver.Sees("overallErrorHolder"));

    const Vec2 retry = driver.PointOf("retryConnectBtn");
    driver.Tap("retryConnectBtn");
    EXPECT_EQ(Connects(), 2);
    driver.Tap(retry);
    WaitForPage(PageState::HOME);
    EXPECT_EQ(Connects(), 2);
    TakeErrors();
  }
}

TEST_F(LoginTest, AFailedOrEndlessLoginIsSentAgainFromThePopUp) {
  GiveDeviceATeam();
  const struct {
    Fault fault;
    double seconds;
    const char* message;
  } cases[] = {{Fault::Status(404), 0.5, "Oops"},
               {Fault::Never(), 10, "longer than usual"},
               {Fault::Reply(200, R"({"data":{}})"), 10, "longer than usual"}};
  for (const auto& [fault, seconds, message] : cases) {
    SCOPED_TRACE(message);
    server.ForgetRequests();
    server.Answer("public/connect", fault, 1);
    server.Answer("public/connect", Fault::Late(1), 1);
    Restart();
    driver.WaitFor("Connecting_Page");
    const double pageCame = Clock::RealTime();
    driver.WaitFor("overallErrorHolder");
    EXPECT_NEAR(Clock::RealTime() - pageCame, seconds, 0.1);
    driver.Wait(1);
    EXPECT_THAT(driver.Text("generalErrorMessageTxt"), HasSubstr(message));
    EXPECT_FALSE(driver.Sees("homeButton") || driver.Sees("retryConnectBtn"));
    EXPECT_EQ(driver.Text("userIDTxt"), "user id: 0");
    EXPECT_EQ(Connects(), 1);

    driver.Tap("text:Reload");
    driver.Wait(0.5);
    EXPECT_FALSE(driver.Sees("connectionErrorHolder"));
    WaitForPage(PageState::HOME);
    EXPECT_EQ(Connects(), 2);
    TakeErrors();
  }
}

TEST_F(LoginTest, PreferencesThatCannotBeReadNeverCostTheTeam) {
  const std::int64_t team = GiveDeviceATeam();
  Reopen();
  // Unlike missing rights, a link to itself stops the superuser too.
  const std::string file = data.Path() + "/preferences.txt";
  fs::rename(file, file + ".aside");
  fs::create_symlink(file, file);
  Start();
  driver.Wait(20);
  EXPECT_EQ(Connects(), 0);
  ASSERT_TRUE(fs::is_symlink(file));
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("can't read")));

  fs::rename(file + ".aside", file);
  driver.Tap("retryConnectBtn");
  WaitForPage(PageState::HOME);
  EXPECT_EQ(DataManager::Instance().GetUser().id, team);
}

TEST_F(LoginTest, OnADiskThatRefusesToSaveOnlyAKnownTokenLogsIn) {
  const std::string obstacle = data.Path() + "/preferences.txt.unfinished~";
  fs::create_directory(obstacle);
  Start();
  driver.Wait(2);
  EXPECT_THAT(driver.Text("connectionErrorHolder"), HasSubstr("can't save"));
  EXPECT_EQ(Connects(), 0);

  fs::remove(obstacle);
  driver.Tap("retryConnectBtn");
  WaitForPage(PageState::INTROVIDEO);
  server.AddTeam(DataManager::Instance().ApiToken());
  fs::create_directory(obstacle);
  Restart();
  WaitForPage(PageState::HOME);
  EXPECT_THAT(TakeErrors(), Each(HasSubstr("can't write")));
  fs::remove(obstacle);
}

TEST_F(LoginTest, ANewDeviceIsLedToItsOnboarding) {
  const struct {
    bool hasTutorial, skipVideo;
    PageState page;
    int introShown;
  } cases[] = {{false, true, PageState::LOGOCREATOR, -1},
               {true, true, PageState::CONNECTING, 0},
               {true, false, PageState::CONNECTING, 1}};
  for (const auto& [hasTutorial, skipVideo, page, introShown] : cases) {
    const std::string reply = R"({"data":{"success":false,"skip_video":)" + ToJsonText(skipVideo) + "}}";
    AnswerOnce("public/connect", reply);
    Restart();
    const Ref<TutorialManager> tutorial = TutorialManager::Instance();
    const char* twoSteps = "<repeat count='2'><use template='Tutorial/Steps/None' pageState='CONNECTING'/></repeat>";
    UseTutorialSteps(hasTutorial ? twoSteps : "");
    driver.Wait(2);

    EXPECT_EQ(CurrentPage(), page);
    EXPECT_EQ(Preferences::Int("introShown", -1), introShown);
    EXPECT_EQ(bool(tutorial->CurrentStep), hasTutorial);
    if (hasTutorial) EXPECT_EQ(tutorial->Tutorials[1]->LogOnComplete, skipVideo);
  }

  LoginManager::Instance().OnUserData(*ParseJson(R"({"id":7})"), false);
  LoginManager::Instance().OnUserData(*ParseJson(R"({"id":8,"facebook_id":"123"})"), true);
  EXPECT_FALSE(Preferences::Has("7:introShown"));
  EXPECT_EQ(Preferences::Int("8:introShown"), 1);
  EXPECT_TRUE(DataManager::Instance().FacebookIsConnected());
}

TEST_F(LoginTest, TheSlideAndTheHarnessLogInToo) {
  GiveDeviceATeam();
  LogIn();
  const Ref<Object> holder = driver.Get("feedbackCanvas");
  server.Answer("public/connect", Fault::Reply(200, "{}"), 2);

  const Ref<Object> harness = Template::Parse(R"(
      <image name="harness" size="100"><ConnectTest/><Button onClick="ConnectTest.OnShow"/>
        <text name="ConnectingText" text="Game/Connecting"><CanvasGroup/></text><text name="dots"><CanvasGroup/></text>
      </image>)")
                                  ->Instantiate(holder);
  driver.Tap(harness);
  driver.Wait(1);
  EXPECT_EQ(Connects(), 2);
  EXPECT_EQ(harness->Find("ConnectingText")->Get<CanvasGroup>()->Alpha(), 0);

  const Ref<Slide> slide = Template::Parse(R"(
      <object><Connecting_Slide/><use template="Controls/MainButton" name="retryConnect"/></object>)")
                               ->Instantiate<Slide>(holder);
  slide->OnShow();
  EXPECT_FALSE(driver.Sees("retryConnect"));
  driver.Wait(1);
  driver.Tap("retryConnect");
  EXPECT_EQ(Connects(), 4);
}

TEST_F(LoginTest, TheTestingModeOpensItsPageWithItsTokenAndServer) {
  for (const bool testServer : {false, true}) {
    Reopen();
    Settings::Set("test-api-url-1", server.ApiUrl() + "second");
    const Ref<AppInitializer> start = Start();
    start->isTestingMode = start->isTestOptionSpecific = start->enableAdminSimulation = true;
    start->testPageStateSpecific = PageState::NOTIMPLEMENTED;
    start->token = "typed";
    start->enableTestServer = testServer;
    WaitForPage(PageState::NOTIMPLEMENTED);
    APICallManager::Instance()->PostSilent("ping");

    EXPECT_EQ(server.Requests(testServer ? "second/ping" : "ping").at(0).Field("token"), "typed");
    EXPECT_EQ(Config::ADMIN(), testServer);
  }
  EXPECT_EQ(Connects(), 0);
}

TEST_F(LoginTest, TheAppManagerNotesTheStartAndASmallDevice) {
  for (const auto& [megabytes, isLowEnd] : {std::pair{0, false}, {512, true}, {513, false}}) {
    Reopen();
    DeviceInfo::SetMemoryMegabytes(megabytes);
    EXPECT_EQ(AppManager::Instance()->IsLowEndDevice(), isLowEnd) << megabytes;
  }
  driver.Wait(1);
  EXPECT_FALSE(Object::Create("second")->Add<AppManager>());
  EXPECT_EQ(Preferences::Text("appresumex"), "133944624000000000");
}

TEST_F(LoginTest, TheTokenIsNeverLoggedOrShownAndOnlyItsOwnerCanReadIt) {
  GiveDeviceATeam();
  Settings::Set("debug", "on");
  Settings::Set("debug-api", "on");
  LogIn();
  DataManager::Instance().GetUser().isAdmin = true;
  for (const Fault& echo : {Fault::Reply(500, "bad: known-token"), Fault::Reply(200, R"({"known-token)")}) {
    server.Answer("echo", echo, 1);
    APICallManager::Instance()->Post("echo");
    driver.Wait(1);
  }
  driver.Tap("expandButton");
  driver.Wait(1);

  ASSERT_THAT(TakeErrors(), Contains(HasSubstr("bad: ")));
  for (const LogEntry& entry : log) EXPECT_THAT(entry.text + entry.stack, Not(HasSubstr("known-token")));
  EXPECT_THAT(driver.Text(""), Not(HasSubstr("known-token")));
  using enum fs::perms;
  for (const auto& file : fs::recursive_directory_iterator(data.Path()))
    EXPECT_EQ(file.status().permissions() & (group_all | others_all), none) << file;
}

}  // namespace
}  // namespace vexa
