#include "engine/platform/Web.h"

#include <gmock/gmock.h>
#include <httplib.h>

#include <optional>
#include <thread>

#include "engine/core/App.h"
#include "engine/core/Object.h"
#include "engine/core/Text.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Url.h"
#include "server/SampleServer.h"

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

TEST_F(WebTest, ACertificateCountsOnlyWhenItIsTrustedAndNamesTheHost) {
  const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_EC_gen("P-256"), EVP_PKEY_free);
  const std::unique_ptr<X509, decltype(&X509_free)> certificate(X509_new(), X509_free);
  X509_NAME* name = X509_get_subject_name(certificate.get());
  X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("127.0.0.1"), -1, -1, 0);
  X509_set_issuer_name(certificate.get(), name);
  X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -3600);
  X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
  X509_set_pubkey(certificate.get(), key.get());
  X509_sign(certificate.get(), key.get(), EVP_sha256());

  const std::string pemFile = Files::DataFolder() + "/authority.pem";
  BIO* pem = BIO_new_file(pemFile.c_str(), "w");
  PEM_write_bio_X509(pem, certificate.get());
  BIO_free(pem);

  httplib::SSLServer secure(certificate.get(), key.get());
  secure.set_keep_alive_max_count(1);
  secure.Get("/", [](const httplib::Request&, httplib::Response& response) { response.body = "hello"; });
  secure.Get("/on", [](const httplib::Request&, httplib::Response& response) { response.set_redirect("/"); });
  secure.Get("/down", [this](const httplib::Request&, httplib::Response& response) {
    response.set_redirect(server.ConnectivityUrl());
  });
  const int port = secure.bind_to_any_port("127.0.0.1");
  const std::jthread listening([&] { secure.listen_after_bind(); });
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

  Settings::Set("ca-file", pemFile);
  EXPECT_EQ(Fetch(WebRequest::Get(Format("https://127.0.0.1:{0}/on", port))).body, "hello");
  EXPECT_TRUE(Fetch(WebRequest::Get(Format("https://127.0.0.1:{0}/down", port))).Failed());
  EXPECT_TRUE(server.Requests().empty()) << "a redirect led from https to plain HTTP";
  secure.stop();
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

TEST(WebInRealTime, WhatAnAppSendsAsItEndsStillArrives) {
  server::SampleServer server;
  std::optional<App> app(App::Options{.stepped = false});
  for (int i = 0; i < 20; ++i) Web::Send(WebRequest::Post(server.ApiUrl() + "last", {}));
  app.reset();
  EXPECT_EQ(server.Requests("last").size(), 20);
}

}  // namespace
}  // namespace engine
