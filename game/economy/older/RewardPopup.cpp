/*
 * Fills the pop-up for one reward. A tactic card gets a panel of its own, the other types share
 * the token-or-cash panel, and the amount is written on the chosen side, as in "x5".
 */
#include "game/economy/older/RewardPopup.h"

#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "game/economy/flight/TokenRewardElement.h"
#include "game/economy/older/TacticCardElement.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardPopup, Component, tokenOrCashParent, tacticCardParent, tokenOrCashUIElement,
                   tacticCardUIElement, tokenOrCashAmountTxt, tacticCardAmountTxt)

void RewardPopup::Init(PopupType type, const Loot& loot) {
  popupType = type;
  const bool isCard = type == PopupType::TacticCard;
  tokenOrCashParent->SetActive(!isCard);
  tacticCardParent->SetActive(isCard);
  // The type TacticCard needs loot whose tacticData is set; the other branch passes the loot on
  // whole.
  isCard ? tacticCardUIElement->SetData(loot.tacticData.value()) : tokenOrCashUIElement->SetData(loot);
  (isCard ? tacticCardAmountTxt : tokenOrCashAmountTxt)->SetText(Format("x{0}", loot.amount));
}

}  // namespace vexa
