#pragma once

#include <optional>
#include <string>

#include "engine/core/Math.h"
#include "game/Engine.h"

namespace vexa {

/// What a notification says and when, on any device.
struct IGameNotification {
  /// Left out, the device chooses one.
  std::optional<int> Id;
  std::string Title;
  std::string Body;
  std::string Subtitle;
  std::string Group;
  std::optional<int> BadgeNumber;
  /// Since 1970, UTC. A time that has passed means at once.
  double DeliveryTime = 0;
  std::string SmallIcon;
  std::string LargeIcon;
  /// Comes back with a tap.
  std::string IntentData;
  std::optional<engine::Color> Color;
};

}  // namespace vexa
