// Deeds that wait for their reply without a load screen, on a network that has fallen silent.

#include "game/net/APICallManager.h"
#include "server/world/World.h"
#include "tests/game/ui/framework/ProbeTest.h"

namespace vexa {
namespace {

using server::Fault;

constexpr const char *kReload = "errorMessageManager/generalButton", *kHome = "errorMessageManager/homeButton";

struct Deed {
  const char* name;
  PageState page;
  const char* button;
  const char* path;
  /// What is on the screen once it is done.
  const char* sign;
  int pointsClaimed = 810;
};

class SilentNetworkTest : public GameTest, public testing::WithParamInterface<Deed> {
 protected:
  SilentNetworkTest() {
    server.Change([](server::World& world) {
      world.teams[0].ladder = {815, 815};
      LadderRecordOf(world, world.teams[0]).rewardsClaimed = GetParam().pointsClaimed / 10;
    });
    LogInWithoutMatches();
  }

  /// Leaves the pop-up open.
  void DoInVain() {
    const Deed& deed = GetParam();
    Open(deed.page);
    driver.Wait(2);
    server.ForgetRequests();
    server.Answer(deed.path, Fault::Never(), 1);
    driver.Tap(deed.button);
    driver.WaitUntil([&] { return !server.Requests(deed.path).empty(); });
    driver.Wait(9.9);
    EXPECT_FALSE(driver.Sees(kReload));
    driver.Wait(0.8);
    EXPECT_TRUE(driver.Sees(kReload));
  }

  void ExpectItDone(size_t sends) {
    driver.WaitFor(GetParam().sign);
    driver.Wait(11);
    EXPECT_FALSE(driver.Sees(kReload) || IsLoading());
    EXPECT_EQ(server.Requests(GetParam().path).size(), sends);
  }
};

INSTANTIATE_TEST_SUITE_P(Deeds, SilentNetworkTest,
                         testing::Values(Deed{"Claim", PageState::TOURNAMENTS_LADDER, "claimRewardMatchBtn",
                                              "ladder/claim-reward", "playLadderMatchBtn", 800},
                                         Deed{"Search", PageState::TOURNAMENTS_LADDER, "playLadderMatchBtn",
                                              "ladder/create-match", "MatchViewerV2_Page"},
                                         Deed{"Respin", PageState::YOUTH, "spinBtn", "youth/respin", "acceptSpinBtn"}),
                         [](const auto& test) { return test.param.name; });

TEST_P(SilentNetworkTest, ReloadSendsItAgain) {
  DoInVain();
  driver.Tap(kReload);
  ExpectItDone(2);
}

TEST_P(SilentNetworkTest, ALateReplyClosesThePopUp) {
  DoInVain();
  server.Mend();
  ExpectItDone(1);
}

TEST_P(SilentNetworkTest, HomeLeadsHomeForGood) {
  DoInVain();
  driver.Tap(kHome);
  WaitForPage(PageState::HOME);
  driver.Wait(11);
  EXPECT_FALSE(driver.Sees(kReload));
}

class UnansweredRequestTest : public ProbeTest {
 protected:
  Ref<APICallManager> api = APICallManager::Instance();
};

TEST_F(UnansweredRequestTest, OneReloadSendsAllThatAreLostAndKeepsTheirDialog) {
  for (const char* path : {kQuery, kPurchase}) server.Answer(path, Fault::Never(), 1);
  Modals().SetModalAndShow(kDialog);
  int answers = 0;
  const APICallManager::SuccessCallback count = {&Modals().CurrentModal()->GetObject(),
                                                 [&](const Json&) { ++answers; }};
  api->Post(kQuery, count);
  driver.Wait(0.2);
  api->Post(kPurchase, count);
  driver.WaitFor(kReload);
  driver.Wait(0.6);
  driver.Tap(kReload);
  driver.Wait(11);
  EXPECT_EQ(answers, 2);
  EXPECT_TRUE(Modals().CurrentModal());
  EXPECT_FALSE(Popup().IsVisible() || LoadScreen().IsLoadScreenShown());
}

TEST_F(UnansweredRequestTest, NobodyIsToldOfWhatNobodyWaitsFor) {
  server.Answer(kQuery, Fault::Never());
  const Ref<Object> caller = Object::Create("caller");
  api->Post(kQuery, {caller.Get(), [](const Json&) {}});
  caller->Destroy();
  api->PostSilent(kQuery, [](const Json&) {});
  api->Post(kQuery, [](const Json&) {});
  Open(A);
  driver.Wait(15);
  EXPECT_FALSE(Popup().IsVisible());
}

TEST_F(UnansweredRequestTest, PatienceCountsFromTheTapAlsoWhileADeedWaitsForASetting) {
  for (const char* path : {kQuery, kPurchase}) server.Answer(path, Fault::Late(9), 1);
  api->PostSetting("switch", {}, kQuery);
  driver.Wait(0.5);
  api->PostDeed("training", {}, kPurchase);
  driver.Wait(9.8);
  EXPECT_FALSE(Popup().IsVisible());
  driver.Wait(0.5);
  EXPECT_TRUE(Popup().IsVisible());
  driver.Wait(8);
  EXPECT_FALSE(Popup().IsVisible());
  EXPECT_EQ(server.Requests(kPurchase).size(), 1);
}

TEST_F(UnansweredRequestTest, ALoadScreenAndAnotherErrorPutItOff) {
  server.Answer(kQuery, Fault::Never());
  api->Post(kQuery);
  PageManager::ShowLoadingOverlay();
  driver.Wait(8);
  PageManager::HideLoadingOverlay();
  driver.Wait(8);
  Popup().PopError("Something else");
  driver.Wait(8);
  Popup().CloseError();
  driver.Wait(9);
  EXPECT_FALSE(Popup().IsVisible());
  driver.Wait(1.5);
  EXPECT_TRUE(Popup().IsVisible());
}

}  // namespace
}  // namespace vexa
