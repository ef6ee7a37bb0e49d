#include "game/home/news/PaginationDotsDynamic.h"

#include <cmath>
#include <numbers>

#include "engine/assets/Template.h"
#include "engine/core/Clock.h"

namespace vexa {

DESCRIBE_COMPONENT(PaginationDotsDynamic, Component, holder, activeDot, dotTemplate)

namespace {

constexpr float kMarkerSpeed = 5;

float Bounce(float start, float end, float time) {
  const float t = Clamp01(time);
  const float swing = std::sin(t * std::numbers::pi_v<float> * (0.2f + 2.5f * t * t * t)) * std::pow(1 - t, 2.2f);
  return start + (end - start) * (swing + t) * (1 + 1.2f * (1 - t));
}

}  // namespace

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
  while (std::round(activeDot->AnchoredPosition().x) != std::round(goal)) {
    const float x = Bounce(activeDot->AnchoredPosition().x, XOfDot(slideIndex), kMarkerSpeed * Clock::RealDeltaTime());
    activeDot->SetAnchoredPosition({x, 0});
    co_await EndOfFrame();
  }
}

}  // namespace vexa
