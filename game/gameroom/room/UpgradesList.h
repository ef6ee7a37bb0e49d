#pragma once

#include <vector>

#include "game/gameroom/room/GameRoomVisualsManager.h"

namespace vexa {

/// What one level brings to a room. The furniture is the children of one object, found by parts of their names: so
/// "Monitors_02" also switches "FloatingMonitors_01" off.
struct UpgradesList {
  /// Leaves this list's version of each of its categories on, and answers what it switched on.
  std::vector<Ref<Object>> ApplyTo(const Object& modelHolder) const;
  /// Where the sparks of its reveal land, in the world: on an upgrade's markers, or else on itself.
  std::vector<Vec3> LandingPoints(const Object& modelHolder) const;

  std::vector<GameRoomVisualsManager::AvailableUpgrades> upgradesList;
};
DESCRIBE(UpgradesList, upgradesList)

}  // namespace vexa
