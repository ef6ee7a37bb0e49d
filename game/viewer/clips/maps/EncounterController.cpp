#include "game/viewer/clips/maps/EncounterController.h"

#include "engine/draw/Camera.h"

namespace vexa {

DESCRIBE_COMPONENT(EncounterController, Component, encounters, idleCams)

}  // namespace vexa
