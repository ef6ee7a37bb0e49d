#pragma once

#include "engine/core/Component.h"
#include "game/economy/Reward.h"

namespace vexa {

/// The older base of a reward in a row, which takes the older record.
class RewardModalListElement : public Component {
  COMPONENT(RewardModalListElement)

 public:
  virtual void Init(const Reward& reward) { rewardData = reward; }
  virtual void Show([[maybe_unused]] float delay) {}
  virtual void Fall([[maybe_unused]] float delay) {}

  int index = 0;
  Reward rewardData;
  bool showAnimationFinished = false, fallAnimationFinished = false;
};

}  // namespace vexa
