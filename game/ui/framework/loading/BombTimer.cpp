#include "game/ui/framework/loading/BombTimer.h"

#include "engine/core/Random.h"
#include "engine/ui/CanvasGroup.h"

namespace vexa {

DESCRIBE_COMPONENT(BombTimer, Component, LCDS, LCDCoords, lamp)

constexpr float kPulseSeconds = 0.35f;
constexpr float kTwitchSeconds = 0.1f;

void BombTimer::Restart() {
  Stop();
  Random::Shared().Shuffle(LCDS);
  ShowDigits(0);
  StartTask(Pulse());
}

void BombTimer::Stop() {
  StopAllTasks();
  Tween::Cancel(tweenIDs);
  GetObject().SetLocalScale(1);
  GetObject().SetLocalEuler({});
}

Task BombTimer::Pulse() {
  for (int bumpCount = 1;; ++bumpCount) {
    Twitch();
    co_await Seconds(kPulseSeconds);
    ShowDigits(bumpCount);
    OnPulse.Raise();
  }
}

void BombTimer::Twitch() {
  Tween::Cancel(tweenIDs);
  lamp->SetAlpha(1);
  tweenIDs = {Tween::Scale(this, Vec3(0.95f), kTwitchSeconds), Tween::RotateShorter(this, Axis::Z, 1, kTwitchSeconds),
              Tween::Scale(this, Vec3(1), kTwitchSeconds).After(kTwitchSeconds),
              Tween::RotateShorter(this, Axis::Z, 0, kTwitchSeconds).After(kTwitchSeconds),
              Tween::Alpha(lamp, 0, kPulseSeconds).With(Ease::InQuad)};
}

void BombTimer::ShowDigits(int bumpCount) {
  const int count = static_cast<int>(LCDS.size());
  const int filledSlots = std::min(bumpCount, static_cast<int>(LCDCoords.size()));
  for (int slot = 0; slot < count; ++slot) {
    Object& digit = *LCDS[((slot - bumpCount) % count + count) % count];
    digit.SetActive(slot < filledSlots);
    if (slot < filledSlots) digit.SetAnchoredPosition(LCDCoords[slot]);
  }
}

}  // namespace vexa
