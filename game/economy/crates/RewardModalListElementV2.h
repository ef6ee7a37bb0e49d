#pragma once

#include "engine/core/Component.h"
#include "game/economy/RewardDAO.h"

namespace vexa {

/// One reward in the crate dialog's row. Other screens use the same elements without the reveal.
class RewardModalListElementV2 : public Component {
  COMPONENT(RewardModalListElementV2)

 public:
  /// A skin's or a card's element needs the reward to have its record.
  virtual void Init(const RewardDAO& reward) { rewardDataAccessObject = reward; }
  /// Ends with `showAnimationFinished`.
  virtual void Show([[maybe_unused]] float delay) {}
  /// Ends with `fallAnimationFinished`.
  virtual void Fall([[maybe_unused]] float delay) {}
  /// Whether all that it will show has arrived.
  virtual bool IsLoaded() const { return true; }

  int index = 0;
  std::optional<RewardDAO> rewardDataAccessObject;
  bool showAnimationFinished = false, fallAnimationFinished = false;

 protected:
  /// "x3".
  std::string AmountText() const;
  void Drop(const Ref<Object>& holder, float delay);
};

}  // namespace vexa
