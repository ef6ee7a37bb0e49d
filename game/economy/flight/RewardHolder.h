#pragma once

#include "engine/core/Component.h"
#include "game/economy/Loot.h"
#include "game/economy/RewardUtility.h"

namespace engine {
class Label;
}

namespace vexa {

class TacticsCardsInventoryCollumnView;
class TokenRewardElement;
class WeaponTile;

/// Shows one reward as its icon, its tile or its card, and can let it fly.
class RewardHolder : public Component {
  COMPONENT(RewardHolder)

 public:
  /// One that plays removes itself after 3 s. A skin or a card without its record shows nothing.
  void Init(RewardUtility::RewardType type, const Loot& loot, bool play);
  /// Whether an icon is on its way to the top bar.
  bool IsTokenFlying() const;

  RewardUtility::RewardType rewardType = RewardUtility::RewardType::Token;
  Needed<WeaponTile> skinUIElement;

 private:
  void ShowToken(const Loot& loot, bool play);
  void ShowSkin(const Skin& skin, bool play);
  void ShowCard(const TacticCard& card, int amount, bool play);
  Task PlayAnimation(Ref<Object> view, Ref<Object> start, Ref<Object> mid, Ref<Object> end);

  Needed<Object> tokenParent, tacticCardParent, skinParent;
  Needed<TokenRewardElement> tokenOrCashUIElement;
  Needed<TacticsCardsInventoryCollumnView> tacticCardUIElement;
  Needed<Label> tokenOrCashAmountTxt, tacticCardAmountTxt;
  Needed<Object> tacticCardAnimationPointStart, tacticCardAnimationPointMid, tacticCardAnimationPointEnd;
  Needed<Object> skinAnimationPointStart, skinAnimationPointMid, skinAnimationPointEnd;
};

}  // namespace vexa
