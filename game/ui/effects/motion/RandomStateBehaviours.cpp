/*
 * Each behaviour draws when its state is entered and writes to the animator's parameters, so a
 * value isn't drawn again while the state lasts.
 */
#include "game/ui/effects/motion/RandomStateBehaviours.h"

#include "engine/core/Random.h"

namespace vexa {

STATE_BEHAVIOUR(AnimatorRandomIdle);
STATE_BEHAVIOUR(RandomCycleOffset);
STATE_BEHAVIOUR(SetRandomWaitSpeedModifier);

void AnimatorRandomIdle::OnStateEnter(Animator& animator) {
  // The upper bound is excluded for whole numbers, so 3 never comes up.
  animator.SetInteger("IdleId", Random::Shared().Range(0, 3));
}

void RandomCycleOffset::OnStateEnter(Animator& animator) {
  animator.SetFloat("RandomCycleOffset", Random::Shared().Fraction());
  animator.SetFloat("Speed", Random::Shared().Range(0.3f, 1.f));
}

void SetRandomWaitSpeedModifier::OnStateEnter(Animator& animator) {
  animator.SetFloat("RandomWaitSpeedModifier", Random::Shared().Range(0.05f, 0.25f));
}

}  // namespace vexa
