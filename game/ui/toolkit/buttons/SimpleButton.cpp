/*
 * Shrinks a graphic while it is pressed and runs an action on a click, two paths that don't depend
 * on each other. `held` pairs a press with one release, whether the pointer or disabling brings
 * it.
 */
#include "game/ui/toolkit/buttons/SimpleButton.h"

#include "game/ui/toolkit/glides/GlideHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(SimpleButton, Component, IsInteractable, targetGraphic, OnButtonClick)

void SimpleButton::Init(Callback<> action, Ref<Object> graphic) {
  callback = std::move(action);
  targetGraphic = std::move(graphic);
}

void SimpleButton::OnButtonClick() {
  if (IsInteractable) callback();
}

void SimpleButton::OnPointerDown(const PointerEvent&) {
  if (!targetGraphic) return;
  // Read in mid-movement, the resting scale would sink with every quick tap.
  if (!held && !Tween::IsRunning(scaling)) normalizedScale = targetGraphic->LocalScale();
  held = true;
  // A graphic that rests at 1.2 shrinks to 1.08.
  ScaleTo(normalizedScale * GlideHelper::kPressedScale);
}

void SimpleButton::Release() {
  // Disabling without a press, or a pointer that lifts after disabling, finds `held` false and
  // starts no tween.
  if (std::exchange(held, false)) ScaleTo(normalizedScale);
}

void SimpleButton::ScaleTo(Vec3 scale) {
  if (targetGraphic) scaling = Tween::Scale(targetGraphic, scale, GlideHelper::kPressSeconds).With(Ease::OutQuad);
}

}  // namespace vexa
