/*
 * The drawn fraction is kept in a parameter of the animator, not in a field, so the behaviour
 * itself has no state.
 */
#include "game/character/rig/CharacterFidgetBehaviour.h"

#include "engine/core/Random.h"
#include "engine/motion/Animator.h"

namespace vexa {

STATE_BEHAVIOUR(CharacterFidgetBehaviour);

void CharacterFidgetBehaviour::OnStateEnter(Animator& animator) {
  animator.SetFloat("FidgetRandomValue", Random::Shared().Fraction());
}

}  // namespace vexa
