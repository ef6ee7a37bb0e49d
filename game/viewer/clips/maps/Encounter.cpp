#include "game/viewer/clips/maps/Encounter.h"

namespace vexa {

DESCRIBE_COMPONENT(Encounter, Component, support)

}  // namespace vexa
