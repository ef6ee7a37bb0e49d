/*
 * Glides from the view's current position, so a run can begin in mid-scroll.
 */
#include "game/ui/toolkit/glides/Glide_ScrollRect.h"

#include "engine/ui/ScrollView.h"

namespace vexa {

DESCRIBE_COMPONENT(Glide_ScrollRect, Glide_Base, toValue, scrollView, Toggle)

void Glide_ScrollRect::Toggle() {
  if (!scrollView->IsEnabled()) return;
  // From 0.7 it goes to 0, and from exactly 0.5 to 1. The choice stays in `toValue` for later
  // runs.
  toValue = scrollView->VerticalPosition() > 0.5f ? 0 : 1;
  Run();
}

Tween Glide_ScrollRect::Begin(float seconds) {
  return Tween::Value(this, scrollView->VerticalPosition(), toValue, seconds,
                      [this](float position) { scrollView->SetVerticalPosition(position); });
}

}  // namespace vexa
