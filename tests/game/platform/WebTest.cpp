#include "engine/platform/Web.h"

#include <dlfcn.h>
#include <gmock/gmock.h>
#include <httplib.h>
#include <netdb.h>

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <optional>
#include <set>
#include <thread>

#include "engine/core/App.h"
#include "engine/core/Object.h"
#include "engine/core/Text.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Url.h"
#include "server/SampleServer.h"

namespace {

constexpr const char* kSlowHost = "slow-look-up.invalid";

struct {
  std::atomic<int> begun = 0;
  std::atomic<bool> over = false;
} slowLookUps;

}  // namespace

/// Stands before the system's own, for the web library too: one host's look-ups last for 12 seconds, or
/// until the test lets them end.
extern "C" int getaddrinfo(const char* node, const char* service, const addrinfo* hints, addrinfo** result) {
  static const auto own = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
  if (!node || std::string_view(node) != kSlowHost) return own(node, service, hints, result);
  ++slowLookUps.begun;
  for (int i = 0; i < 240 && !slowLookUps.over; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(50));
  slowLookUps.over = true;
  return EAI_NONAME;
}

namespace engine {
namespace {

using server::Fault;
using testing::ElementsAre;
using testing::HasSubstr;

class WebTest : public testing::Test {
 protected:
  WebTest() {
    Web::SetHeldCounter([this] { return server.HeldCount(); });
  }

  WebRequest Post(const std::string& path) const { return WebRequest::Post(server.ApiUrl() + path, {}); }

  WebReply Fetch(WebRequest request) {
    const WebCall call = Web::Send(std::move(request));
    EXPECT_FALSE(call.IsDone());
    app.Step();
    return call.Reply();
  }

  /// Notes the frame in which it is done, and how.
  WebCall SendNoted(const std::string& path, Fault fault, double timeout = 0) {
    server.Answer(path, fault);
    WebRequest request = Post(path);
    request.timeout = timeout;
    return Web::Send(request, [this, path](const WebReply& reply) {
      done.push_back(Format("{0} {1} {2}", Clock::Frame(), path, reply.Failed() ? reply.error : reply.body));
    });
  }

  std::vector<std::string> done;
  server::SampleServer server{{.clock = Clock::Utc}};
  App app;
};

TEST_F(WebTest, FormsAndBodiesArriveAsTheyWereGiven) {
  const WebFields form = {{"z", "a b&c=d+%"}, {"ü[]", ""}, {"a", "1\n2"}};
  const std::string json = R"({"name":")" + std::string(2'000'000, 'x') + "\"}";
  Fetch(WebRequest::Post(server.ApiUrl() + "form", form));
  Fetch(WebRequest::Put(server.ApiUrl() + "json", json));
  server.PutFile("skins/a b#?.png", std::string("\0\xff", 2));
  const WebReply file = Fetch(WebRequest::Get(server.ContentUrl() + EscapeUrlPath("skins/a b#?.png")));

  const auto asked = server.Requests();
  ASSERT_EQ(asked.size(), 3u);
  EXPECT_EQ(asked[0].fields, form);
  EXPECT_EQ(asked[1].method + " " + asked[1].contentType, "PUT application/json");
  EXPECT_TRUE(asked[1].body == json);
  EXPECT_EQ(file.body, std::string("\0\xff", 2));
  EXPECT_EQ(file.Header("content-LENGTH"), "2");
}

TEST_F(WebTest, EachOutcomeHasItsStatusErrorAndDocument) {
  const struct {
    const char* name;
    Fault fault;
    int status;
    bool failed, parsed, unparsable;
  } cases[] = {
      {"good", Fault::Reply(200, "{}"), 200, false, true, false},
      {"garbage", Fault::Garbage(), 200, false, false, true},
      {"empty", Fault::EmptyBody(), 200, false, false, true},
      {"refused", Fault::Status(400), 400, true, false, false},
      {"cut", Fault::Cut(), 0, true, false, false},
      {"dropped", Fault::Drop(), 0, true, false, false},
      {"huge", Fault::Reply(200, std::string(1001, '1')), 0, true, false, false},
  };
  for (const auto& expected : cases) {
    SCOPED_TRACE(expected.name);
    server.Answer(expected.name, expected.fault);
    WebRequest request = Post(expected.name);
    request.parseJson = true;
    request.maxReplyBytes = 1000;
    const WebReply reply = Fetch(request);
    EXPECT_EQ(reply.status, expected.status);
    EXPECT_EQ(reply.Failed(), expected.failed);
    EXPECT_EQ(bool(reply.json), expected.parsed);
    EXPECT_EQ(!reply.jsonError.empty(), expected.unparsable);
    EXPECT_TRUE(reply.status != 0 || reply.body.empty());
  }
}

TEST_F(WebTest, InASteppedAppEachCallEndsInAFrameThatTheClockAloneDecides) {
  const Fault fine = Fault::Reply(200, "fine");
  const WebCall aborted = SendNoted("aborted", Fault::Never());
  SendNoted("late", fine.After(2));
  SendNoted("silent", Fault::Never(), 3);
  SendNoted("too-late", fine.After(20), 10);
  SendNoted("b", fine);
  SendNoted("a", fine, 0.5);
  for (int second = 0; second < 3; ++second) app.Step(1);
  aborted.Abort();
  SendNoted("after", fine);
  app.Step(60);

  EXPECT_THAT(done, ElementsAre("1 b fine", "1 a fine", "2 late fine", "3 silent Request timeout",
                                "4 aborted Request aborted", "4 too-late Request timeout", "4 after fine"));
  EXPECT_EQ(Web::PendingCount(), 0);
}

TEST_F(WebTest, TimeAwayIsNoneOfARequestsPatience) {
  SendNoted("late", Fault::Reply(200, "fine").After(104), 5);
  app.SetPaused(true);
  app.Step(100);
  app.SetPaused(false);
  app.Step(4);
  EXPECT_THAT(done, ElementsAre("1 late fine"));
}

Task FetchTwice(WebRequest request, std::vector<std::string>* bodies) {
  for (int i = 0; i < 2; ++i) bodies->push_back((co_await Web::Send(request)).body);
}

TEST_F(WebTest, ATaskAwaitsRepliesAndNobodyHearsOfThemOnceTheirOwnerIsGone) {
  server.Answer("ping", Fault::Reply(200, "pong"));
  const auto staying = Object::Create("staying"), going = Object::Create("going");
  going->StartTask(FetchTwice(Post("ping"), &done));
  Web::Send(Post("ping"), {going.Get(), [this](const WebReply&) { done.push_back("orphan"); }});
  Web::Send(Post("ping"), [](const WebReply&) { throw std::runtime_error("this handler fails on purpose"); });
  staying->StartTask(FetchTwice(Post("ping"), &done));
  going->Destroy();
  app.Step();
  EXPECT_THAT(done, ElementsAre("pong"));
  app.Step();
  EXPECT_THAT(done, ElementsAre("pong", "pong"));
}

TEST_F(WebTest, UnsafeRequestsAndThoseWithoutANetworkAreNeverSent) {
  for (const char* url : {"http://example.invalid/", "http://127.0.0.1@example.invalid/",
                          "http://127.0.0.1.example.invalid/", "file:///etc/hostname"})
    EXPECT_EQ(Fetch(WebRequest::Get(url)).error, "Not an https address") << url;
  EXPECT_EQ(Fetch({.url = "file://localhost/etc/hostname", .allowPlainHttp = true}).body, "");
  EXPECT_TRUE(Fetch({.url = server.ConnectivityUrl(), .headers = {{"A", "b\r\nC: d"}}}).Failed());
  Web::SetReachability(Reachability::None);
  EXPECT_TRUE(Fetch(WebRequest::Get(server.ConnectivityUrl())).Failed());
  EXPECT_TRUE(server.Requests().empty());
}

TEST_F(WebTest, LoopbackIgnoresTheProxy) {
  unsetenv("no_proxy");
  unsetenv("NO_PROXY");
  setenv("http_proxy", "http://127.0.0.1:1", 1);
  EXPECT_EQ(Fetch(WebRequest::Get(server.ConnectivityUrl())).status, 204);
  unsetenv("http_proxy");
}

class SecureWebTest : public WebTest {
 protected:
  using Key = std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)>;
  using Certificate = std::unique_ptr<X509, decltype(&X509_free)>;

  static Certificate SignWith(const Key& key) {
    Certificate certificate(X509_new(), X509_free);
    X509_NAME* name = X509_get_subject_name(certificate.get());
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("127.0.0.1"), -1, -1,
                               0);
    X509_set_issuer_name(certificate.get(), name);
    X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -3600);
    X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
    X509_set_pubkey(certificate.get(), key.get());
    X509_sign(certificate.get(), key.get(), EVP_sha256());
    return certificate;
  }

  /// A file with a new key and its certificate.
  static std::string MakeAuthority() {
    const Key key(EVP_EC_gen("P-256"), EVP_PKEY_free);
    const std::string file = Files::DataFolder() + "/authority.pem";
    BIO* pem = BIO_new_file(file.c_str(), "w");
    PEM_write_bio_X509(pem, SignWith(key).get());
    PEM_write_bio_PrivateKey(pem, key.get(), nullptr, nullptr, 0, nullptr, nullptr);
    BIO_free(pem);
    return file;
  }

  SecureWebTest() {
    Settings::Set("ca-file", pemFile);
    for (httplib::SSLServer* each : {&secure, &other}) each->set_keep_alive_max_count(1);
  }
  ~SecureWebTest() override {
    secure.stop();
    other.stop();
  }

  const std::string pemFile = MakeAuthority();
  httplib::SSLServer secure{pemFile.c_str(), pemFile.c_str()}, other{pemFile.c_str(), pemFile.c_str()};
  const int port = secure.bind_to_any_port("127.0.0.1"), otherPort = other.bind_to_any_port("127.0.0.1");
  std::jthread listening{[this] { secure.listen_after_bind(); }}, listeningToo{[this] { other.listen_after_bind(); }};
};

TEST_F(SecureWebTest, ACertificateCountsOnlyWhenItIsTrustedAndNamesTheHost) {
  secure.Get("/", [](const httplib::Request&, httplib::Response& response) { response.body = "hello"; });
  const struct {
    const char* host;
    std::string authorities;
    const char* outcome;
  } cases[] = {{"127.0.0.1", "", "certificate"},
               {"127.0.0.1", pemFile, "hello"},
               {"localhost", pemFile, "certificate"},
               {"127.0.0.1", pemFile + ".missing", "CA cert"}};
  for (const auto& [host, authorities, outcome] : cases) {
    Settings::Set("ca-file", authorities);
    const WebReply reply = Fetch(WebRequest::Get(Format("https://{0}:{1}/", host, port)));
    EXPECT_THAT(reply.error + reply.body, HasSubstr(outcome)) << host << ' ' << authorities;
  }
}

TEST_F(SecureWebTest, RedirectsLeadToHttpsOnlyAndAFormStaysWithItsServer) {
  const std::string here = Format("https://127.0.0.1:{0}", port), there = Format("https://127.0.0.1:{0}", otherPort);
  std::string arrived;
  const auto greet = [&](const httplib::Request& request, httplib::Response& response) {
    arrived = request.body;
    response.body = "hello";
  };
  for (httplib::SSLServer* each : {&secure, &other}) each->Get("/", greet).Post("/", greet);
  const struct {
    const char* path;
    std::string target;
    int status;
    bool getFollows, postFollows;
  } cases[] = {{"/on", here + "/", 307, true, true},
               {"/away", there + "/", 307, true, false},
               {"/away-for-good", there + "/", 308, true, false},
               {"/away-as-get", there + "/", 302, true, false},
               {"/down", server.ConnectivityUrl(), 302, false, false}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.path);
    const auto redirect = [&each](const httplib::Request&, httplib::Response& response) {
      response.set_redirect(each.target, each.status);
    };
    secure.Get(each.path, redirect).Post(each.path, redirect);
    arrived.clear();
    const WebReply got = Fetch(WebRequest::Get(here + each.path));
    EXPECT_EQ(got.body, each.getFollows ? "hello" : "") << got.error;
    const WebReply reply = Fetch(WebRequest::Post(here + each.path, {{"token", "secret"}}));
    EXPECT_EQ(reply.Failed(), !each.postFollows);
    EXPECT_EQ(arrived, each.postFollows ? "token=secret" : "");
  }
  EXPECT_TRUE(server.Requests().empty()) << "a redirect led from https to plain HTTP";
}

TEST(WebInRealTime, ManyRunAtOnceBesideOneThatHangsAndEachIsToldOnce) {
  server::SampleServer server;
  server.PutFile("a", "content");
  server.Answer("hangs", Fault::Never());
  App app({.stepped = false});
  const WebCall hanging = Web::Send(WebRequest::Post(server.ApiUrl() + "hangs", {}));
  std::vector<std::string> bodies;
  for (int i = 0; i < 200; ++i)
    Web::Send(WebRequest::Get(server.ContentUrl() + "a"), [&](const WebReply& reply) { bodies.push_back(reply.body); });
  while (Web::PendingCount() > 1) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    app.Step();
  }
  EXPECT_EQ(bodies, std::vector<std::string>(200, "content"));
  EXPECT_FALSE(hanging.IsDone());
}

TEST(WebInRealTime, AfterALongFrameARequestHasOneMoreToBeRead) {
  server::SampleServer server;
  server.Answer("silent", Fault::Never());
  App app({.stepped = false});
  WebRequest request = WebRequest::Post(server.ApiUrl() + "silent", {});
  request.timeout = 5;
  const WebCall call = Web::Send(std::move(request));
  app.Step(8);
  EXPECT_FALSE(call.IsDone());
  app.Step(0.03);
  EXPECT_EQ(call.Reply().error, "Request timeout");
}

TEST(WebInRealTime, WhatAnAppSendsAsItEndsStillArrives) {
  server::SampleServer server;
  std::optional<App> app(App::Options{.stepped = false});
  for (int i = 0; i < 20; ++i) Web::Send(WebRequest::Post(server.ApiUrl() + "last", {}));
  app.reset();
  EXPECT_EQ(server.Requests("last").size(), 20);
}

/// Runs frames until the call is done, or for this long.
bool ComesWithin(double seconds, App& app, const WebCall& call) {
  for (const double end = Clock::RealTime() + seconds; !call.IsDone() && Clock::RealTime() < end; app.Step(0.005))
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
  return call.IsDone();
}

TEST(WebInRealTime, NobodyWaitsForALookUpThatWasGivenUp) {
  server::SampleServer server;
  std::optional<App> app(App::Options{.stepped = false});
  for (const bool isGivenUp : {true, false}) {
    const int begun = slowLookUps.begun;
    const WebCall call = Web::Send(WebRequest::Get(Format("https://{0}/", kSlowHost)));
    while (slowLookUps.begun == begun) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    if (isGivenUp) call.Abort();
    EXPECT_TRUE(ComesWithin(20, *app, Web::Send(WebRequest::Get(server.ConnectivityUrl()))));
    EXPECT_FALSE(slowLookUps.over) << "another request waited for it";
  }
  app.reset();
  EXPECT_FALSE(slowLookUps.over) << "the end waited for it";
  slowLookUps.over = true;
}

TEST(WebInRealTime, AfterARequestWasGivenUpNoOlderConnectionIsUsedAgain) {
  constexpr int kConnections = 5;
  httplib::Server http;
  http.new_task_queue = [] { return new httplib::ThreadPool(4 * kConnections); };
  std::mutex mutex;
  std::condition_variable changed;
  std::set<int> known;
  std::atomic<bool> isSilent = false, isOver = false;
  http.Get("/", [&](const httplib::Request& request, httplib::Response&) {
    std::unique_lock lock(mutex);
    if (isSilent) return changed.wait(lock, [&] { return isOver || !known.contains(request.remote_port); });
    known.insert(request.remote_port);
    changed.notify_all();
    changed.wait(lock, [&] { return known.size() >= kConnections; });
  });
  const int port = http.bind_to_any_port("127.0.0.1");
  const std::jthread listening([&] { http.listen_after_bind(); });
  const auto ask = [&] { return Web::Send(WebRequest::Get(Format("http://127.0.0.1:{0}/", port))); };
  {
    App app({.stepped = false});
    std::vector<WebCall> calls;
    for (int i = 0; i < kConnections; ++i) calls.push_back(ask());
    for (const WebCall& call : calls) ASSERT_TRUE(ComesWithin(20, app, call));
    isSilent = true;

    const WebCall lost = ask();
    EXPECT_FALSE(ComesWithin(0.3, app, lost));
    lost.Abort();
    EXPECT_TRUE(ComesWithin(3, app, ask()));
    EXPECT_TRUE(ComesWithin(3, app, ask()));
  }
  isOver = true;
  changed.notify_all();
  http.stop();
}

}  // namespace
}  // namespace engine
