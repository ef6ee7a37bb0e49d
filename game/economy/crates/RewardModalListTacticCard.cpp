#include "game/economy/crates/RewardModalListTacticCard.h"

#include "engine/draw/Material.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/ui/Label.h"
#include "game/economy/RarityScale.h"
#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"

namespace vexa {

DESCRIBE_COMPONENT(RewardModalListTacticCard, RewardReveal, tacticCardVisuals, amountTxt, cardModel, cardBacks)

void RewardModalListTacticCard::Init(const RewardDAO& reward) {
  RewardReveal::Init(reward);
  const TacticCard& card = reward.tacticCard.value();
  tacticCardVisuals->SetData({card});
  amountTxt->SetText(AmountText());
  Prepare(card.rarity());
  cardModel->OwnMaterial()->SetTexture("_Diffuse", RarityScale::EntryOf(cardBacks, card.rarity()));
}

}  // namespace vexa
