/*
 * Moves and turns an object from the input of each frame. `Update` turns first, while the mouse
 * button is held, so that the step after it already follows the new forward and right. The angles
 * add up in `rotationX` and `rotationY`, and the rotation is rebuilt from them each time.
 */
#include "game/viewer/clips/tools/FlyCam.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "game/viewer/clips/tools/InputAxes.h"

namespace vexa {

DESCRIBE_COMPONENT(FlyCam, Component, cameraSensitivity, climbSpeed, normalMoveSpeed, slowMoveFactor, fastMoveFactor,
                   rotationX, rotationY)

void FlyCam::Update() {
  if (Input::IsKeyHeld("mouse 1")) Turn();
  Object& camera = GetObject();
  const Vec3 along = camera.Forward() * InputAxes::Vertical() + camera.Right() * InputAxes::Horizontal();
  // Each key counts as 0 or 1, so both together cancel out.
  const float climb = Input::IsKeyHeld("q") - Input::IsKeyHeld("e");
  const Vec3 velocity = along * normalMoveSpeed * SpeedFactor() + camera.Up() * climb * climbSpeed;
  camera.SetPosition(camera.Position() + velocity * Clock::DeltaTime());
}

void FlyCam::Turn() {
  const Vec2 turn = InputAxes::Mouse() * cameraSensitivity * Clock::DeltaTime();
  rotationX += turn.x;
  // Stops at straight up and straight down, so the view can't tip over backwards.
  rotationY = std::clamp(rotationY + turn.y, -90.f, 90.f);
  GetObject().SetLocalRotation(AngleAxis(rotationX, {0, 1, 0}) * AngleAxis(rotationY, {-1, 0, 0}));
}

float FlyCam::SpeedFactor() const {
  // Shift is asked first and wins when control is held too.
  if (InputAxes::Held("left shift", "right shift")) return fastMoveFactor;
  return InputAxes::Held("left ctrl", "right ctrl") ? slowMoveFactor : 1;
}

}  // namespace vexa
