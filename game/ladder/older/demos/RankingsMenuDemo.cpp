/*
 * Each frame eases the overlay's scroll bar down towards 0.5 while it stands above that, and
 * passes the main view's velocity to the list while the bar reads exactly 0.
 */
#include "game/ladder/older/demos/RankingsMenuDemo.h"

#include "engine/core/Clock.h"

namespace vexa {

DESCRIBE_COMPONENT(RankingsMenuDemo, Component, uiOverlayScrollBar, mainScrollRect, listScrollRect, listScrollBar)

void RankingsMenuDemo::Update() {
  constexpr float kRestingValue = 0.5f, kPull = 10;
  if (uiOverlayScrollBar->Value() > kRestingValue) {
    uiOverlayScrollBar->SetValue(Lerp(uiOverlayScrollBar->Value(), kRestingValue, kPull * Clock::DeltaTime()));
    mainScrollRect->StopMovement();
  }
  if (uiOverlayScrollBar->Value() == 0) listScrollRect->SetVelocity(mainScrollRect->Velocity());
}

}  // namespace vexa
