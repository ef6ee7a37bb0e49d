// The error log file, and the developers' two dialogs.

#include <filesystem>

#include "engine/platform/Files.h"
#include "game/app/DataManager.h"
#include "game/app/ErrorLoggingManager.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

constexpr const char* kLogFile = "cache/error_logs.txt";

class DiagnosticsTest : public GameTest {
 protected:
  DiagnosticsTest() { LogIn(); }
  ~DiagnosticsTest() override { TakeErrors(); }

  void Show(ModalType dialog) {
    ModalManager::Instance()->SetModalAndShow(dialog);
    driver.Wait(0.5);
  }
};

TEST_F(DiagnosticsTest, AnAdminsErrorsOutlastTheRunUntilTheyAreCleared) {
  Log::Error("a player's");
  DataManager::Instance().GetUser().isAdmin = true;
  Log::Warning("harmless");
  driver.PauseFor(kStartUtc + 5.2 - Clock::Utc());
  Log::Error("<b>first");
  driver.PauseFor(3600);
  Guard("a step", [] { throw std::runtime_error("second"); });
  EXPECT_EQ(Files::Read(kLogFile),
            "15-06-2025   13:00:05 \nEXCEPTION: second\na step\n15-06-2025   12:00:05 \nERROR: <b>first\n\n");

  Restart();
  LogIn();
  Show(ModalType::ERRORLOGGINGTEST);
  EXPECT_THAT(driver.Text("log"), testing::HasSubstr("ERROR: <b>first"));
  EXPECT_EQ(driver.Text("errorAmount"), "Amount: 2");
  driver.Tap("clearButton");
  EXPECT_EQ(driver.Text("log") + ", " + driver.Text("errorAmount"), "No Errors found, Amount: 0");
  EXPECT_FALSE(Files::Exists(kLogFile));
  driver.Tap("closeBtn");
  driver.WaitUntilGone("ErrorLoggingTest_Modal");
}

TEST_F(DiagnosticsTest, TheLogIsReplacedWholeAndNeverWrittenInPlace) {
  DataManager::Instance().GetUser().isAdmin = true;
  Log::Error("first");
  const std::string before = ErrorLoggingManager::Instance()->ReturnErrorFileContent();
  std::filesystem::create_hard_link(data.Path() + "/" + kLogFile, data.Path() + "/same-file");
  Log::Error("second");
  EXPECT_EQ(Files::Read("same-file"), before);
  EXPECT_EQ(ErrorLoggingManager::Instance()->ReturnErrorAmount(), 2);
}

TEST_F(DiagnosticsTest, TheStatisticsGroupCallsByTheirTime) {
  for (const int seconds : {5, 40}) {
    const std::string path = Format("after-{0}", seconds);
    // The reply is handed over a frame after it falls due.
    server.Answer(path, server::Fault::Reply(seconds == 5 ? 200 : 500, "{}").After(seconds - 0.01));
    APICallManager::Instance()->PostSilent(path);
    driver.Wait(seconds + 1);
  }
  Show(ModalType::APICALLSTATSTEST);
  EXPECT_THAT(driver.Text("countList"),
              testing::EndsWith(
                  "\n1-5 seconds : 0\n5-10 seconds : 1\n10-15 seconds : 0\n15-30 seconds : 0\n>30 seconds : 1\n"));
  EXPECT_THAT(driver.Text("log"), testing::StartsWith("0-1 seconds:\napi url : public/connect | time : 0.03"));
  EXPECT_THAT(driver.Text("log"),
              testing::EndsWith(
                  "\n\n5-10 seconds:\napi url : after-5 | time : 5 | code : 200 | retry count : 0 | success : True\n"
                  "\n>30 seconds:\napi url : after-40 | time : 40 | code : 500 | retry count : 0 | success : False\n"));
}

}  // namespace
}  // namespace vexa
