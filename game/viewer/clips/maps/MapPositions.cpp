/*
 * Reads a map's name and both sides' positions from JSON in a fixed order, so a fault in `ct`
 * keeps the name but skips `t`.
 */
#include "game/viewer/clips/maps/MapPositions.h"

#include "engine/core/Log.h"
#include "game/app/Config.h"

namespace vexa {

MapPositions MapPositions::MapPositionsFromToken(const Json& data) {
  MapPositions positions;
  try {
    ReadInto(positions.map_name, data, "map_name");
    ReadInto(positions.ct, data, "ct");
    ReadInto(positions.t, data, "t");
  } catch (const JsonError& error) {
    if (Config::DEBUG()) Log::Error(std::string("Construct MapPositions error ") + error.what());
  }
  return positions;
}

}  // namespace vexa
