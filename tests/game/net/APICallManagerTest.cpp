// The client alone: no scene, and hooks that only take notes.

#include "game/net/APICallManager.h"

#include <set>

#include "engine/platform/Settings.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/net/APICallStatManager.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::ElementsAre;
using testing::Field;
using testing::Pair;

class APICallManagerTest : public GameTest {
 protected:
  APICallManagerTest() {
    APICallManager::OnApiError().Add(
        [this](APICallManager::ErrorType type, const std::shared_ptr<APIRequest>&) { outcome += NameOf(type); });
  }

  static std::set<std::string> IdsOf(const std::vector<server::Request>& requests) {
    std::set<std::string> ids;
    for (const server::Request& request : requests) ids.insert(request.id);
    return ids;
  }

  Ref<APICallManager> api = APICallManager::Instance();
  std::string outcome;
  const APICallManager::SuccessCallback succeed = [this](const Json&) { outcome += "success"; };
  const APICallManager::FailCallback fail = [this](const std::string&) { outcome += "fail"; };
  const Fault good = Fault::Reply(200, R"({"data":{}})");
};

TEST_F(APICallManagerTest, FramesFormsAndJsonBodies) {
  server.Answer("path", good);
  api->Post({{"token", "mine"}, {"name", "Ä & b=c"}}, "path");
  DataManager::Instance().SetApiToken("secret");
  api->Post({{"token", "mine"}, {"id", ""}}, "path");
  api->Post("path");
  api->PostSilent(ParseJson(R"({"ids":[1,2]})"), "path");

  const std::vector<server::Request> sent = server.Requests("path");
  const auto version = Pair("APP_VERSION", "1000030"), platform = Pair("DEVICE_PLATFORM", "Linux");
  ASSERT_EQ(sent.size(), 4);
  EXPECT_THAT(sent[0].fields, ElementsAre(Pair("token", "mine"), Pair("name", "Ä & b=c"), version, platform));
  EXPECT_THAT(sent[1].fields, ElementsAre(Pair("token", "secret"), Pair("id", ""), version, platform));
  EXPECT_THAT(sent[2].fields, ElementsAre(Pair("token", "secret"), version, platform));
  EXPECT_EQ(sent[2].method, "POST");
  EXPECT_EQ(sent[3].method, "PUT");
  EXPECT_EQ(sent[3].contentType, "application/json");
  EXPECT_EQ(sent[3].body, R"({"ids":[1,2],"token":"secret","APP_VERSION":"1000030","DEVICE_PLATFORM":"Linux"})");
  EXPECT_EQ(IdsOf(sent).size(), 4);
}

TEST_F(APICallManagerTest, ResendsByItsRuleAndTellsEachOutcomeOnce) {
  const struct {
    const char* path;
    Fault fault;
    int times;
    size_t sends;
    const char* outcome;
  } cases[] = {
      {"500", Fault::Status(500), 9, 1, "CALL_ERROR"},
      {"403", Fault::Status(403), 9, 1, "CALL_ERROR"},
      {"404-then-well", Fault::Status(404), 3, 4, "success"},
      {"503", Fault::Status(503), 4, 4, "CALL_ERROR"},
      {"empty", Fault::EmptyBody(), 4, 4, "CALL_ERROR"},
      {"dropped", Fault::Drop(), 1, 2, "success"},
      {"garbage", Fault::Garbage(), 1, 1, "PARSE_ERROR"},
      {"array", Fault::Reply(200, "[1]"), 1, 1, "PARSE_ERROR"},
      {"an-hour-late", good.After(3600), 1, 1, "success"},
      {"9-MB", Fault::Reply(200, '"' + std::string(9 << 20, 'x') + '"'), 1, 2, "success"},
  };
  for (const auto& each : cases)
    for (const bool silent : {false, true}) {
      const std::string path = Format("{0}/{1}", each.path, silent);
      SCOPED_TRACE(path);
      outcome.clear();
      server.Answer(path, each.fault, each.times);
      server.Answer(path, good);
      silent ? api->PostSilent(path, succeed, fail) : api->Post(path, succeed, fail);
      driver.PauseFor(3600);
      driver.Wait(1);

      const std::vector<server::Request> sent = server.Requests(path);
      ASSERT_EQ(sent.size(), each.sends);
      if (sent.size() > 2) EXPECT_NEAR(sent[2].time - sent[1].time, 0.1 + 1 / 30., 0.001);
      EXPECT_EQ(outcome, silent && each.outcome != std::string("success") ? "" : each.outcome);
    }
}

TEST_F(APICallManagerTest, ARequestThatIsSentOnceGetsItsResendsAfterAReset) {
  server.Answer("path", Fault::Status(404));
  api->PostNoRepost({}, "path");
  driver.Wait(1);
  EXPECT_EQ(server.Requests("path").size(), 1);

  api->CurrentRequest()->Reset();
  api->RetryRequest(api->CurrentRequest());
  driver.Wait(1);
  EXPECT_EQ(server.Requests("path").size(), 5);
  EXPECT_EQ(IdsOf(server.Requests("path")).size(), 1);
}

TEST_F(APICallManagerTest, ARetryTakesThePlaceOfAnAttemptThatHangs) {
  server.Answer("path", good.After(2), 2);
  api->Post("path", succeed);
  driver.Wait(1);
  api->RetryRequest(api->CurrentRequest());
  driver.Wait(5);
  EXPECT_EQ(outcome, "success");
  EXPECT_EQ(server.Requests("path").size(), 2);
}

TEST_F(APICallManagerTest, SettingsInTurnWaitForTheOneBeforeUnlessThatCanNeverBeSentAgain) {
  server.Answer("second", good);
  server.Answer("first", good.After(2), 1);
  server.Answer("first", Fault::Status(500), 1);
  for (const char* ending : {"successsuccess", "CALL_ERRORsuccess"}) {
    outcome.clear();
    server.ForgetRequests();
    for (const char* path : {"first", "second"}) api->PostInTurn("place", {}, path, succeed);
    if (ending[0] == 's') {
      driver.Wait(1);
      EXPECT_EQ(server.Requests("second").size(), 0);
    }
    driver.Wait(2);
    EXPECT_EQ(outcome, ending);
  }
}

TEST_F(APICallManagerTest, ADeedWaitsForSettingsAndIsLeftOutIfItsCallerGoesMeanwhile) {
  server.Answer("setting", good.After(2));
  server.Answer("deed", good);
  for (const bool goes : {false, true}) {
    server.ForgetRequests();
    const Ref<Object> page = Object::Create("page");
    api->PostSetting("colour", {}, "setting");
    api->PostDeed("purchase", {}, "deed", {page.Get(), [](const Json&) {}});
    driver.Wait(1);
    if (goes) page->Destroy();
    EXPECT_EQ(server.Requests("deed").size(), 0);
    driver.Wait(2);
    EXPECT_EQ(server.Requests("deed").size(), goes ? 0 : 1);
  }
}

TEST_F(APICallManagerTest, WhatStaysSilentAfterItsPageHasGoneIsGivenUpOnceOthersWaitForIt) {
  server.Answer("next", good);
  for (const bool isSetting : {false, true}) {
    const std::string lost = isSetting ? "setting" : "deed";
    SCOPED_TRACE(lost);
    outcome.clear();
    server.Answer(lost, Fault::Never());
    isSetting ? api->PostSetting("colour", {}, lost, succeed) : api->PostDeed("colour", {}, lost, succeed);
    api->PostAfter("colour", {}, "next", succeed);
    driver.Wait(20);
    EXPECT_EQ(outcome, "") << "there the player is asked";
    api->LeavePage();
    driver.Wait(isSetting ? 8.1 : 0.1);
    EXPECT_EQ(outcome, "success");
    EXPECT_EQ(server.Requests(lost).size(), isSetting ? 2 : 1) << "only a setting gets another chance";
  }
}

TEST_F(APICallManagerTest, TheDataHookComesFirstEvenForACallerThatIsGone) {
  server.Answer("*", good);
  APICallManager::OnApiData() = [this](const Json&, APIRequest& request) {
    outcome += request.apiFunction + " ";
    if (request.apiFunction == "throws") throw std::runtime_error("no");
    return request.apiFunction != "stopped";
  };
  const Ref<Object> page = Object::Create("page");
  api->Post("orphan", {page.Get(), [this](const Json&) { outcome += "called"; }});
  page->Destroy();
  for (const char* path : {"stopped", "throws", "passes"}) api->Post(path, succeed, fail);
  api->Post("fails", [](const Json& reply) { Read<int>(reply, "data"); });
  driver.WaitFrames();
  EXPECT_EQ(outcome, "orphan stopped throws SUCCESS_ERRORpasses successfails SUCCESS_ERROR");
}

TEST_F(APICallManagerTest, RecordsEachAttemptWithItsOwnOutcome) {
  server.Answer("path", Fault::Status(404), 1);
  server.Answer("path", Fault::EmptyBody(), 1);
  server.Answer("path", good.After(2));
  api->Post("path");
  driver.Wait(3);

  const std::vector<APICallStats>& stats = APICallStatManager::Instance()->Stats();
  const auto attempt = [](int retries, int code, bool succeeded) {
    return AllOf(Field(&APICallStats::retryCount, retries), Field(&APICallStats::responseCode, code),
                 Field(&APICallStats::callSucceded, succeeded));
  };
  ASSERT_THAT(stats, ElementsAre(attempt(0, 404, false), attempt(1, 200, false), attempt(2, 200, true)));
  EXPECT_NEAR(stats[2].callbackTime, 2, 0.07);
  EXPECT_EQ(stats[2].timestamp, kStartUtc + 2);
}

TEST_F(APICallManagerTest, ItsLogKeepsOnlyTheWordsOfAnErrorPage) {
  Settings::Set("debug-api", "on");
  server.Answer("path", Fault::Reply(500, "<html><HEAD>\n<title>x</title></head>\n  <body>\n <b>1 < 2\n</body>"));
  api->Post("path");
  driver.WaitFrames();
  EXPECT_THAT(TakeErrors().back(), testing::EndsWith("text: [HEAD REMOVED]\n1 < 2 "));
}

TEST_F(APICallManagerTest, AddressesAreSecureUnlessTheySayOtherwise) {
  const auto base = [] { return Config::URL_PROTOCOL() + Config::API_URL(); };
  Settings::Set("api-url", "game.example/api/");
  Settings::Set("test-api-url-2", "http://localhost:81/api");
  Config::Testing().DEV_SERVER = Config::DEV_SERVERS::TEST_SERVER2;
  EXPECT_EQ(base(), "https://game.example/api");
  Config::Testing().ENABLE_TEST_SERVER = true;
  EXPECT_EQ(base(), "http://localhost:81/api");
}

}  // namespace
}  // namespace vexa
