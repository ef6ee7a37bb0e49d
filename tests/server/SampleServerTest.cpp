#include <gmock/gmock.h>
#include <httplib.h>

#include <chrono>
#include <future>
#include <set>
#include <thread>

#include "tests/server/ServerTest.h"

namespace server {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::Pair;

constexpr char kForm[] = "application/x-www-form-urlencoded";

/// What a client got. A connection that broke has status 0 and the part of the body that came.
struct Got {
  int status = 0;
  std::string body;
  bool operator==(const Got&) const = default;
};

Got Send(const std::string& method, const std::string& url, const std::string& body = "",
         const std::string& contentType = kForm, std::chrono::milliseconds patience = 60s) {
  const std::size_t pathStart = url.find('/', std::size("http://"));
  httplib::Client client(url.substr(0, pathStart));
  client.set_read_timeout(patience);
  Got got;
  httplib::Request request;
  request.method = method;
  request.path = url.substr(pathStart);
  request.body = body;
  request.set_header("Content-Type", contentType);
  request.content_receiver = [&](const char* data, std::size_t size, std::uint64_t, std::uint64_t) {
    got.body.append(data, size);
    return true;
  };
  if (const httplib::Result result = client.send(request)) got.status = result->status;
  return got;
}

bool Eventually(const std::function<bool()>& holds) {
  for (const auto end = std::chrono::steady_clock::now() + 30s; std::chrono::steady_clock::now() < end;) {
    if (holds()) return true;
    std::this_thread::sleep_for(1ms);
  }
  return false;
}

class SampleServerTest : public ServerTest {
 protected:
  Got Post(const std::string& path, const std::string& form = "token=home-token") {
    return Send("POST", server.ApiUrl() + path, form);
  }
  /// The reply to a request that bears this id.
  Json PostAs(const std::string& id, const std::string& path) {
    const std::string url = server.ApiUrl();
    httplib::Client client(url.substr(0, url.rfind("/api/")));
    return Json::parse(client.Post("/api/" + path, {{"Idempotency-Key", id}}, "token=home-token", kForm)->body);
  }
  Got Download(const std::string& name) { return Send("GET", server.ContentUrl() + name); }
  std::future<Got> PostAside(const std::string& path) {
    return std::async(std::launch::async, [this, path] { return Post(path); });
  }
  bool ComesToHold(int count) {
    return Eventually([&] { return server.HeldCount() == count; });
  }
};

TEST_F(SampleServerTest, EachServiceAnswersAtItsAddressAndIsLoggedInOrder) {
  const struct {
    std::string method, url, logged;
    int status;
  } cases[] = {
      {"POST", server.ApiUrl() + "public/connect", "public/connect", 200},
      {"POST", server.ApiUrl() + "staff/get", "staff/get", 403},
      {"POST", server.ApiUrl() + "no/such-path", "no/such-path", 404},
      {"GET", server.ApiUrl() + "public/connect", "public/connect", 405},
      {"POST", server.PushUrl() + "register-device", "push/register-device", 200},
      {"POST", server.PushUrl() + "register", "push/register", 404},
      {"GET", server.ConnectivityUrl(), "generate_204", 204},
      {"GET", server.ContentUrl() + "missing.png", "content/missing.png", 404},
      {"GET", server.ContentUrl() + "/etc/passwd", "content//etc/passwd", 404},
      {"GET", server.ConnectivityUrl() + "/x", "/generate_204/x", 404},
  };
  for (const auto& c : cases) EXPECT_EQ(Send(c.method, c.url).status, c.status) << c.url;

  const std::vector<Request> log = server.Requests();
  ASSERT_EQ(log.size(), std::size(cases));
  for (std::size_t i = 0; i < log.size(); ++i) EXPECT_EQ(log[i].path, cases[i].logged);
  EXPECT_EQ(server.Requests("push/*").size(), 2);
  server.ForgetRequests();
  EXPECT_TRUE(server.Requests().empty());
}

TEST_F(SampleServerTest, LogsFieldsDecodedAndInTheOrderSent) {
  const std::string longText(100'000, 'x');
  server.Wind(90);
  EXPECT_EQ(Post("public/log-error", "z=a+b%26c%3D%C3%B8&list%5B0%5D=&a=" + longText).status, 200);
  Send("PUT", server.ApiUrl() + "public/send-delta-event", R"({"name": "ratingAnswer", "params": {"ratingValue": 4}})",
       "application/json");

  const std::vector<Request> log = server.Requests();
  ASSERT_EQ(log.size(), 2);
  EXPECT_THAT(log[0].fields, ElementsAre(Pair("z", "a b&c=ø"), Pair("list[0]", ""), Pair("a", longText)));
  EXPECT_TRUE(log[0].Has("list[0]"));
  EXPECT_FALSE(log[0].Has("token"));
  EXPECT_EQ(log[0].time, kStart + 90);
  EXPECT_EQ(log[1].method, "PUT");
  EXPECT_THAT(log[1].fields, ElementsAre(Pair("name", "ratingAnswer"), Pair("params", R"({"ratingValue":4})")));
}

TEST_F(SampleServerTest, NoBodyIsNestedTooDeepForIt) {
  const std::string deep = R"({"a": )" + std::string(1'000'000, '[') + std::string(1'000'000, ']') + "}";
  Send("PUT", server.ApiUrl() + "public/send-delta-event", deep, "application/json");
  EXPECT_EQ(Post("youth/get").status, 200);
}

TEST_F(SampleServerTest, FaultsTakeTheirTurnsAndLeaveOtherPathsAlone) {
  server.Answer("staff/get", Fault::Status(404), 2);
  server.Answer("staff/get", Fault::Garbage(), 1);
  server.Answer("staff/get", Fault::EmptyBody(), 1);
  server.Answer("staff/get", Fault::Maintenance("A||B"), 1);
  server.Answer("staff/get", Fault::Deprecated(1000099), 1);
  server.Answer("staff/get", Fault::Reply(418, "tea"));

  EXPECT_EQ(Post("youth/get").status, 200);
  EXPECT_EQ(Post("staff/get").status, 404);
  EXPECT_EQ(Json::parse(Post("staff/get").body)["status"], 404);
  const Got garbage = Post("staff/get");
  EXPECT_TRUE(garbage.status == 200 && !garbage.body.empty() && !Json::accept(garbage.body));
  EXPECT_EQ(Post("staff/get"), (Got{200, ""}));
  EXPECT_EQ(Post("staff/get"), (Got{200, R"({"backup":true,"backup_message":"A||B"})"}));
  EXPECT_EQ(Post("staff/get"), (Got{200, R"({"version_deprecated":true,"min_version":1000099})"}));
  for (int i = 0; i < 2; ++i) EXPECT_EQ(Post("staff/get"), (Got{418, "tea"}));

  server.Mend("youth/get");
  EXPECT_EQ(Post("staff/get").status, 418);
  server.Mend("staff/get");
  EXPECT_EQ(Json::parse(Post("staff/get").body), Reply("staff/get"));
}

TEST_F(SampleServerTest, ACutRequestTakesEffectAndADroppedOneDoesNot) {
  const std::size_t skins = Home().skins.size();
  server.Answer("test/give-chest", Fault::Drop(), 1);
  server.Answer("test/give-chest", Fault::Cut(), 1);

  EXPECT_EQ(Post("test/give-chest"), (Got{0, ""}));
  EXPECT_EQ(Home().skins.size(), skins);
  const Got cut = Post("test/give-chest");
  EXPECT_EQ(cut.status, 0);
  EXPECT_THAT(cut.body, testing::StartsWith(R"({"data":)"));
  EXPECT_EQ(Home().skins.size(), skins + 1);
}

TEST_F(SampleServerTest, ADeedThatIsSentAgainIsDoneOnceAndAQuestionIsAnsweredAnew) {
  const std::size_t skins = Home().skins.size();
  std::vector<std::future<Json>> sentAtOnce;
  for (int i = 0; i < 8; ++i)
    sentAtOnce.push_back(std::async(std::launch::async, [this] { return PostAs("first", "test/give-chest"); }));
  std::vector<Json> rewards;
  for (std::future<Json>& reply : sentAtOnce) rewards.push_back(reply.get()["data"]);
  EXPECT_THAT(rewards, testing::Each(rewards.front()));
  EXPECT_EQ(Home().skins.size(), skins + 1);

  ChangeHome([](Team& team) { team.cash = 7; });
  const Json again = PostAs("first", "test/give-chest");
  EXPECT_EQ(again["data"], rewards.front());
  EXPECT_EQ(again["user"]["cash"], 7) << "balances are today's";
  EXPECT_NE(PostAs("second", "test/give-chest")["data"], rewards.front());
  EXPECT_EQ(Home().skins.size(), skins + 2);

  EXPECT_EQ(PostAs("third", "team/get-skins")["data"]["skins"].size(), skins + 2);
  ChangeHome([](Team& team) { team.skins.clear(); });
  EXPECT_EQ(PostAs("third", "team/get-skins")["data"]["skins"].size(), 0);
}

TEST_F(SampleServerTest, LateIsByItsOwnClock) {
  server.Answer("staff/get", Fault::Status(503).After(10));
  std::future<Got> reply = PostAside("staff/get");
  ASSERT_TRUE(ComesToHold(1));

  time = kStart + 6;
  server.Wind(3.9);
  EXPECT_EQ(server.HeldCount(), 1);
  EXPECT_EQ(reply.wait_for(80ms), std::future_status::timeout);

  time = kStart + 6.5;
  EXPECT_EQ(server.HeldCount(), 0);  // at once, or a stepped app would run on without the answer
  EXPECT_EQ(reply.get().status, 503);
}

TEST_F(SampleServerTest, ALateReplyTellsOfADeedThatWasDoneAtOnce) {
  const std::size_t skins = Home().skins.size();
  server.Answer("test/give-chest", Fault::LateReply(10));
  std::future<Got> reply = PostAside("test/give-chest");
  ASSERT_TRUE(ComesToHold(1));
  EXPECT_EQ(Home().skins.size(), skins + 1);

  server.Wind(9);
  EXPECT_EQ(reply.wait_for(80ms), std::future_status::timeout);
  server.Wind(1);
  EXPECT_EQ(reply.get().status, 200);
}

TEST_F(SampleServerTest, ServesOthersWhileItHoldsTwoHundred) {
  server.Answer("staff/get", Fault::Never());
  std::vector<std::future<Got>> replies;
  for (int i = 0; i < 200; ++i) replies.push_back(PostAside("staff/get"));
  EXPECT_TRUE(ComesToHold(200));

  server.Wind(1e9);
  EXPECT_EQ(Post("youth/get").status, 200);
  EXPECT_EQ(server.HeldCount(), 200);

  server.Mend();
  EXPECT_EQ(server.HeldCount(), 0);
  for (std::future<Got>& reply : replies) EXPECT_EQ(reply.get().status, 200);
}

TEST_F(SampleServerTest, ARequestWhoseClientGaveUpIsNoLongerHeld) {
  server.Answer("staff/get", Fault::Never());
  EXPECT_EQ(Send("POST", server.ApiUrl() + "staff/get", "a=b", kForm, 30ms).status, 0);
  ASSERT_TRUE(Eventually([&] { return server.Requests().size() == 1; }));
  EXPECT_EQ(server.HeldCount(), 0);
}

TEST_F(SampleServerTest, WhatIsLostIsNotAnsweredOnceThePathIsMended) {
  const std::size_t skins = Home().skins.size();
  server.Answer("test/give-chest", Fault::Lost(), 1);
  server.Answer("test/give-chest", Fault::LostReply(), 1);
  const auto waitInVain = [this] {
    return Send("POST", server.ApiUrl() + "test/give-chest", "token=home-token", kForm, 500ms);
  };
  std::future<Got> first = std::async(std::launch::async, waitInVain);
  std::future<Got> second = std::async(std::launch::async, waitInVain);
  ASSERT_TRUE(ComesToHold(2));
  server.Mend();
  EXPECT_EQ(first.get().status, 0);
  EXPECT_EQ(second.get().status, 0);
  EXPECT_EQ(Home().skins.size(), skins + 1);
}

TEST(SampleServer, StoppingWaitsForNoClient) {
  auto server = std::make_unique<SampleServer>();
  server->Answer("*", Fault::Never());
  const std::string url = server->ConnectivityUrl();
  auto held = std::async(std::launch::async, [&] { return Send("GET", url); });
  ASSERT_TRUE(Eventually([&] { return server->HeldCount() == 1; }));

  std::promise<void> begun, stopped;
  const auto sendSlowly = [&](std::size_t, std::size_t, httplib::DataSink& sink) {
    sink.write("a", 1);
    begun.set_value();
    stopped.get_future().wait();
    return false;
  };
  auto halfSent = std::async(std::launch::async, [&] {
    return static_cast<bool>(httplib::Client(url.substr(0, url.rfind('/'))).Post("/", 2, sendSlowly, kForm));
  });
  begun.get_future().wait();

  server.reset();
  stopped.set_value();
  EXPECT_EQ(held.get().status, 0);
  EXPECT_FALSE(halfSent.get());
}

TEST_F(SampleServerTest, RandomFailuresRepeatFromTheirSeed) {
  const Got good = Post("public/log-error");
  const auto run = [&](std::uint32_t seed) {
    server.Mend();
    server.FailAtRandom("public/*", 0.3, seed);
    std::vector<Got> replies;
    for (int i = 0; i < 100; ++i) replies.push_back(Post("public/log-error"));
    return replies;
  };
  const std::vector<Got> first = run(7);
  EXPECT_NEAR(std::ranges::count(first, good), 70, 12);
  EXPECT_EQ(run(7), first);
  EXPECT_NE(run(8), first);
}

TEST_F(SampleServerTest, ContentHostServesItsFilesUntilItIsCutOff) {
  const std::string bytes("\x89PNG\0 ten.", 10);
  server.PutFile("userguide/a b+ø.png", bytes);
  server.CutOffContentHost(2);

  for (int i = 0; i < 2; ++i) EXPECT_EQ(Download("userguide/a b+ø.png"), (Got{200, bytes}));
  EXPECT_EQ(Download("userguide/a b+ø.png"), (Got{0, bytes.substr(0, 5)}));
  EXPECT_EQ(Post("staff/get").status, 200);
  server.Mend("content/*");
  EXPECT_EQ(Download("userguide/a b+ø.png"), (Got{200, bytes}));
}

TEST_F(SampleServerTest, ContentHostHasTheTexturesThatSkinsName) {
  const Json types = Data("public/get-skin-types")["skins"];
  std::set<std::string> pictures;
  for (const int place : {0, 1, 20, 40, 71, 73}) {
    const Got got = Download("skins/" + types[place]["textures"]["d"].get<std::string>());
    EXPECT_THAT(got.body, testing::StartsWith("\x89PNG"));
    EXPECT_TRUE(pictures.insert(got.body).second);
  }
  EXPECT_EQ(types[71]["collection"], "Renegade");
  EXPECT_EQ(types[73]["collection"], nullptr);
}

TEST_F(SampleServerTest, TheTestErrorHasTheStatusAskedFor) {
  const std::pair<std::string, int> cases[] = {{"403", 403}, {"500", 500}, {"200", 200}, {"", 400}, {"5x", 400}};
  for (const auto& [code, status] : cases)
    EXPECT_EQ(Post("test/error", "token=home-token&code=" + code).status, status);
}

}  // namespace
}  // namespace server
