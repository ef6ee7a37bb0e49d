#pragma once

#include <optional>
#include <string>

#include "engine/core/Event.h"
#include "game/app/notifications/GameNotificationChannel.h"
#include "game/app/notifications/IGameNotification.h"

namespace vexa {

/// A notification with what the device needs besides.
struct AndroidGameNotification : IGameNotification {
  std::string DeliveredChannel;
  /// Whether the device holds it.
  bool Scheduled = false;
};

/// Translates between the game's notifications and the device's.
class AndroidNotificationsPlatform {
 public:
  AndroidNotificationsPlatform();
  AndroidNotificationsPlatform(const AndroidNotificationsPlatform&) = delete;
  ~AndroidNotificationsPlatform();

  /// The first one becomes the default.
  void RegisterChannel(const GameNotificationChannel& channel);
  /// On the default channel.
  AndroidGameNotification CreateNotification(IGameNotification content = {}) const;
  /// Marks it as scheduled, and gives it an id if it has none.
  void ScheduleNotification(AndroidGameNotification& notification);
  void CancelNotification(int notificationId);

  /// With the id of one that is delivered while the app runs.
  Event<int> NotificationReceived;

 private:
  std::optional<std::string> defaultChannelId;
  ListenerId deliveryListener;
};

}  // namespace vexa
