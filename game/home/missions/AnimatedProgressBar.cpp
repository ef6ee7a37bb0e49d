#include "game/home/missions/AnimatedProgressBar.h"

#include "engine/core/Text.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(AnimatedProgressBar, Component, progressBarMaxWidth, barParent, barFill, barAmountTxt,
                   questCompleteParticle)

void AnimatedProgressBar::Init(int newProgress, int newProgressMax, std::string key, bool inFocus, Callback<> onDone) {
  progress = newProgress;
  progressMax = newProgressMax;
  lastSeenProgressKey = std::move(key);
  animationDoneCallback = std::move(onDone);

  lastSeenProgress = PlayerPrefHelper::GetInt(PlayerPrefHelper::OwnTeamId(), lastSeenProgressKey);
  // What was stored belongs to an earlier mission of this kind.
  if (lastSeenProgress > progress) Remember(lastSeenProgress = 0);
  ShowAmount(lastSeenProgress);
  barFill->SetWidth(WidthFor(lastSeenProgress));
  SetInFocus(inFocus);
}

void AnimatedProgressBar::SetInFocus(bool inFocus) {
  const bool hasNews = lastSeenProgress < progress;
  if (hasNews && inFocus && !hasAnimated) {
    hasAnimated = true;
    Remember(progress);
    StartTask(Fill());
  } else if ((!hasNews || inFocus) && IsComplete()) {
    animationDoneCallback();
  }
}

float AnimatedProgressBar::WidthFor(int value) const {
  return progressMax > 0 ? progressBarMaxWidth * Clamp01(float(value) / progressMax) : 0;
}

void AnimatedProgressBar::ShowAmount(int value) { barAmountTxt->SetText(Format("{0}/{1}", value, progressMax)); }

void AnimatedProgressBar::Remember(int value) const {
  PlayerPrefHelper::SetInt(PlayerPrefHelper::OwnTeamId(), lastSeenProgressKey, value);
}

Task AnimatedProgressBar::Fill() {
  isFilling = true;
  co_await Seconds(0.3);
  Tween::Resize(barFill, Axis::X, WidthFor(progress), 1).With(Ease::OutExpo);
  ShowAmount(progress);
  co_await Tween::Scale(barAmountTxt, Vec3(1.5f), 0.5f);
  Tween::Scale(barAmountTxt, Vec3(1), 0.3f).With(Ease::InSine);
  co_await Seconds(0.5);
  if (IsComplete()) {
    questCompleteParticle->SetActive(true);
    PageManager::Instance()->ShowConfetti();
  }
  isFilling = false;
  animationDoneCallback();
}

}  // namespace vexa
