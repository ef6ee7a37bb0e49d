#pragma once

#include <string>

#include "engine/platform/PushMessaging.h"
#include "engine/platform/WebRequest.h"
#include "game/app/Singleton.h"

namespace vexa {

class GameNotificationsManager;

/// Tells the push service the device's token, and which of its messages arrived and were tapped. Each post is sent
/// once, and its reply is never read. It also hosts the manager of the local notifications.
class Vornix_PushNotifications : public Singleton<Vornix_PushNotifications> {
  COMPONENT(Vornix_PushNotifications)

 public:
  /// Made at first use.
  static Ref<Vornix_PushNotifications> Instance();
  /// Whether it listens to the device's push messaging.
  static bool IsInitialized();

  /// After each login. It posts nothing itself: the device is registered whenever it announces its token.
  void Register(std::string apiToken, std::string userID, int appVersion);

  /// Only the first call counts. If a tap on a reminder started the app, it asks for that reminder's page.
  void InitLocalNotifications();
  const Ref<GameNotificationsManager>& LocalPushManager() const { return localPushManager; }
  bool LocalPushManagerIsInitialized() const { return localPushManagerIsInitialized; }

 private:
  struct Registration {
    std::string _apiToken;
    std::string _userID;
    int _appVersion = 0;
  };

  void RegisterOnceAvailable(Registration wanted, int attemptsLeft);
  void InitializeFirebase();
  void OnTokenReceived(const std::string& token);
  void OnMessageReceived(const PushMessage& message);
  void SendToken(const std::string& token) const;
  void WwwPost(const std::string& operation, WebFields form) const;

  Registration registration;
  bool isInitialized = false;
  Ref<GameNotificationsManager> localPushManager;
  bool localPushManagerIsInitialized = false;
};

}  // namespace vexa
