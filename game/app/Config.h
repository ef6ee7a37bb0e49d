#pragma once

#include <array>
#include <string>
#include <string_view>

#include "game/Engine.h"

namespace vexa {

ENUM(ANDROID_STORES, GOOGLEPLAY, AMAZON);

/// What this build of the game is, and whom it talks to. Hosts and credentials are `Settings`, named below. An address
/// without a scheme is https.
class Config {
 public:
  MEMBER_ENUM(DEV_SERVERS, TEST_SERVER1, TEST_SERVER2);

  static constexpr const char* GAME_NAME = "VEXA";
  static constexpr int APP_VERSION = 1000030;
  static constexpr ANDROID_STORES ANDROID_STORE = ANDROID_STORES::GOOGLEPLAY;
  static constexpr const char* URL_PROTOCOL_SECURE = "https://";
  static constexpr const char* URL_PROTOCOL_STANDARD = "http://";
  static constexpr const char* APPSFLYER_IOSAPPID = "";
  /// What the language picker may offer, in its order.
  static constexpr std::array<std::string_view, 12> LANGUAGES = {
      "Danish",  "English", "Portuguese/Brazil", "Spanish", "French", "German",
      "Italian", "Polish",  "Turkish",           "Russian", "Arabic", "Dutch"};

  /// "debug": the developers' log.
  static bool DEBUG();
  /// "debug-api": the API client's log.
  static bool DEBUGAPI();
  /// Whether the user is an admin, or is treated as one.
  static bool ADMIN();

  /// False only when the API's address is written with "http://", which works on loopback alone.
  static bool USE_SECURE_PROTOCOL();
  static std::string URL_PROTOCOL();
  /// "api-url", without its scheme and final slash: "host/api".
  static std::string API_DOMAIN();
  /// The same of "test-api-url-1" or "test-api-url-2".
  static std::string API_TEST_DOMAIN();
  /// The one of those two that is in use.
  static std::string API_URL();
  /// "content-url", with its scheme and without a final slash.
  static std::string CDN_URL();
  /// "push-url", with its scheme and a final slash.
  static std::string PUSH_URL();
  /// "connectivity-url": the whole address of the connectivity check. It alone is plain HTTP unless told otherwise.
  /// Empty when there is none.
  static std::string CONNECTIVITY_URL();

  /// "support-email": where players write to.
  static std::string SUPPORT_EMAIL();
  /// "social-app-id"
  static std::string FB_APP_ID();
  /// "attribution-key"
  static std::string APPSFLYER_DEVKEY();
  /// "package-id"
  static std::string APPSFLYER_ANDROID_PACKAGE_NAME();
  /// "push-api-token"
  static std::string VORNIX_NOTIFICATIONS_API_TOKEN();

  /// What the start-up's testing mode may change before the first request.
  struct TestSwitches {
    bool ENABLE_TEST_SERVER = false;
    DEV_SERVERS DEV_SERVER = DEV_SERVERS::TEST_SERVER1;
    bool ENABLE_ADMIN_SIMULATION = false;
  };
  static TestSwitches& Testing();
};

}  // namespace vexa
