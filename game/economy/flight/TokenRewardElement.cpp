/*
 * Shows one reward as an icon and, when played, sends it up to the top bar. SetData keeps the
 * reward and picks its sprite; a Loot is first turned into a RewardDAO. Play, FlyOff and Arrive
 * then follow one another on tween timing, and Arrive reports the amount and destroys the object.
 * SetData must come before Play, since the later steps read the stored reward. The playing flag
 * tells Destroyed whether the flight was cut short.
 */
#include "game/economy/flight/TokenRewardElement.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "game/economy/RarityScale.h"
#include "game/ui/framework/HeldCounters.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"

namespace vexa {

DESCRIBE_COMPONENT(TokenRewardElement, Component, tokenLogo, animationObject, startPoint, midPoint, endPoint,
                   cashTokenSprite, youthTokenSprite, ladderTokenSprite, creditsTokenSprite, trainingTokenSprite,
                   keySprite, skinTokenSprites, tacticTokenSprites)

namespace {

using Currency = TopBarV3::Currency;
using RewardType = RewardUtility::RewardType;
using TokenType = TokenUtility::TokenType;

constexpr float kMoveSeconds = 0.25f;
constexpr float kRestSeconds = 1;

/// Credits, which the top bar ignores, for all that has no counter.
Currency CurrencyOf(const RewardDAO& reward) {
  if (reward.type() == RewardType::Cash) return Currency::Cash;
  if (reward.type() != RewardType::Token) return Currency::Credits;
  switch (reward.tokenType()) {
    case TokenType::Youth: return Currency::YouthToken;
    case TokenType::Ladder: return Currency::LadderToken;
    case TokenType::Training: return Currency::TrainingToken;
    default: return Currency::Credits;
  }
}

}  // namespace

void TokenRewardElement::SetData(const RewardDAO& reward) {
  // Stored even when there is no icon for it, because FlyOff and Arrive need its kind and amount.
  rewardDataAccessObject = reward;
  if (const Ref<Sprite> icon = IconOf(reward)) tokenLogo->SetSprite(icon);
}

void TokenRewardElement::SetData(const Loot& loot) {
  switch (loot.lootType) {
    case Loot::LootType::Cash: return SetData(RewardUtility::GetCashReward(loot.amount));
    case Loot::LootType::Credits: return SetData(RewardUtility::GetCreditReward(loot.amount));
    case Loot::LootType::Key: return SetData(RewardUtility::GetKeyReward(loot.amount));
    default: return SetData(RewardUtility::GetTokenReward(loot.tokenType, loot.rarity, loot.amount));
  }
}

Ref<Sprite> TokenRewardElement::IconOf(const RewardDAO& reward) const {
  switch (reward.type()) {
    case RewardType::Cash: return cashTokenSprite;
    case RewardType::Key: return keySprite;
    case RewardType::Credits: return creditsTokenSprite;
    case RewardType::Token: break;
    default: return {};
  }
  switch (reward.tokenType()) {
    case TokenType::Skin: return RarityScale::EntryOf(skinTokenSprites, reward.rarity());
    case TokenType::TacticCard: return RarityScale::EntryOf(tacticTokenSprites, reward.rarity());
    case TokenType::Youth: return youthTokenSprite;
    case TokenType::Ladder: return ladderTokenSprite;
    case TokenType::Training: return trainingTokenSprite;
    default: return {};
  }
}

void TokenRewardElement::Play() {
  playing = true;
  // Tweens, since a task wouldn't run under a parent that is off, and the counters wait for the arrival.
  animationObject->SetLocalPosition(startPoint->LocalPosition());
  Tween::MoveLocal(animationObject, midPoint->LocalPosition(), kMoveSeconds).With(Ease::OutBack);
  // FlyOff starts after 0.25 + 1 = 1.25 s, and its own 0.25 s brings the arrival to 1.5 s.
  Tween::Call(this, kMoveSeconds + kRestSeconds, {this, &TokenRewardElement::FlyOff});
}

void TokenRewardElement::FlyOff() {
  // May be null for a currency without a counter object, in which case endPoint becomes the
  // target.
  const Ref<Object> counter =
      PageManager::Instance()->topBar->CounterObject(CurrencyOf(rewardDataAccessObject.value()));
  // The counter belongs to the top bar and not to this element, so this leg uses world positions
  // where the rise used local ones.
  Tween::Move(animationObject, (counter ? counter : endPoint)->Position(), kMoveSeconds);
  Tween::Scale(animationObject, endPoint->LocalScale(), kMoveSeconds).Then({this, &TokenRewardElement::Arrive});
}

void TokenRewardElement::Arrive() {
  PageManager::Instance()->topBar->GotCurrencyReward(CurrencyOf(*rewardDataAccessObject),
                                                     rewardDataAccessObject->amount());
  // Cleared before the object goes, so that Destroyed doesn't take a finished flight for an
  // interrupted one.
  playing = false;
  GetObject().Destroy();
}

void TokenRewardElement::Destroyed() {
  // The page manager may already be gone, as when everything is torn down, and then there are no
  // counters to free.
  if (!playing || !PageManager::IsInstantiated()) return;
  // No count-up will come to free the counters.
  PageManager::Instance()->topBar->CreditsUpdatingInProgress = false;
  FreeCounters();
}

}  // namespace vexa
