/*
 * Blends a label's font size from its usual one to `size` as the canvas gets wider. The usual size
 * is read once and kept, so repeated fits do not build on each other.
 */
#include "game/ui/toolkit/LongScreenFont.h"

#include <algorithm>

#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(LongScreenFont, Component, size)

void LongScreenFont::Fit() {
  // A row's size may change before it wakes.
  if (usualSize == 0) usualSize = Get<Label>()->FontSize();
  constexpr float kUsualWidth = 1280, kLongWidth = 1600;
  const Ref<Canvas> canvas = Canvas::Of(GetObject());
  if (!canvas) return;
  const float width = canvas->TargetSize().width / canvas->ScaleFactor();
  // A width of 1440 gives 160 / 320 = 0.5, half way between the two sizes; the clamp holds the
  // ends below 1280 and above 1600.
  const float share = std::clamp((width - kUsualWidth) / (kLongWidth - kUsualWidth), 0.f, 1.f);
  Get<Label>()->SetFontSize(Lerp(usualSize, size, share));
}

}  // namespace vexa
