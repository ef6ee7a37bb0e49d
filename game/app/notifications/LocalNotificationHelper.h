#pragma once

#include <cstdint>
#include <string>

#include "game/Engine.h"

namespace vexa {

/// Where a tap on a reminder leads. It travels with the notification as JSON, also from an older build to a newer one.
struct NotificationIntentData {
  /// A `PageState`; 0 for none.
  int landingPageState = 0;
  std::string pageOptionsKey;
  std::string pageOptionsValue;
};
DESCRIBE(NotificationIntentData, landingPageState, pageOptionsKey, pageOptionsValue)

/// The game's reminders: what each says, and which page it opens.
class LocalNotificationHelper {
 public:
  /// The number is the notification's id on the device.
  MEMBER_ENUM(NotificationType, DEBUG, NEW_AGENTS_EVERY_DAY, YOU_CAN_TRAIN_YOUR_PLAYERS_NOW, NEW_YOUTH_SPIN_IS_READY,
              YOU_HAVE_A_FREE_SKIN_TO_COLLECT);

  struct NotificationInfo {
    std::string Title;
    std::string Description;
    NotificationIntentData IntentData;
  };

  /// Takes the place of the pending reminder of this type. Does nothing before the first login.
  static void Schedule(NotificationType type, std::int64_t timerInSeconds);
  /// In the present language.
  static NotificationInfo GetNotificationInfo(NotificationType type);
  /// Opens the page that a tapped reminder names, and closes any dialog. It opens nothing during the forced tutorial,
  /// or for text that can't be read.
  static void ParseIntentData(const std::string& intentData);

  /// Set when a reminder has asked for its page while a connect was under way, which then leaves the home page out.
  static bool& loadingStartupPage();
};

}  // namespace vexa
