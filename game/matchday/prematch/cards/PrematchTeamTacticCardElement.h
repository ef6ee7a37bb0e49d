#pragma once

#include "game/economy/TacticCard.h"
#include "game/matchday/prematch/PrematchPart.h"

namespace vexa {

class TacticsCardsInventoryCollumnView;

/// One place for a card, which slides in.
class PrematchTeamTacticCardElement : public PrematchPart {
  COMPONENT(PrematchTeamTacticCardElement)

 public:
  /// Without a card the place stays empty.
  void Init(const TacticCard* cardData, bool useCross);
  void MoveIntoPositionSequence(float delay) { SlideTo(animationObject, 0).After(delay); }
  void PrepareToRedoSequence() { SetX(*animationObject, startXPosition); }

 private:
  int index = 0;
  float startXPosition = 0;
  Needed<Object> animationObject, crossHolder;
  Needed<TacticsCardsInventoryCollumnView> cardElement;
};

}  // namespace vexa
