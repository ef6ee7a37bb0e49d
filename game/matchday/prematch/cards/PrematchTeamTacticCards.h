#pragma once

#include <string>
#include <vector>

#include "game/economy/TacticCard.h"
#include "game/matchday/prematch/PrematchPart.h"
#include "game/matchday/prematch/cards/PrematchTeamTacticCardElement.h"

namespace vexa {

class ScaleToFit;

/// One team's cards for the first map: the defence's first, and of each side the strongest first.
class PrematchTeamTacticCards : public PrematchPart {
  COMPONENT(PrematchTeamTacticCards)

 public:
  void Init(const std::vector<TacticCard>& cards, const std::vector<std::string>& maps) {
    Run(Load(cards, FirstOf(maps)));
  }
  void MoveCardsIntoPositionSequence();
  void PrepareToRedoSequence();

 private:
  Task Load(std::vector<TacticCard> cards, std::string map);

  std::vector<Needed<PrematchTeamTacticCardElement>> tacticCardElements;
  Needed<Object> grid;
  Needed<ScaleToFit> room;
};

}  // namespace vexa
