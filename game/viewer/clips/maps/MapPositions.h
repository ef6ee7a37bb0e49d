#pragma once

#include "engine/core/Json.h"
#include "game/Engine.h"

namespace vexa {

/// Where the players of each side stand on a map.
struct MapPositions {
  /// A fault ends the reading, and what was read before it stays.
  static MapPositions MapPositionsFromToken(const Json& data);

  std::string map_name;
  std::vector<int> ct, t;
};

}  // namespace vexa
