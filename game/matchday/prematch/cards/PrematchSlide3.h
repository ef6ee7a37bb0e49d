/*
 * Joins two card columns and one comparison into a slide, and gives it its own steps for loading,
 * showing and rewinding.
 */
#pragma once

#include <vector>

#include "game/matchday/prematch/PrematchPart.h"
#include "game/matchday/prematch/PrematchSlide.h"
#include "game/matchday/prematch/cards/PrematchCardStrengthAndWinChance.h"
#include "game/matchday/prematch/cards/PrematchTeamTacticCards.h"

namespace vexa {

/// Both teams' cards for the first map, and between them their strengths and chances.
class PrematchSlide3 : public PrematchSlide {
  COMPONENT(PrematchSlide3)

 public:
  void ShowSlideSequence(Callback<> SequenceDoneCallback) override;
  void PrepareToRedoSequence() override;

 private:
  // Yields between the parts, so that setting them up does not fall into a single frame.
  Task LoadSlide() override;
  // The same objects as the fields below, as references to their base type.
  std::vector<Ref<PrematchPart>> Parts() const override {
    return {cardStrengthAndWinChance, leftTeamTacticCards, rightTeamTacticCards};
  }

  Needed<PrematchTeamTacticCards> leftTeamTacticCards, rightTeamTacticCards;
  Needed<PrematchCardStrengthAndWinChance> cardStrengthAndWinChance;
};

}  // namespace vexa
