#include "game/skins/tiles/StarSteppedProgressBar.h"

#include "game/skins/SkinUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(StarSteppedProgressBar, Component, progressSteps, reachedMaxParticle, startEmptySprite,
                   midEmptySprite, starEmptySprite, startFilledSprite, midFilledSprite, starFilledSprite,
                   currentProgress, GoUpOneStep)

constexpr int kHighestStep = 6;

void StarSteppedProgressBar::Init(std::string_view wearAndTearName) {
  if (const std::optional<int> wearIndex = SkinUtility::FindWearIndex(wearAndTearName)) ShowStep(*wearIndex);
}

void StarSteppedProgressBar::ShowStep(int step) {
  currentProgress = step;
  const int filled = step <= kHighestStep ? step + 1 : 0;
  FillSteps([filled](int place) { return place < filled; });
}

void StarSteppedProgressBar::FillSteps(FunctionRef<bool(int step)> isFilled) {
  const int last = std::ssize(progressSteps) - 1;
  for (int place = 0; place <= last; ++place) {
    const Ref<Sprite>& empty = place == 0 ? startEmptySprite : place == last ? starEmptySprite : midEmptySprite;
    const Ref<Sprite>& full = place == 0 ? startFilledSprite : place == last ? starFilledSprite : midFilledSprite;
    progressSteps[place]->SetSprite(isFilled(place) ? full : empty);
  }
  reachedMaxParticle->SetActive(isFilled(last));
}

}  // namespace vexa
