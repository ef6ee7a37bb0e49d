#include "game/app/DataManager.h"
#include "game/net/APICallManager.h"
#include "tests/game/ui/framework/ProbeTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::HasSubstr;
using ErrorType = ErrorMessageManager::ErrorType;

class ErrorPopupTest : public ProbeTest {
 protected:
  /// Also takes what the failure logged.
  void WaitForPopup() {
    driver.WaitFor("overallErrorHolder");
    driver.Wait(0.6);
    TakeErrors();
  }
};

TEST_F(ErrorPopupTest, EachKindOffersItsOwnWaysOut) {
  const struct {
    ErrorType type;
    bool reload, home, details;
  } cases[] = {{ErrorType::Maintenance, false, false, false}, {ErrorType::General, true, false, true},
               {ErrorType::PageLoad, true, true, false},      {ErrorType::CALL_ERROR, true, false, true},
               {ErrorType::NoConnection, true, false, true},  {ErrorType::VersionDeprecated, false, false, false}};
  for (const auto& [type, reload, home, details] : cases) {
    SCOPED_TRACE(NameOf(type));
    Popup().PopError("Message", nullptr, type, "Cause");
    driver.Wait(0.6);
    EXPECT_EQ(driver.Text("generalErrorMessageTxt"), "Message");
    EXPECT_EQ(driver.Text("userIDTxt"), Format("user id: {0}", DataManager::Instance().GetUser().id));
    EXPECT_EQ(driver.Sees("generalButton"), reload);
    EXPECT_EQ(driver.Sees("homeButton"), home);
    EXPECT_EQ(driver.Sees("expandButton"), details);
  }
}

TEST_F(ErrorPopupTest, ReloadSendsAFailedRequestAgain) {
  const struct {
    const char* what;
    Fault fault;
  } cases[] = {{"refused", Fault::Status(500)}, {"unreadable", Fault::Garbage()}, {"unanswered", Fault::Never()}};
  for (const auto& [what, fault] : cases) {
    SCOPED_TRACE(what);
    server.ForgetRequests();
    server.Answer(kQuery, fault, 1);
    Pages().ShowPage(A, PageOptions().Add("asks", kQuery));
    Modals().SetModalAndShow(kDialog);
    WaitForPopup();
    TakeSteps();
    driver.Tap("generalButton");
    driver.Wait(1);
    EXPECT_EQ(driver.Text("origin"), "answered");
    EXPECT_EQ(server.Requests(kQuery).size(), 2);
    EXPECT_THAT(TakeSteps(), testing::IsEmpty()) << "the page stays";
    EXPECT_FALSE(Popup().IsVisible() || Modals().CurrentModal() || LoadScreen().IsLoadScreenShown());
  }
}

TEST_F(ErrorPopupTest, ReloadNeverRepeatsAPurchaseThatWentThrough) {
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"the load screen timed out", [&] { driver.Tap("buy"); }},
      {"its reply couldn't be used",
       [] { APICallManager::Instance()->Post(kPurchase, [](const Json&) { throw std::runtime_error("broken"); }); }},
  };
  for (const auto& [what, buy] : cases) {
    SCOPED_TRACE(what);
    Open(A, PageOptions().Add("from", "the shop"));
    server.ForgetRequests();
    buy();
    WaitForPopup();
    TakeSteps();
    driver.Tap("generalButton");
    driver.Wait(1);
    EXPECT_EQ(server.Requests(kPurchase).size(), 1);
    EXPECT_THAT(TakeSteps(), testing::Contains("start A"));
    EXPECT_EQ(driver.Text("origin"), "the shop");
    EXPECT_EQ(History(), "A <- HOME");
    EXPECT_FALSE(Popup().IsVisible() || LoadScreen().IsLoadScreenShown());
  }
}

TEST_F(ErrorPopupTest, AnErrorWithoutARequestNeverSendsWhatFailedBefore) {
  Open(A);
  server.Answer(kPurchase, Fault::Status(500), 1);
  APICallManager::Instance()->Post(kPurchase);
  WaitForPopup();
  Popup().CloseError();
  Popup().PopError("Something else");
  TakeSteps();
  driver.Wait(0.6);
  driver.Tap("generalButton");
  driver.Wait(1);
  EXPECT_EQ(server.Requests(kPurchase).size(), 1);
  EXPECT_THAT(TakeSteps(), testing::Contains("start A"));
}

TEST_F(ErrorPopupTest, ReloadSendsAllThatFailedTogetherButOneOfTwoAlike) {
  server.Answer(kPurchase, Fault::Status(500), 2);
  server.Answer(kQuery, Fault::Status(500), 1);
  server.Answer("generate_204", Fault::Late(1));
  int answers = 0, toldTap = 0;
  const APICallManager::SuccessCallback count = [&](const Json&) { ++answers; };
  const Ref<APICallManager> api = APICallManager::Instance();
  for (int tap = 1; tap <= 2; ++tap) {
    api->Post({{"rarity", "5"}}, kPurchase, [&, tap](const Json&) { ++answers, toldTap = tap; });
    driver.Wait(0.2);
  }
  api->Post(kQuery, count);
  // Another one hangs, and its time-out must not take the place of what failed.
  server.Answer("staff/get", Fault::Never(), 1);
  api->Post("staff/get", count);
  WaitForPopup();
  driver.Wait(11);
  driver.Tap("generalButton");
  driver.Wait(1);
  EXPECT_EQ(answers, 3);
  EXPECT_EQ(toldTap, 2) << "the page of the first may have gone";
  EXPECT_EQ(server.Requests(kPurchase).size(), 3);
  EXPECT_FALSE(Popup().IsVisible() || LoadScreen().IsLoadScreenShown());
  TakeErrors();
}

TEST_F(ErrorPopupTest, ReloadSendsDeedsThatUndoOneAnotherAndWhatPartsOfAPageAsk) {
  std::string answers;
  const Ref<APICallManager> api = APICallManager::Instance();
  server.Answer(kPurchase, Fault::Never(), 1);
  server.Answer(kQuery, Fault::Never(), 2);
  for (const char* rarity : {"1", "2", "1"}) {
    api->PostInTurn("place", {{"rarity", rarity}}, kPurchase, [&, rarity](const Json&) { answers += rarity; });
    driver.Wait(0.2);
  }
  for (const char* part : {"a", "b"}) api->Post(kQuery, [&, part](const Json&) { answers += part; });
  WaitForPopup();
  driver.Wait(1);
  driver.Tap("generalButton");
  driver.Wait(1);
  std::ranges::sort(answers);
  EXPECT_EQ(answers, "112ab");
}

TEST_F(ErrorPopupTest, ReloadsLoadScreenGoesWithTheAnswerUnlessThatTakesItOver) {
  const Ref<APICallManager> api = APICallManager::Instance();
  const struct {
    const char* what;
    std::function<void()> onSuccess;
    bool staysAtFirst, staysForGood;
  } cases[] = {{"does nothing", [] {}, false, false},
               {"sends silently", [&] { api->PostSilent(kQuery); }, false, false},
               {"sends a further request", [&] { api->Post(kQuery), api->PostSilent("staff/get"); }, true, false},
               {"asks for it anew", [] { PageManager::ShowLoadingOverlay(); }, true, true},
               {"asks for a page", [] { Pages().ShowPage(B, PageOptions().Add("asks", kQuery)); }, true, false}};
  server.Answer(kQuery, Fault::Late(2));
  for (const auto& each : cases) {
    SCOPED_TRACE(each.what);
    server.Answer(kPurchase, Fault::Status(500), 1);
    api->Post(kPurchase, [&](const Json&) { each.onSuccess(); });
    WaitForPopup();
    driver.Tap("generalButton");
    driver.Wait(1);
    EXPECT_EQ(LoadScreen().IsLoadScreenShown(), each.staysAtFirst);
    driver.Wait(2);
    EXPECT_EQ(LoadScreen().IsLoadScreenShown(), each.staysForGood);
    LoadScreen().Hide(true);
  }
}

TEST_F(ErrorPopupTest, ReloadLeavesTheLoadScreenToAPageThatStillLoads) {
  server.Answer(kPurchase, Fault::Status(500), 1);
  server.Answer(kQuery, Fault::Late(3), 1);
  APICallManager::Instance()->Post(kPurchase);
  Pages().ShowPage(A, PageOptions().Add("asks", kQuery));
  WaitForPopup();
  driver.Wait(0.6);
  driver.Tap("generalButton");
  driver.Wait(1);
  EXPECT_EQ(server.Requests(kPurchase).size(), 2);
  EXPECT_TRUE(LoadScreen().IsLoadScreenShown());
  driver.Wait(3);
  EXPECT_FALSE(LoadScreen().IsLoadScreenShown());
  TakeErrors();
}

TEST_F(ErrorPopupTest, ReloadLeavesAPageThatCameAfterTheDeedAsItIs) {
  Open(A);
  server.Answer(kPurchase, Fault::Status(500).After(1), 1);
  APICallManager::Instance()->Post(kPurchase);
  Open(B);
  WaitForPopup();
  TakeSteps();
  driver.Tap("generalButton");
  driver.Wait(1);
  EXPECT_EQ(server.Requests(kPurchase).size(), 2);
  EXPECT_THAT(TakeSteps(), testing::IsEmpty());
}

TEST_F(ErrorPopupTest, AServerThatHangsAgainTimesOutAgain) {
  server.Answer(kQuery, Fault::Never());
  Pages().ShowPage(A, PageOptions().Add("asks", kQuery));
  WaitForPopup();
  driver.Tap("generalButton");
  driver.Wait(9);
  EXPECT_TRUE(LoadScreen().IsLoadScreenShown() && !Popup().IsVisible());
  driver.WaitFor("overallErrorHolder", 2);
  EXPECT_EQ(server.Requests(kQuery).size(), 2);
}

TEST_F(ErrorPopupTest, AfterHomeNoDeedWaitsForWhatThePlayerHasGivenUp) {
  const Ref<APICallManager> api = APICallManager::Instance();
  int answers = 0;
  const auto purchase = [&] { api->PostInTurn("place", {}, kPurchase, [&](const Json&) { ++answers; }); };
  server.Answer(kQuery, Fault::Never());
  server.Answer(kPurchase, Fault::Status(500), 2);
  // Old enough to be sent again together with what fails.
  api->Post(kQuery, [](const Json&) {});
  driver.Wait(9.5);
  purchase();
  for (const char* button : {"generalButton", "homeButton"}) {
    WaitForPopup();
    driver.Tap(button);
  }
  WaitForPage(PageState::HOME);
  purchase();
  driver.Wait(1);
  EXPECT_EQ(answers, 1);
}

TEST_F(ErrorPopupTest, APageThatIsOpenedAnewHasItsOwnTimeOut) {
  server.Answer(kQuery, Fault::Never());
  Pages().ShowPage(A, PageOptions().Add("asks", kQuery));
  driver.Wait(1);
  APICallManager::Instance()->Post(kPurchase);
  WaitForPopup();
  driver.Tap("generalButton");
  driver.Wait(9);
  EXPECT_TRUE(LoadScreen().IsLoadScreenShown() && !Popup().IsVisible());
  driver.WaitFor("overallErrorHolder", 2);
}

TEST_F(ErrorPopupTest, NothingLeadsPastMaintenance) {
  server.Answer(kQuery, Fault::Maintenance());
  Pages().ShowPage(A, PageOptions().Add("asks", kQuery));
  WaitForPopup();
  driver.Key("escape");
  PageManager::ShowLoadingOverlay();
  driver.Wait(11);
  PageManager::HideLoadingOverlay();
  driver.Wait(1);
  EXPECT_THAT(driver.Text("generalErrorMessageTxt"), HasSubstr("maintenance"));
  EXPECT_EQ(CurrentPage(), A);
}

TEST_F(ErrorPopupTest, DetailsUnfoldAndFoldAndANewErrorBeginsFolded) {
  const auto heightAfterTap = [&](double seconds) {
    driver.Tap("expandButton");
    driver.Wait(seconds);
    return driver.Get("animatingHolder")->Height();
  };
  Popup().PopError("Message", nullptr, ErrorType::General, "<b>Cause");
  EXPECT_EQ(heightAfterTap(0.6), 720);
  EXPECT_EQ(driver.Text("exceptionMessageTxt"), "<b>Cause");
  EXPECT_EQ(heightAfterTap(0.6), 230);
  EXPECT_FALSE(driver.Sees("exceptionMessageTxt"));

  heightAfterTap(0.1);
  Popup().PopError("Another");
  driver.Wait(1);
  EXPECT_EQ(driver.Get("animatingHolder")->Height(), 230);
  EXPECT_FALSE(driver.Sees("expandButton") || driver.Sees("exceptionMessageTxt"));
}

}  // namespace
}  // namespace vexa
