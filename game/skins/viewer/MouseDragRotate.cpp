/*
 * Turns the target by a fixed step each frame until a drag takes over. A drag turns it by the
 * finger's movement since the last event, and a second after release the automatic turning
 * resumes, unless a new drag cancels that delay.
 */
#include "game/skins/viewer/MouseDragRotate.h"

namespace vexa {

DESCRIBE_COMPONENT(MouseDragRotate, Component, target, rotationSpeed, rotateAutomatically)

constexpr float kRadiansPerFrame = 0.015f;
constexpr float kRestartSeconds = 1;

void MouseDragRotate::Update() {
  if (rotateAutomatically && !rotatingManually) Turn(glm::degrees(rotationSpeed * kRadiansPerFrame));
}

void MouseDragRotate::OnBeginDrag(const PointerEvent& event) {
  Tween::Cancel(rotateAutoDelay);
  rotatingManually = true;
  fingerX = event.PressPositionIn(GetObject()).x;
}

void MouseDragRotate::OnDrag(const PointerEvent& event) {
  const float x = event.PositionIn(GetObject()).x;
  const float share = (x - std::exchange(fingerX, x)) / GetObject().Width();
  // Dragging over a quarter of the width at default speed gives 180 * 0.25 = 45 degrees.
  Turn(180 * share * rotationSpeed / kDefaultSpeed);
}

void MouseDragRotate::OnEndDrag(const PointerEvent&) {
  Tween::Cancel(rotateAutoDelay);
  rotateAutoDelay = Tween::Call(this, kRestartSeconds, [this] { rotatingManually = false; });
}

void MouseDragRotate::Turn(float degrees) {
  // About its parent's axis, so that a stand may be tilted towards the viewer.
  if (target) target->SetLocalRotation(AngleAxis(degrees, {0, -1, 0}) * target->LocalRotation());
}

}  // namespace vexa
