#pragma once

#include "game/economy/crates/RewardModalListElementV2.h"

namespace engine {
class Label;
}

namespace vexa {

class TokenRewardElement;

/// Cash, credits, keys or tokens in the crate dialog's row: they pop up.
class RewardModalListToken : public RewardModalListElementV2 {
  COMPONENT(RewardModalListToken)

 public:
  void Init(const RewardDAO& reward) override;
  void Show(float delay) override;
  void InstantlyShow() { holder->SetLocalScale(1); }
  void Fall(float delay) override { Drop(holder, delay); }

 private:
  Needed<Object> holder;
  Needed<TokenRewardElement> tokenRewardElement;
  Needed<Label> amountTxt;
  Optional<Label> nameTxt;
};

}  // namespace vexa
