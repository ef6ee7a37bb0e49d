#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/Engine.h"

namespace vexa {

/// A kind of notification, as the device's settings show it. `{id, name, description}` makes the usual one.
struct GameNotificationChannel {
  /// The numbers are the device's levels of importance.
  MEMBER_ENUM(NotificationStyle, None = 0, NoSound = 2, Default = 3, Popup = 4);
  /// The numbers are the device's levels of visibility on the lock screen.
  MEMBER_ENUM(PrivacyMode, Secret = -1, Private = 0, Public = 1);

  std::string Id;
  std::string Name;
  std::string Description;
  bool ShowsBadge = true;
  bool ShowLights = false;
  bool Vibrates = true;
  /// May break through do-not-disturb.
  bool HighPriority = false;
  NotificationStyle Style = NotificationStyle::Popup;
  PrivacyMode Privacy = PrivacyMode::Public;
  /// Milliseconds.
  std::optional<std::vector<int>> VibrationPattern = std::nullopt;
};

}  // namespace vexa
