#pragma once

#include "engine/core/Reflection.h"
#include "game/Engine.h"

namespace vexa {

/// How the negotiator's hand answers the player's. Places are x on the table; speeds are per fixed step.
struct NegotiationLure {
  /// The hands rest this far to either side of the middle.
  static constexpr float kRest = 411.9f;
  /// At this gap between their middles the fingers meet.
  static constexpr float kTouchingGap = 400;

  /// What the deal gains with the negotiator's hand at this place: 0 at its rest, 20 in the middle.
  static int ScoreAt(float negotiator);
  /// Where the negotiator's hand is one step later. While the player is warned it doesn't follow.
  float Step(float negotiator, float player, bool distracted, bool warned) const;

  float lureSpeed = 0.4f;
  float retreatSpeed = 1;
  /// The widest gap over which it follows in the middle; further left it follows over a wider one.
  float distanceToLure = 420;
};
DESCRIBE(NegotiationLure, lureSpeed, retreatSpeed, distanceToLure)

}  // namespace vexa
