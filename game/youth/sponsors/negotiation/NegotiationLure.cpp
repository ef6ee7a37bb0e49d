#include "game/youth/sponsors/negotiation/NegotiationLure.h"

#include <algorithm>
#include <cmath>

namespace vexa {

namespace {

/// Left of here the negotiator is eager: quicker to follow, and slower to pull back.
constexpr float kEagerUpTo = -200;
/// The gap that lures best, a hair from touching.
constexpr float kBestGap = 405;
constexpr float kTopLureSpeed = 1.5f;

}  // namespace

int NegotiationLure::ScoreAt(float negotiator) { return static_cast<int>((negotiator + 412) * 0.048543688f + 0.05f); }

float NegotiationLure::Step(float negotiator, float player, bool distracted, bool warned) const {
  const float gap = player - negotiator;
  const float wayLeft = (6 - negotiator) / 412;
  const float currentDistanceToLure = distanceToLure + wayLeft * wayLeft * 100;
  const float distanceToRetreat = currentDistanceToLure + 20;

  float speed = lureSpeed;
  if (gap <= distanceToLure) speed += lureSpeed * 20 / std::clamp(std::abs(gap - kBestGap), 1.f, 35.f);
  if (negotiator < kEagerUpTo) speed += 0.2f;
  if (!warned && !distracted && gap <= currentDistanceToLure) negotiator += std::min(speed, kTopLureSpeed);

  if (negotiator > -kRest && (distracted || gap >= distanceToRetreat))
    negotiator -= negotiator < kEagerUpTo ? retreatSpeed / 2 : retreatSpeed;
  return negotiator;
}

}  // namespace vexa
