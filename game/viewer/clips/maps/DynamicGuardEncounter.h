#pragma once

#include "game/viewer/clips/maps/Encounter.h"
#include "game/viewer/clips/maps/SpawnLocations.h"

namespace vexa {

/// The viewpoint walks down a lane, and meets his enemies at their posts one after the other.
class DynamicGuardEncounter : public Encounter {
  COMPONENT(DynamicGuardEncounter)

 public:
  SpawnLocations _allSpawnLocations;
  Optional<Object> _molotovLocation;
  Optional<Object> _smokeLocation;
};

}  // namespace vexa
