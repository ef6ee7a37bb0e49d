/*
 * Turns the game's channels and notifications into the records that `LocalNotifications` takes,
 * and passes deliveries back as bare ids. The first channel registered is remembered and stamped
 * on notifications created later, so channels must be registered before notifications are made.
 * Scheduling writes the device's answer into the caller's object, which is how a later cancel can
 * name the notification.
 */
#include "game/app/notifications/AndroidNotificationsPlatform.h"

#include "engine/platform/LocalNotifications.h"

namespace vexa {

// The listener captures `this`, so it must be removed before the object goes, and the object must
// not change its address while it listens.
AndroidNotificationsPlatform::AndroidNotificationsPlatform()
    : deliveryListener(LocalNotifications::OnDelivered().Add([this](const LocalNotification& delivered) {
        // The event carries a plain int, so a delivery without an id is dropped here.
        if (delivered.id) NotificationReceived.Raise(*delivered.id);
      })) {}

AndroidNotificationsPlatform::~AndroidNotificationsPlatform() {
  LocalNotifications::OnDelivered().Remove(deliveryListener);
}

void AndroidNotificationsPlatform::RegisterChannel(const GameNotificationChannel& channel) {
  if (!defaultChannelId) defaultChannelId = channel.Id;
  const std::vector<int> pattern = channel.VibrationPattern.value_or(std::vector{5, 0, 5});
  // The casts pass the enums' numbers straight on: `Popup` goes out as 4, `Secret` as -1.
  LocalNotifications::RegisterChannel({.id = channel.Id,
                                       .name = channel.Name,
                                       .description = channel.Description,
                                       .importance = static_cast<int>(channel.Style),
                                       .bypassesDoNotDisturb = channel.HighPriority,
                                       .showsBadge = channel.ShowsBadge,
                                       .showsLights = channel.ShowLights,
                                       .vibrates = channel.Vibrates,
                                       .vibrationPattern = {pattern.begin(), pattern.end()},
                                       .lockScreenVisibility = static_cast<int>(channel.Privacy)});
}

AndroidGameNotification AndroidNotificationsPlatform::CreateNotification(IGameNotification content) const {
  // Before a channel is registered, the notification gets an empty channel id.
  return {std::move(content), defaultChannelId.value_or("")};
}

void AndroidNotificationsPlatform::ScheduleNotification(AndroidGameNotification& notification) {
  // An empty id goes out as it is, and the id that comes back replaces it. A missing colour is
  // sent as empty text, and `Subtitle` isn't passed on.
  notification.Id = LocalNotifications::Send({.id = notification.Id,
                                              .channel = notification.DeliveredChannel,
                                              .deliveryTime = notification.DeliveryTime,
                                              .title = notification.Title,
                                              .body = notification.Body,
                                              .group = notification.Group,
                                              .badgeNumber = notification.BadgeNumber,
                                              .smallIcon = notification.SmallIcon,
                                              .largeIcon = notification.LargeIcon,
                                              .color = notification.Color ? notification.Color->Hex(true) : "",
                                              .intentData = notification.IntentData});
  // Reached only when `Send` returns, so an exception leaves the notification unmarked.
  notification.Scheduled = true;
}

void AndroidNotificationsPlatform::CancelNotification(int notificationId) {
  LocalNotifications::CancelScheduled(notificationId);
}

}  // namespace vexa
