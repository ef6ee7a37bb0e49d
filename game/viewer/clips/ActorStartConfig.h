#pragma once

#include <array>

#include "game/viewer/clips/WeaponConfig.h"

namespace vexa {

class MapRoundInfoDAO;

/// How one player enters a clip.
struct ActorStartConfig {
  static ActorStartConfig ActorStartConfigFromToken(int playerId) { return {.playerId = playerId}; }

  /// Takes the health of the player's status row, and the weapons of the round being played.
  void SetDataBeforeRun(float rowHealth, const MapRoundInfoDAO& round, const MatchUtil& util);
  /// A player whom the round doesn't list has none.
  void SetWeapons(const MapRoundInfoDAO& round, const MatchUtil& util);

  int playerId = 0;
  int health = 0;
  bool helmet = false;
  std::array<WeaponConfig, 3> weapons = {};  ///< primary, secondary, knife
  bool hasDiffusalKit = false;
  int gloveSkinId = 0;
};

}  // namespace vexa
