#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Event.h"

namespace engine {

/// A kind of notification, as the device's settings show it.
struct NotificationChannel {
  std::string id;
  std::string name;
  std::string description;
  int importance = 3;
  bool bypassesDoNotDisturb = false;
  bool showsBadge = true;
  bool showsLights = false;
  bool vibrates = true;
  std::vector<std::int64_t> vibrationPattern;
  int lockScreenVisibility = 1;
};

struct LocalNotification {
  /// Left out, one is chosen.
  std::optional<int> id;
  std::string channel;
  /// Since 1970, UTC.
  double deliveryTime = 0;
  std::string title;
  std::string body;
  std::string group;
  std::optional<int> badgeNumber;
  /// Each names a picture in assets/Notifications/, or is empty.
  std::string smallIcon;
  std::string largeIcon;
  /// "RRGGBBAA", or empty.
  std::string color;
  /// The app's own text, which comes back with a tap.
  std::string intentData;
};
DESCRIBE(LocalNotification, id, channel, deliveryTime, title, body, group, badgeNumber, smallIcon, largeIcon, color,
         intentData)

/// Reminders that the device shows at their time, also while the app is closed. This stand-in keeps them in the data
/// folder and delivers them by the app's clock, into a tray that only tests can see.
class LocalNotifications {
 public:
  static void RegisterChannel(NotificationChannel channel);
  /// Replaces a scheduled one with the same id, and answers the id.
  static int Send(LocalNotification notification);
  static void CancelScheduled(int id);
  static void CancelShown(int id);
  /// The one whose tap started the app or brought it to the front; given once.
  static std::optional<LocalNotification> TakeTapped();
  /// Raised for those whose time comes while the app runs.
  static Event<LocalNotification>& OnDelivered();

  // The player's side, for tests.
  static std::vector<NotificationChannel> Channels();
  static std::vector<LocalNotification> Scheduled();
  static std::vector<LocalNotification> Shown();
  /// Brings the app to the front. Throws when none with this id is shown.
  static void Tap(int id);
  /// Needs no app: the next one with this data folder finds the tap, if the notification is shown by then.
  static void TapWhileClosed(const std::string& dataFolder, int id);
};

}  // namespace engine
