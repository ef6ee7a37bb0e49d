#pragma once

#include "game/Engine.h"

namespace engine {
class CanvasGroup;
}

namespace vexa {

/// The small movements that all buttons and pages share. Each does nothing without its target.
class GlideHelper {
 public:
  static constexpr float kPressSeconds = 0.1f;
  static constexpr float kPressedScale = 0.9f;

  /// Shrinks a pressed button, and lets a released one grow back.
  static void ButtonInteractTween(const Ref<Object>& buttonObject, bool pressDown);
  /// The same between scales of the caller's choice. A press begins at `scaleFrom`, a release where the object is.
  static void ButtonInteractTweenFromToScale(const Ref<Object>& buttonObject, bool pressDown, Vec3 scaleFrom,
                                             Vec3 scaleTo);
  /// A press turns it head over heels once; a release leaves it as it stands.
  static void ButtonInteractFlipTween(const Ref<Object>& buttonObject, bool pressDown);
  /// From nothing, even if it was visible.
  static void FadeInContent(const Ref<CanvasGroup>& canvasGroup);
};

}  // namespace vexa
