#pragma once

#include "game/viewer/clips/MapType.h"
#include "game/viewer/clips/routes/Path.h"

namespace vexa {

struct MapArea {
  MapAreas mapArea = MapAreas::A;
};
DESCRIBE(MapArea, mapArea)

/// The routes of one side. Those that a clip draws keep their order.
struct TeamSpawnLocations {
  std::vector<Optional<clips::Path>> paths;
  /// For those who first appear after a plant or a defuse.
  std::vector<Optional<clips::Path>> spawnLocationsAfterKeyEvent;
};
DESCRIBE(TeamSpawnLocations, paths, spawnLocationsAfterKeyEvent)

/// The routes that an encounter offers.
struct SpawnLocations {
  MapArea mapArea;
  TeamSpawnLocations counterTerrorists;
  TeamSpawnLocations terrorists;
};
DESCRIBE(SpawnLocations, mapArea, counterTerrorists, terrorists)

}  // namespace vexa
