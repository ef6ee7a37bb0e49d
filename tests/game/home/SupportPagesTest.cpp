/*
 * Opens the help center and the version notice, taps their buttons and checks which links the app
 * hands over. The fixture sets a forum address and logs in first, so a test has only to open its
 * page, tap and then read the opened links and the collected errors.
 */
#include "engine/platform/AppEvents.h"
#include "engine/platform/Settings.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using testing::Each;
using testing::HasSubstr;
using testing::SizeIs;

class SupportPagesTest : public GameTest {
 protected:
  SupportPagesTest() {
    Settings::Set("forum-url", "https://forum.test");
    LogInWithoutMatches();
  }
};

TEST_F(SupportPagesTest, EveryHelpButtonOpensTheForumButOnlyOverHttps) {
  Open(PageState::HELP_CENTER);
  for (const char* button :
       {"goToRedditBtn", "btnUserGuide", "btnAskAQuestion", "btnReportBug", "btnProblemsWithPayment"})
    driver.Tap(button);
  driver.Wait(1);
  // The address is looked up again at the next tap. This sixth tap must add no link to the five of
  // the loop, and raise one error instead.
  Settings::Set("forum-url", "market://forum.test");
  driver.Tap("goToRedditBtn");
  EXPECT_THAT(AppEvents::OpenedLinks(), testing::AllOf(SizeIs(5), Each("https://forum.test")));
  EXPECT_THAT(TakeErrors(), SizeIs(1));
}

TEST_F(SupportPagesTest, TheUpdateNoticeCanBeUsedBelowItsPopUpButNotLeft) {
  // The fault's number 2030004 has to show as 2.3.4 in the notice, next to 1.0.30.
  server.Answer("message/get-messages", server::Fault::Deprecated(2030004));
  Open(PageState::SETTINGS);
  PageManager::Instance()->ShowPage(PageState::INBOX);
  WaitForPage(PageState::VERSIONDEPRECATED);
  driver.Wait(1);
  EXPECT_THAT(driver.Text("versionText"), testing::AllOf(HasSubstr("1.0.30"), HasSubstr("2.3.4")));
  driver.Tap("versionText");
  driver.Tap("goToRedditBtn");
  EXPECT_THAT(AppEvents::OpenedLinks(), SizeIs(1));
  driver.Key("escape");
  driver.Wait(1);
  EXPECT_EQ(CurrentPage(), PageState::VERSIONDEPRECATED);

  // With an error open, a tap on the button that worked a moment ago has to throw.
  PageManager::Instance()->errorMessageManager->PopError("trouble");
  EXPECT_THROW(driver.Tap("goToRedditBtn"), DriverError);
}

}  // namespace
}  // namespace vexa
