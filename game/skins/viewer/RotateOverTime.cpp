/*
 * Scales each frame's turn by its duration, so the speed doesn't follow the frame rate.
 */
#include "game/skins/viewer/RotateOverTime.h"

#include "engine/core/Clock.h"

namespace vexa {

DESCRIBE_COMPONENT(RotateOverTime, Component, rotationSpeed)

void RotateOverTime::Update() { GetObject().Rotate({0, 1, 0}, rotationSpeed * Clock::DeltaTime()); }

}  // namespace vexa
