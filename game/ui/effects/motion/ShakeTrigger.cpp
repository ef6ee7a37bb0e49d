/*
 * Shakes a target by a series of short moves around its resting place, weaker each time, and ends
 * with a move back to it. Each call to Shake has its own Series, which stays in the list until
 * that last move ends, so that Disable can still undo it.
 */
#include "game/ui/effects/motion/ShakeTrigger.h"

#include <cmath>
#include <numbers>

#include "engine/core/Random.h"

namespace vexa {

DESCRIBE_COMPONENT(ShakeTrigger, Component, time, radius, targets, frequency, Shake)

void ShakeTrigger::Shake(int index) {
  // An index out of range repeats the shake on the last target chosen.
  if (index >= 0 && index < std::ssize(targets)) target = targets[index];
  if (!target || !IsActiveAndEnabled()) return;
  const auto series = std::make_shared<Series>();
  series->target = target;
  series->posOffset = RestPositionOf(target);
  shakes.push_back(series);
  series->steps = StartTask(RunSteps(series));
}

void ShakeTrigger::Disable() {
  // The steps stop before the moves are cancelled, so no new move can follow.
  for (const auto& series : std::exchange(shakes, {})) {
    series->steps.Stop();
    Tween::Cancel(series->moves);
    if (series->target) series->target->SetPosition(series->posOffset);
  }
}

Vec3 ShakeTrigger::RestPositionOf(const Ref<Object>& object) const {
  // A shaking object is off its place; taking its present position as rest would let it wander.
  for (const auto& series : shakes)
    if (series->target == object) return series->posOffset;
  return object->Position();
}

Task ShakeTrigger::RunSteps(std::shared_ptr<Series> series) {
  for (float timer = time; timer > 0;) {
    timer -= frequency;
    // With time 1 and frequency 0.25, the shares are 0.75, 0.5, 0.25 and 0.
    const Vec3 offset = GetRandomOffset() * Clamp01(timer / time);
    series->moves.push_back(Tween::Move(series->target, series->posOffset + offset, frequency));
    co_await Seconds(frequency);
  }
  const Callback<> forget(this, [this, series] { std::erase(shakes, series); });
  series->moves.push_back(Tween::Move(series->target, series->posOffset, frequency).Then(forget));
}

// Each step jumps to the far half of the circle.
Vec3 ShakeTrigger::GetRandomOffset() {
  constexpr float kPi = std::numbers::pi_v<float>;
  angle = std::fmod(angle + Random::Shared().Range(kPi / 2, kPi * 3 / 2), 2 * kPi);
  return {std::cos(angle) * radius, std::sin(angle) * radius, 0};
}

}  // namespace vexa
