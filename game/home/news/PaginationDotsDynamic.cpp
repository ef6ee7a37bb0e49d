#include "game/home/news/PaginationDotsDynamic.h"

#include "engine/assets/Template.h"
#include "game/ui/toolkit/Settle.h"

namespace vexa {

DESCRIBE_COMPONENT(PaginationDotsDynamic, Component, holder, activeDot, dotTemplate)

void PaginationDotsDynamic::Init(int slideAmount, int index) {
  GetObject().StopAllTasks();
  for (const Ref<Object>& dot : std::exchange(spawnedDots, {})) dot->Destroy();
  holder->SetActive(slideAmount >= 2);
  if (slideAmount < 2) return;

  holder->SetWidth(holderSizeDeltaXPerDot * slideAmount);
  for (int place = 0; place < slideAmount; ++place) {
    const Ref<Object> dot = spawnedDots.emplace_back(dotTemplate->Instantiate(holder));
    dot->SetName(std::to_string(place));
    dot->SetSiblingIndex(place);
    dot->SetAnchoredPosition({XOfDot(place), 0});
  }
  slideIndex = index;
  activeDot->SetAnchoredPosition({XOfDot(index), 0});
}

void PaginationDotsDynamic::ActiveDotGoToNext(int index) {
  slideIndex = index;
  StartTask(LerpDot(XOfDot(index)));
}

/// Moves that overlap all steer towards the newest dot.
Task PaginationDotsDynamic::LerpDot(float goal) {
  while (!HasSettled(activeDot->AnchoredPosition().x, goal)) {
    activeDot->SetAnchoredPosition({SettleStep(activeDot->AnchoredPosition().x, XOfDot(slideIndex)), 0});
    co_await EndOfFrame();
  }
}

}  // namespace vexa
