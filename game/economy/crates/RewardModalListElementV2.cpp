#include "game/economy/crates/RewardModalListElementV2.h"

#include "engine/motion/Tween.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardModalListElementV2, Component, index)

constexpr float kFallDistance = 600;
constexpr float kFallSeconds = 0.1f;

std::string RewardModalListElementV2::AmountText() const {
  return "x" + Localization::Instance().FormatNumber(rewardDataAccessObject->amount());
}

void RewardModalListElementV2::Drop(const Ref<Object>& holder, float delay) {
  Tween::MoveLocal(holder, Axis::Y, holder->LocalPosition().y - kFallDistance, kFallSeconds)
      .After(delay)
      .Then({this, [this] { fallAnimationFinished = true; }});
}

}  // namespace vexa
