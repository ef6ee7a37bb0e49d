#pragma once

#include <optional>
#include <vector>

#include "engine/core/Component.h"
#include "game/app/notifications/AndroidNotificationsPlatform.h"
#include "game/app/notifications/DefaultSerializer.h"

namespace vexa {

/// Scheduled, and not yet known to be delivered.
struct PendingNotification {
  AndroidGameNotification Notification;
  /// Whether it is to come again after its time. None of the game's does: a page schedules its reminder anew.
  bool Reschedule = false;
};

/// Schedules the device's local notifications and remembers which are pending, also from one run to the next. Whenever
/// the app comes to the front, it looks whether a tap brought it.
class GameNotificationsManager : public Component {
  COMPONENT(GameNotificationsManager)

 public:
  /// When a notification is handed to the device. Without a queue, that is as soon as it is scheduled.
  MEMBER_ENUM(OperatingMode, NoQueue);

  /// Throws at a second call. The first channel is the one that new notifications use.
  void Initialize(const std::vector<GameNotificationChannel>& channels);
  bool Initialized() const { return Platform.has_value(); }

  // These three throw before `Initialize`.
  AndroidGameNotification CreateNotification() const;
  PendingNotification ScheduleNotification(AndroidGameNotification notification);
  void CancelNotification(int notificationId);

  const std::vector<PendingNotification>& PendingNotifications() const { return pendingNotifications; }

  /// If a tap opened the app, takes that notification from the tray and opens its page.
  static void CheckForLocalNotificationIntent();

  OperatingMode Mode = OperatingMode::NoQueue;

 private:
  void Destroyed() override { Platform.reset(); }

  void RequireInitialized() const;
  void OnFocus(bool hasFocus);
  void OnForegrounding();
  void Save() const;
  void OnNotificationReceived(int notificationId);
  void Forget(int notificationId);

  std::optional<AndroidNotificationsPlatform> Platform;
  DefaultSerializer Serializer{"notifications.bin"};
  std::vector<PendingNotification> pendingNotifications;
  bool inForeground = true;
};

}  // namespace vexa
