/*
 * Links the device's push messaging to the push service. `Register` waits until the cloud services
 * are available, then stores the login's data and starts listening; from then on tokens and
 * messages arrive as events and are answered with posts that use the stored data. The local
 * notifications are independent of this: `InitLocalNotifications` sets up their manager on the
 * same object, without any need for `Register`.
 */
#include "game/app/notifications/Vornix_PushNotifications.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/platform/CloudServices.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Web.h"
#include "game/app/Config.h"
#include "game/app/notifications/GameNotificationsManager.h"

namespace vexa {

DESCRIBE_COMPONENT(Vornix_PushNotifications, Component)

namespace {

// The first attempt included, so there is one retry.
constexpr int kDependencyAttempts = 2;
constexpr const char* kDeviceTypeCode = "1";

}  // namespace

Ref<Vornix_PushNotifications> Vornix_PushNotifications::Instance() {
  if (IsInstantiated()) return Singleton::Instance();
  return Object::Create("Vornix_PushNotifications")->Add<Vornix_PushNotifications>();
}

// `IsInstantiated` comes first, so that the question doesn't create the component.
bool Vornix_PushNotifications::IsInitialized() { return IsInstantiated() && Instance()->isInitialized; }

void Vornix_PushNotifications::Register(std::string apiToken, std::string userID, int appVersion) {
  RegisterOnceAvailable({std::move(apiToken), std::move(userID), appVersion}, kDependencyAttempts);
}

void Vornix_PushNotifications::RegisterOnceAvailable(Registration wanted, int attemptsLeft) {
  // Holds its own copy of `wanted`, since it may run after `Register` has returned.
  const auto afterAttempt = [this, wanted, attemptsLeft] {
    const CloudStatus dependencyStatus = CloudServices::Check();
    if (dependencyStatus == CloudStatus::Available) {
      // Stored before the listeners are added, because a token that arrives without login data is
      // passed over.
      registration = wanted;
      return InitializeFirebase();
    }
    // Starting with 2, the first failure tries again with 1, and the second one is logged.
    if (attemptsLeft > 1) return RegisterOnceAvailable(wanted, attemptsLeft - 1);
    Log::Error("Could not resolve all Firebase dependencies: " + NameOf(dependencyStatus));
  };
  CloudServices::CheckAndFix({this, afterAttempt});
}

void Vornix_PushNotifications::InitializeFirebase() {
  // A later login gets here too. It has already replaced the registration, and adding the
  // listeners again would double each post.
  if (isInitialized) return;
  PushMessaging::OnMessage().Add(this, &Vornix_PushNotifications::OnMessageReceived);
  PushMessaging::OnToken().Add(this, &Vornix_PushNotifications::OnTokenReceived);
  isInitialized = true;
}

void Vornix_PushNotifications::OnTokenReceived(const std::string& token) {
  if (!token.empty() && !registration._apiToken.empty() && !registration._userID.empty()) SendToken(token);
}

void Vornix_PushNotifications::OnMessageReceived(const PushMessage& message) {
  if (message.id.empty()) return;
  // A tapped message is reported twice, as clicked and as delivered.
  if (message.tapped) WwwPost("log-message-clicked", {{"id", message.id}});
  WwwPost("log-message-delivered", {{"id", message.id}});
}

void Vornix_PushNotifications::SendToken(const std::string& token) const {
  // Three parts, each closed by a semicolon, the last one too: "model;type;id;".
  const std::string device =
      Format("{0};{1};{2};", DeviceInfo::Model(), DeviceInfo::DeviceType(), DeviceInfo::UniqueId());
  WwwPost("register-device", {{"user_id", registration._userID},
                              {"app_version", std::to_string(registration._appVersion)},
                              {"token", token},
                              {"type", kDeviceTypeCode},
                              {"device_id", device},
                              {"timezone", DeviceInfo::TimeZoneName()}});
}

void Vornix_PushNotifications::WwwPost(const std::string& operation, WebFields form) const {
  // `form` is taken by value, so the token is added to this call's own copy.
  form.emplace_back("api_token", registration._apiToken);
  Web::Send(WebRequest::Post(Config::PUSH_URL() + operation, form));
}

void Vornix_PushNotifications::InitLocalNotifications() {
  // Without this check a second call would add another manager and replace the first.
  if (localPushManager) return;
  localPushManager = GetObject().Add<GameNotificationsManager>();
  localPushManager->Mode = GameNotificationsManager::OperatingMode::NoQueue;
  // One channel, which thereby becomes the default; the game's name serves as its id.
  localPushManager->Initialize({{Config::GAME_NAME, "Default Game Channel", "Generic notifications"}});
  // Set after `Initialize` has returned. Until then `Schedule` does nothing, even if the page
  // opened by a tap during `Initialize` asks for a reminder.
  localPushManagerIsInitialized = true;
}

}  // namespace vexa
