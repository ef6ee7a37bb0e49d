#pragma once

#include "engine/core/Component.h"
#include "game/economy/Loot.h"

namespace engine {
class Label;
}

namespace vexa {

class TacticCardElement;
class TokenRewardElement;

/// What rises out of the older chest for any reward but a skin.
class RewardPopup : public Component {
  COMPONENT(RewardPopup)

 public:
  MEMBER_ENUM(PopupType, Token, Cash, TacticCard, Credits, Key);

  void Init(PopupType type, const Loot& loot);

  PopupType popupType = PopupType::Token;

 private:
  Needed<Object> tokenOrCashParent, tacticCardParent;
  Needed<TokenRewardElement> tokenOrCashUIElement;
  Needed<TacticCardElement> tacticCardUIElement;
  Needed<Label> tokenOrCashAmountTxt, tacticCardAmountTxt;
};

}  // namespace vexa
