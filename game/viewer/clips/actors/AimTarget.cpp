/*
 * Describes the component's two settings to the engine.
 */
#include "game/viewer/clips/actors/AimTarget.h"

namespace vexa {

DESCRIBE_COMPONENT(AimTarget, Component, aimSpeed, canUseScopeHere)

}  // namespace vexa
