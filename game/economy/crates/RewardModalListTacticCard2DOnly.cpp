#include "game/economy/crates/RewardModalListTacticCard2DOnly.h"

#include "engine/ui/Label.h"
#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardModalListTacticCard2DOnly, RewardModalListElementV2, tacticCardVisuals, amountTxt)

void RewardModalListTacticCard2DOnly::Init(const RewardDAO& reward) {
  RewardModalListElementV2::Init(reward);
  tacticCardVisuals->SetData({reward.tacticCard.value()});
  amountTxt->SetText(AmountText());
}

}  // namespace vexa
