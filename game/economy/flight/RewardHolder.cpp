#include "game/economy/flight/RewardHolder.h"

#include "engine/ui/Label.h"
#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"
#include "game/economy/flight/TokenRewardElement.h"
#include "game/skins/tiles/WeaponTile.h"
#include "game/ui/effects/motion/Approach.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardHolder, Component, tokenParent, tacticCardParent, skinParent, tokenOrCashUIElement,
                   tacticCardUIElement, skinUIElement, tokenOrCashAmountTxt, tacticCardAmountTxt,
                   tacticCardAnimationPointStart, tacticCardAnimationPointMid, tacticCardAnimationPointEnd,
                   skinAnimationPointStart, skinAnimationPointMid, skinAnimationPointEnd)

constexpr double kLifeSeconds = 3;
constexpr double kRestSeconds = 1;

void RewardHolder::Init(RewardUtility::RewardType type, const Loot& loot, bool play) {
  using enum RewardUtility::RewardType;
  for (const Ref<Object>& view : {tokenParent, tacticCardParent, skinParent}) view->SetActive(false);
  rewardType = type;

  if (type == Token || type == Cash || type == Key || type == Credits) ShowToken(loot, play);
  if (type == Skin && loot.skinData) ShowSkin(*loot.skinData, play);
  if (type == TacticCard && loot.tacticData) ShowCard(*loot.tacticData, loot.amount, play);
  if (play) GetObject().DestroyAfter(kLifeSeconds);
}

bool RewardHolder::IsTokenFlying() const { return tokenOrCashUIElement && tokenOrCashUIElement->playing; }

void RewardHolder::ShowToken(const Loot& loot, bool play) {
  tokenParent->SetActive(true);
  tokenOrCashUIElement->SetData(loot);
  tokenOrCashAmountTxt->SetText(Localization::Instance().FormatNumber(loot.amount) + "x");
  if (play) tokenOrCashUIElement->Play();
}

void RewardHolder::ShowSkin(const Skin& skin, bool play) {
  skinParent->SetActive(true);
  skinUIElement->SetData({skin});
  if (play) StartTask(PlayAnimation(skinParent, skinAnimationPointStart, skinAnimationPointMid, skinAnimationPointEnd));
}

void RewardHolder::ShowCard(const TacticCard& card, int amount, bool play) {
  tacticCardParent->SetActive(true);
  tacticCardUIElement->SetData({card});
  tacticCardAmountTxt->SetText(Localization::Instance().FormatNumber(amount) + "x");
  if (play)
    StartTask(PlayAnimation(tacticCardParent, tacticCardAnimationPointStart, tacticCardAnimationPointMid,
                            tacticCardAnimationPointEnd));
}

Task RewardHolder::PlayAnimation(Ref<Object> view, Ref<Object> start, Ref<Object> mid, Ref<Object> end) {
  view->SetLocalPosition(start->LocalPosition());
  co_await Approach::Move(view, mid);
  co_await Seconds(kRestSeconds);
  co_await Approach::Move(view, end);
}

}  // namespace vexa
