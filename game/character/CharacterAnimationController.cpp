#include "game/character/CharacterAnimationController.h"

#include "engine/core/Random.h"
#include "engine/motion/Animator.h"

namespace vexa {

DESCRIBE_COMPONENT(CharacterAnimationController, Component, _animator)

void CharacterAnimationController::Enable() {
  constexpr int kIdles = 3;
  constexpr float kLatestStart = 0.6f;
  _animator->SetKeepsState(true);
  _animator->SetInteger("IdleId", Random::Shared().Range(0, kIdles));
  // So that people side by side don't move in step. An idle begins there in every pass, so enough of it must be left.
  _animator->SetFloat("IdleOffset", Random::Shared().Range(0.f, kLatestStart));
}

void CharacterAnimationController::SetLocationType(CharacterLocationType locationType) {
  _animator->SetInteger("CharacterLocationType", static_cast<int>(locationType));
}

}  // namespace vexa
