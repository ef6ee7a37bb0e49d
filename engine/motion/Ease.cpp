/*
 * Computes how far a movement has come at a share of its time. Eased settles the ends and the
 * curves without a family itself, and finds the family and side of the others from their place in
 * the Ease enum. In has just the slow-starting form of each family, which Eased mirrors or halves.
 * The order of Ease, Family and Side must therefore agree.
 */
#include "engine/motion/Ease.h"

#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float kPi = std::numbers::pi_v<float>;

enum class Family { Quad, Cubic, Quart, Quint, Sine, Expo, Circ, Back, Elastic, Bounce };
enum class Side { In, Out, InOut };

/// A ball dropped from 0 to 1 that bounces three times, each a quarter as high.
float Bounces(float t) {
  // A parabola whose lowest value is top, where 2.75 t equals middle. Neighbouring arcs meet at 1:
  // at t = 1 / 2.75 the first gives 1, and the second 0.75 + 0.25.
  const auto arc = [t](float middle, float top) { return top + std::pow(2.75f * t - middle, 2.f); };
  if (t < 1 / 2.75f) return arc(0, 0);
  if (t < 2 / 2.75f) return arc(1.5f, 0.75f);
  if (t < 2.5f / 2.75f) return arc(2.25f, 0.9375f);
  return arc(2.625f, 0.984375f);
}

/// The family's curve that begins slowly; the other sides are mirrored from it.
float In(Family family, float t, Side side) {
  if (t <= 0) return 0;
  switch (family) {
    case Family::Quad: return t * t;
    case Family::Cubic: return t * t * t;
    case Family::Quart: return std::pow(t, 4.f);
    case Family::Quint: return std::pow(t, 5.f);
    case Family::Sine: return 1 - std::cos(t * kPi / 2);
    case Family::Expo: return std::exp2(10 * (t - 1));
    case Family::Circ: return 1 - std::sqrt(1 - t * t);
    case Family::Back: {
      // The larger factor swings back by 0.2, which Eased halves for an InOut, so both forms reach
      // 0.1 below the start.
      const float overshoot = side == Side::InOut ? 1.70158f * 1.525f : 1.70158f;  // 10 % of the way
      return t * t * ((overshoot + 1) * t - overshoot);
    }
    case Family::Elastic:
      // The cosine is 1 at t = 1, so the swings end exactly on the target.
      return std::exp2(10 * (t - 1)) * std::cos((t - 1) * 2 * kPi / (side == Side::InOut ? 0.45f : 0.3f));
    case Family::Bounce: return 1 - Bounces(1 - t);
  }
  return t;
}

}  // namespace

float Eased(Ease ease, float t) {
  if (t <= 0) return 0;
  // Exact ends: the formula for Expo would still give 2^-10 at 0.
  if (t >= 1) return ease == Ease::Shake || ease == Ease::Punch ? 0 : 1;
  switch (ease) {
    case Ease::Linear: return t;
    case Ease::Spring: return 1 - std::pow(1 - t, 2.5f) * std::cos(t * t * 4.5f * kPi);
    case Ease::Shake: return std::sin(t * 2 * kPi);
    case Ease::Punch: return 1.41f * std::pow(1 - t, 3.f) * std::sin(t * 4 * kPi);
    default: break;
  }

  // The families follow each other, each with its three sides.
  const int place = static_cast<int>(ease) - static_cast<int>(Ease::InQuad);
  const auto family = static_cast<Family>(place / 3);
  const auto side = static_cast<Side>(place % 3);
  if (side == Side::In) return In(family, t, side);
  if (side == Side::Out) return 1 - In(family, 1 - t, side);
  // Each half is the In curve at half size, the second one turned round. InOutQuad at 0.75 is 1 -
  // 0.25 / 2 = 0.875.
  return t < 0.5f ? In(family, 2 * t, side) / 2 : 1 - In(family, 2 - 2 * t, side) / 2;
}

}  // namespace engine
