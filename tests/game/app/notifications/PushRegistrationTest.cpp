/*
 * Drives push registration through the game's login and through token changes, and compares what
 * reaches the test server with literal request lines. Each test sets the key or the cloud status
 * first, logs in, triggers events and then drains the recorded requests with one helper, so an
 * expectation covers just what was sent since the previous drain.
 */
#include "engine/platform/CloudServices.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Settings.h"
#include "game/app/DataManager.h"
#include "game/app/notifications/Vornix_PushNotifications.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class PushRegistrationTest : public GameTest {
 protected:
  PushRegistrationTest() { Settings::Set("push-api-token", "serviceKey"); }

  /// What the service was sent since the last call: "POST path name=value …".
  std::vector<std::string> TakePosts() {
    // Lets the game run on, so that requests still under way arrive before they are read.
    driver.Wait(2);
    std::vector<std::string> posts;
    for (const server::Request& request : server.Requests("push/*")) {
      std::string& post = posts.emplace_back(request.method + " " + request.path);
      for (const auto& [name, value] : request.fields) post += Format(" {0}={1}", name, value);
    }
    // Without this the next call would report the same requests again.
    server.ForgetRequests();
    return posts;
  }

  static std::string Registration(std::int64_t userId, const std::string& token) {
    return Format(
        "POST push/register-device user_id={0} app_version=1000030 token={1} type=1 device_id={2};Desktop;{3}; "
        "timezone=UTC api_token=serviceKey",
        userId, token, DeviceInfo::Model(), DeviceInfo::UniqueId());
  }
};

TEST_F(PushRegistrationTest, RegistersAfterTheLoginAndWheneverTheTokenChanges) {
  PushMessaging::ChangeToken("a:b&c");
  LogIn();
  EXPECT_THAT(TakePosts(), ElementsAre(Registration(DataManager::Instance().GetUser().id, "a:b&c")));

  // Neither this call, made with the token unchanged, nor the empty token after it may post
  // anything. User 42 is kept, though, and turns up in the registration for the next token.
  Vornix_PushNotifications::Instance()->Register("serviceKey", "42", 1000030);
  PushMessaging::ChangeToken("");
  EXPECT_THAT(TakePosts(), IsEmpty());

  // The service fails, yet just one post is expected: a refused registration is not repeated
  // within the wait.
  server.Answer("push/*", server::Fault::Status(500));
  PushMessaging::ChangeToken("second");
  EXPECT_THAT(TakePosts(), ElementsAre(Registration(42, "second")));
}

TEST_F(PushRegistrationTest, ReportsMessagesAndTaps) {
  Settings::Set("push-api-token", "");
  LogIn();
  EXPECT_THAT(TakePosts(), IsEmpty()) << "no device is registered without the service's key";

  Vornix_PushNotifications::Instance()->Register("key", "42", 1);
  driver.WaitFrames();
  // Three messages give three posts: one without a tap is logged as delivered, one without an id
  // is not logged, and a tapped one is logged as clicked first and as delivered after that.
  PushMessaging::Deliver({"seen"});
  PushMessaging::Deliver({"", true});
  PushMessaging::Deliver({"opened", true});
  EXPECT_THAT(TakePosts(), ElementsAre("POST push/log-message-delivered id=seen api_token=key",
                                       "POST push/log-message-clicked id=opened api_token=key",
                                       "POST push/log-message-delivered id=opened api_token=key"));
}

TEST_F(PushRegistrationTest, TriesTwiceToMendTheDevicesDependencies) {
  // The missing dependency holds back the registration and logs one error, while analytics are
  // still collected.
  CloudServices::SetStatus(CloudStatus::Missing);
  LogIn();
  EXPECT_THAT(TakePosts(), IsEmpty());
  EXPECT_THAT(TakeErrors(), ElementsAre("Could not resolve all Firebase dependencies: Missing"));
  EXPECT_TRUE(CloudServices::IsAnalyticsCollected());

  CloudServices::SetStatus(CloudStatus::UpdateRequired, 2);
  PushMessaging::ChangeToken("late");
  Vornix_PushNotifications::Instance()->Register("serviceKey", "42", 1000030);
  EXPECT_THAT(TakePosts(), ElementsAre(Registration(42, "late")));
}

}  // namespace
}  // namespace vexa
