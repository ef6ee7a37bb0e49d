#pragma once

#include <string>
#include <vector>

#include "engine/core/Json.h"
#include "game/Engine.h"

namespace vexa {

/// A team's strength and form on one map.
struct BanMapsMapStrengthAndFormElementData {
  MEMBER_ENUM(LoseWinRating, Win, Lose, Draw, None);

  /// From an array of "w" and "l", or from null. What lacks of five entries is filled with `None`.
  void SetLoseWinRating(const Json& array);

  /// The map's key, such as "dust2".
  std::string mapName;
  float mapStrength = 0;
  std::vector<LoseWinRating> loseWinRating = {};
};

/// The reply of "tactics/get-map-priority".
struct BanMapsData {
  static BanMapsData BanMapsDataFromToken(const Json& data);

  /// In the order of priority.
  std::vector<BanMapsMapStrengthAndFormElementData> elementsData;
};

}  // namespace vexa
