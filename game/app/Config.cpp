#include "game/app/Config.h"

#include "engine/core/App.h"
#include "engine/core/Text.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Settings.h"
#include "game/app/DataManager.h"

namespace vexa {
namespace {

/// A setting that names a server.
struct Address {
  explicit Address(std::string_view setting, const char* usualProtocol = Config::URL_PROTOCOL_SECURE)
      : protocol(usualProtocol), rest(Settings::Text(setting)) {
    for (const std::string_view known : {Config::URL_PROTOCOL_SECURE, Config::URL_PROTOCOL_STANDARD}) {
      if (!rest.starts_with(known)) continue;
      protocol = known;
      rest.erase(0, known.size());
    }
    while (rest.ends_with('/')) rest.pop_back();
  }

  std::string Whole() const { return rest.empty() ? "" : protocol + rest; }

  std::string protocol;
  std::string rest;
};

Address MainApi() { return Address("api-url"); }

Address TestApi() {
  return Address(Config::Testing().DEV_SERVER == Config::DEV_SERVERS::TEST_SERVER2 ? "test-api-url-2"
                                                                                   : "test-api-url-1");
}

Address ApiInUse() { return Config::Testing().ENABLE_TEST_SERVER ? TestApi() : MainApi(); }

}  // namespace

bool Config::DEBUG() { return Settings::IsOn("debug"); }
bool Config::DEBUGAPI() { return Settings::IsOn("debug-api"); }
bool Config::ADMIN() { return Testing().ENABLE_ADMIN_SIMULATION || DataManager::Instance().GetUser().isAdmin; }

bool Config::USE_SECURE_PROTOCOL() { return URL_PROTOCOL() == URL_PROTOCOL_SECURE; }
std::string Config::URL_PROTOCOL() { return ApiInUse().protocol; }
std::string Config::API_DOMAIN() { return MainApi().rest; }
std::string Config::API_TEST_DOMAIN() { return TestApi().rest; }
std::string Config::API_URL() { return ApiInUse().rest; }
std::string Config::CDN_URL() { return Address("content-url").Whole(); }
std::string Config::PUSH_URL() { return Address("push-url").Whole() + "/"; }
std::string Config::CONNECTIVITY_URL() { return Address("connectivity-url", URL_PROTOCOL_STANDARD).Whole(); }

std::string Config::SUPPORT_EMAIL() { return Settings::Text("support-email", "support@vexa.example"); }
std::string Config::FB_APP_ID() { return Settings::Text("social-app-id"); }
std::string Config::APPSFLYER_DEVKEY() { return Settings::Text("attribution-key"); }
std::string Config::APPSFLYER_ANDROID_PACKAGE_NAME() { return DeviceInfo::PackageId(); }
std::string Config::VORNIX_NOTIFICATIONS_API_TOKEN() { return Settings::Text("push-api-token"); }

Config::TestSwitches& Config::Testing() { return PerApp<TestSwitches>(); }

}  // namespace vexa
