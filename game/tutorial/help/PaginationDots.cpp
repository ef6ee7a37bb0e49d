#include "game/tutorial/help/PaginationDots.h"

#include <algorithm>

#include "game/ui/toolkit/Settle.h"

namespace vexa {

DESCRIBE_COMPONENT(PaginationDots, Component, holder, activeDot, dots)

constexpr float kSpacing = 59.73333f;

void PaginationDots::Init(int slideAmount) {
  holder->SetActive(slideAmount > 1);
  for (int index = 0; index < std::ssize(dots); ++index) {
    dots[index]->SetActive(index < slideAmount);
    dots[index]->SetAnchoredPosition({(index - (slideAmount - 1) / 2.f) * kSpacing, 0});
  }
  activeDot->SetAnchoredPosition({CurrentDotX(), 0});
}

void PaginationDots::SetActiveDotPosition(float touchDeltaX, float slideWidth) {
  settling.Stop();
  const float x = activeDot->AnchoredPosition().x, current = CurrentDotX();
  const float share = x > 0 || x < current + kSpacing ? 0.3f : 1;
  const float moved = x - kSpacing / holder->LocalScale().x / slideWidth * touchDeltaX * share;
  activeDot->SetAnchoredPosition({std::clamp(moved, current - kSpacing, current + kSpacing), 0});
}

void PaginationDots::ActiveDotGoToNext(int index) {
  slideIndex = index;
  if (!settling.IsRunning()) settling = StartTask(LerpDot());
}

Task PaginationDots::LerpDot() {
  while (!HasSettled(activeDot->AnchoredPosition().x, CurrentDotX())) {
    activeDot->SetAnchoredPosition({SettleStep(activeDot->AnchoredPosition().x, CurrentDotX()), 0});
    co_await NextFrame();
  }
}

}  // namespace vexa
