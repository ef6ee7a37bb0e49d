#pragma once

#include "engine/motion/Animator.h"
#include "game/Engine.h"

// What a state machine may name in `behaviours`, so that the people in a room don't move in step.

namespace vexa {

/// Draws "IdleId": 0, 1 or 2.
struct AnimatorRandomIdle {
  static void OnStateEnter(Animator& animator);
};

/// Draws "RandomCycleOffset", 0 to 1, and "Speed", 0.3 to 1.
struct RandomCycleOffset {
  static void OnStateEnter(Animator& animator);
};

/// Draws "RandomWaitSpeedModifier", 0.05 to 0.25.
struct SetRandomWaitSpeedModifier {
  static void OnStateEnter(Animator& animator);
};

}  // namespace vexa
