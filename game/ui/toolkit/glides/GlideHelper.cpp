/*
 * Starts short tweens on whatever target the caller passes. It neither keeps nor returns them, so
 * a caller can't stop one through this class.
 */
#include "game/ui/toolkit/glides/GlideHelper.h"

#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"

namespace vexa {

// A release goes to scale 1 whatever the scale was before the press. An object that rests at
// another scale needs `ButtonInteractTweenFromToScale`.
void GlideHelper::ButtonInteractTween(const Ref<Object>& buttonObject, bool pressDown) {
  if (!buttonObject) return;
  Tween::Scale(buttonObject, Vec3(pressDown ? kPressedScale : 1), kPressSeconds).With(Ease::OutQuad);
}

void GlideHelper::ButtonInteractTweenFromToScale(const Ref<Object>& buttonObject, bool pressDown, Vec3 scaleFrom,
                                                 Vec3 scaleTo) {
  if (!buttonObject) return;
  if (pressDown) buttonObject->SetLocalScale(scaleFrom);
  Tween::Scale(buttonObject, scaleTo, kPressSeconds).With(Ease::OutQuad);
}

void GlideHelper::ButtonInteractFlipTween(const Ref<Object>& buttonObject, bool pressDown) {
  if (!buttonObject) return;
  Tween::RotateAround(buttonObject, {1, 0, 0}, pressDown ? 360 : 0, kPressSeconds);
}

void GlideHelper::FadeInContent(const Ref<CanvasGroup>& canvasGroup) {
  if (!canvasGroup) return;
  canvasGroup->SetAlpha(0);
  Tween::Alpha(canvasGroup, 1, 0.3f).With(Ease::OutQuad);
}

}  // namespace vexa
