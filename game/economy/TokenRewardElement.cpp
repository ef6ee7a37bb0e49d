#include "game/economy/TokenRewardElement.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(TokenRewardElement, Component, tokenLogo, amountTxt, animationObject, startPoint, midPoint, endPoint)

namespace {

using Currency = TopBarV3::Currency;
using RewardType = RewardUtility::RewardType;
using TokenType = TokenUtility::TokenType;

constexpr float kMoveSeconds = 0.25f;
constexpr float kRestSeconds = 1;

struct Kind {
  std::string_view icon;
  Currency currency = Currency::Credits;
};

Kind KindOfToken(TokenType type) {
  switch (type) {
    case TokenType::Youth: return {"youth-token", Currency::YouthToken};
    case TokenType::Ladder: return {"ladder-token", Currency::LadderToken};
    case TokenType::Training: return {"training-token", Currency::TrainingToken};
    case TokenType::TacticCard: return {"card"};
    default: return {};
  }
}

Kind KindOf(const RewardDAO& reward) {
  switch (reward.type()) {
    case RewardType::Token: return KindOfToken(reward.tokenType());
    case RewardType::Cash: return {"cash", Currency::Cash};
    case RewardType::Credits: return {"credits"};
    case RewardType::Key: return {"key"};
    case RewardType::TacticCard: return {"card"};
    default: return {};
  }
}

}  // namespace

void TokenRewardElement::SetData(const RewardDAO& reward) {
  const Kind kind = KindOf(reward);
  currency = kind.currency;
  amount = reward.amount();
  if (!kind.icon.empty()) tokenLogo->SetSprite(Sprite::Load(Format("Icons/large/{0}", kind.icon)));
  // A skin comes without an amount.
  amountTxt->SetText(amount > 0 ? Format("{0}x", amount) : "");
}

void TokenRewardElement::Play() {
  // Tweens, since a task wouldn't run under a parent that is off, and the counters wait for the arrival.
  animationObject->SetLocalPosition(startPoint->LocalPosition());
  Tween::MoveLocal(animationObject, midPoint->LocalPosition(), kMoveSeconds).With(Ease::OutBack);
  Tween::Call(this, kMoveSeconds + kRestSeconds, {this, &TokenRewardElement::FlyOff});
}

void TokenRewardElement::FlyOff() {
  const Ref<Object> counter = PageManager::Instance()->topBar->CounterObject(currency);
  Tween::Move(animationObject, (counter ? counter : endPoint)->Position(), kMoveSeconds);
  Tween::Scale(animationObject, endPoint->LocalScale(), kMoveSeconds).Then({this, &TokenRewardElement::Arrive});
}

void TokenRewardElement::Arrive() {
  PageManager::Instance()->topBar->GotCurrencyReward(currency, amount);
  GetObject().Destroy();
}

}  // namespace vexa
