#include "game/viewer/clips/maps/DynamicGuardEncounter.h"

namespace vexa {

DESCRIBE_COMPONENT(DynamicGuardEncounter, Encounter, _allSpawnLocations, _molotovLocation, _smokeLocation)

}  // namespace vexa
