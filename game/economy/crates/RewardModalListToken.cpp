#include "game/economy/crates/RewardModalListToken.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "game/economy/flight/TokenRewardElement.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardModalListToken, RewardModalListElementV2, holder, tokenRewardElement, amountTxt, nameTxt)

namespace {

constexpr float kPopSeconds = 0.25f;

std::string TermOf(const RewardDAO& reward) {
  if (reward.type() == RewardUtility::RewardType::Token) return "Reward/Token/" + NameOf(reward.tokenType());
  return "Reward/" + NameOf(reward.type());
}

}  // namespace

void RewardModalListToken::Init(const RewardDAO& reward) {
  RewardModalListElementV2::Init(reward);
  amountTxt->SetText(AmountText());
  if (nameTxt) nameTxt->SetText(LocalizeHelper::Get(TermOf(reward)));
  tokenRewardElement->SetData(reward);
  holder->SetLocalScale(0);
}

void RewardModalListToken::Show(float delay) {
  Tween::Scale(holder, Vec3(1), kPopSeconds).With(Ease::OutBack).After(delay).Then({this, [this] {
                                                                                      showAnimationFinished = true;
                                                                                    }});
}

}  // namespace vexa
