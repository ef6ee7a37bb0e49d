/*
 * Fills one place with a card or hides the card's view, switches the cross, and puts the place
 * back at its start position, ready to slide in.
 */
#include "game/matchday/prematch/cards/PrematchTeamTacticCardElement.h"

#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchTeamTacticCardElement, PrematchPart, index, startXPosition, animationObject, crossHolder,
                   cardElement)

void PrematchTeamTacticCardElement::Init(const TacticCard* cardData, bool useCross) {
  if (cardData)
    cardElement->SetData({*cardData, index});
  else
    cardElement->Hide();
  crossHolder->SetActive(useCross);
  PrepareToRedoSequence();
}

}  // namespace vexa
