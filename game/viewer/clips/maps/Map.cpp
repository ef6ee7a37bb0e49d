#include "game/viewer/clips/maps/Map.h"

namespace vexa {

DESCRIBE_COMPONENT(Map, Component, _mapType, _encounterControllers)

}  // namespace vexa
