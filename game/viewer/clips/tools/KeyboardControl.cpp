/*
 * Hands the character controller one step a frame: with D and W held for 0.02 seconds, that is
 * (0.04, 0, 0.06).
 */
#include "game/viewer/clips/tools/KeyboardControl.h"

#include "engine/core/Clock.h"
#include "game/viewer/clips/tools/InputAxes.h"

namespace vexa {

DESCRIBE_COMPONENT(KeyboardControl, Component, _characterController)

namespace {

constexpr Vec3 kSpeed{2, 0, 3};

}  // namespace

void KeyboardControl::Update() {
  _characterController->Move(Vec3(InputAxes::Horizontal(), 0, InputAxes::Vertical()) * kSpeed * Clock::DeltaTime());
}

}  // namespace vexa
