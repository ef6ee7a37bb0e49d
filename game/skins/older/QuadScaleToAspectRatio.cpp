/*
 * Scales its object at the start and again whenever the window reports a new size.
 */
#include "game/skins/older/QuadScaleToAspectRatio.h"

#include "engine/draw/Screen.h"
#include "game/ui/effects/screen/WindowChange.h"

namespace vexa {

DESCRIBE_COMPONENT(QuadScaleToAspectRatio, Component, OriginalSize)

Vec2 QuadScaleToAspectRatio::GetPageScale() {
  // Each axis has its own factor: 1920 × 1080 gives 1.5 and 1.5, but 1280 × 1080 gives 1 and 1.5,
  // which stretches the object.
  return Vec2(Screen::Size().width, Screen::Size().height) / Vec2(1280, 720);
}

void QuadScaleToAspectRatio::Start() {
  Rescale();
  if (const Ref<WindowChange> window = WindowChange::Instance())
    window->windowResizeEvent.Add(this, &QuadScaleToAspectRatio::Rescale);
}

}  // namespace vexa
