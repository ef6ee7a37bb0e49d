/*
 * Sets up what the whole app shares when the manager wakes, and handles the API's data and errors
 * while it is enabled. `StartApp` shows the first page and starts the analytics, once; the page
 * must have been set by then. `RegisterPushNotifications` stands apart from this and logs its
 * failures, so that they don't reach the caller.
 */
#include "game/app/AppManager.h"

#include "engine/core/Log.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Preferences.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/ManagerHost.h"
#include "game/app/accounts/Vornix_FBModule.h"
#include "game/app/analytics/Vornix_Analytics.h"
#include "game/app/notifications/Vornix_PushNotifications.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(AppManager, Component)

namespace {

constexpr int kFrameRate = 30;

/// Counts in 100 nanoseconds since 1601.
std::int64_t FileTimeNow() {
  constexpr std::int64_t kSecondsFrom1601To1970 = 11'644'473'600;
  constexpr std::int64_t kTicksASecond = 10'000'000;
  // Only the time since 1970 passes through floating point; the large fixed part,
  // 116,444,736,000,000,000 ticks, is added as an integer and stays exact.
  return kSecondsFrom1601To1970 * kTicksASecond + std::llround(Clock::Utc() * kTicksASecond);
}

}  // namespace

Ref<AppManager> AppManager::Instance() {
  // An instance that already exists is preferred, and one is added to the host only when there is
  // none.
  if (IsInstantiated()) return Singleton::Instance();
  Log::Info("There is no AppManager Instantiated Create one!");
  return ManagerHost()->Add<AppManager>();
}

void AppManager::WakeAsInstance() {
  faceBookModule = std::make_shared<Vornix_FBModule>();
  App::Current().SetTargetFrameRate(kFrameRate);
  Preferences::SetText(PLAYER_PREF_APP_RESUME, std::to_string(FileTimeNow()));
  const int memory = DeviceInfo::MemoryMegabytes();
  // A reading of 0 would pass the comparison, so it is ruled out first and doesn't make a device
  // low-end.
  isLowEndDevice = memory != 0 && memory <= MEMORY_DEFINITION_FOR_LOW_END;
}

void AppManager::Enable() {
  // There is one handler for data, which this replaces, while the one for errors is added and
  // later removed.
  APICallManager::OnApiData() = {this, &AppManager::OnApiCallData};
  APICallManager::OnApiError().Add(this, &AppManager::OnApiCallError);
  if (Config::ANDROID_STORE == ANDROID_STORES::AMAZON) APICallManager::Instance()->SetPlatform("Android Amazon");
}

void AppManager::Disable() {
  // Another object may have taken the place meanwhile, and its handler must stay.
  if (APICallManager::OnApiData().BelongsTo(this)) APICallManager::OnApiData() = {};
  APICallManager::OnApiError().Remove(this);
}

void AppManager::StartApp() {
  if (_appStarted) return;
  PageManager::Instance()->ShowPage(firstPageAfterLogin, false);
  // Set only after the page is shown: if that throws, a later call can try again.
  _appStarted = true;
  Vornix_Analytics::Instance()->Init(Config::DEBUG());
}

void AppManager::RegisterPushNotifications() {
  try {
    const Ref<Vornix_PushNotifications> push = Vornix_PushNotifications::Instance();
    // Other stores skip the registration but still get local notifications. If `Register` throws,
    // those are skipped too.
    if (Config::ANDROID_STORE == ANDROID_STORES::GOOGLEPLAY)
      push->Register(Config::VORNIX_NOTIFICATIONS_API_TOKEN(), std::to_string(DataManager::Instance().GetUser().id),
                     Config::APP_VERSION);
    push->InitLocalNotifications();
  } catch (...) {
    Log::Error("Push register error " + MessageOf(std::current_exception()));
  }
}

}  // namespace vexa
