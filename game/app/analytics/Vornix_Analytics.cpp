#include "game/app/analytics/Vornix_Analytics.h"

#include "engine/core/Log.h"
#include "game/app/Config.h"
#include "game/app/ManagerHost.h"
#include "game/app/analytics/Vornix_AppsFlyer.h"

namespace vexa {

DESCRIBE_COMPONENT(Vornix_Analytics, Component)

Ref<Vornix_Analytics> Vornix_Analytics::Instance() {
  return IsInstantiated() ? Singleton::Instance() : ManagerHost()->Add<Vornix_Analytics>();
}

void Vornix_Analytics::Init(bool) {
  try {
    Vornix_AppsFlyer::Init(Config::APPSFLYER_DEVKEY(), Config::APPSFLYER_IOSAPPID,
                           Config::APPSFLYER_ANDROID_PACKAGE_NAME());
  } catch (...) {
    Log::Error("init appsflyer error: " + MessageOf(std::current_exception()));
  }
}

void Vornix_Analytics::LogApsFlyerEvent(const std::string& eventName, const std::map<std::string, std::string>& evnt) {
  try {
    Vornix_AppsFlyer::TrackRichEvent(eventName, evnt);
  } catch (...) {
    Log::Error("Appsflyer Error: " + MessageOf(std::current_exception()));
  }
}

}  // namespace vexa
