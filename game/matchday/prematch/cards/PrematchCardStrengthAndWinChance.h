/*
 * Groups the map's name, two card comparisons and a win chance into one part that its owner fills,
 * reveals and resets as a whole.
 */
#pragma once

#include <string>
#include <vector>

#include "game/economy/TacticCard.h"
#include "game/matchday/prematch/PrematchPart.h"
#include "game/matchday/prematch/cards/PrematchCardStrength.h"
#include "game/matchday/prematch/cards/PrematchCardWinChance.h"
#include "game/squad/Team.h"

namespace engine {
class CanvasGroup;
class Label;
}  // namespace engine

namespace vexa {

/// Names the first map, and compares the teams' cards and chances on it.
class PrematchCardStrengthAndWinChance : public PrematchPart {
  COMPONENT(PrematchCardStrengthAndWinChance)

 public:
  void Init(const Team& leftTeam, const Team& rightTeam, const std::vector<int>& winChancesLeft,
            const std::vector<int>& winChancesRight, const std::vector<std::string>& maps);
  // The delayed reveals are recorded by this part, so disabling it cancels those that have not yet
  // run.
  void FadeInSequence();
  void PrepareToRedoSequence();

 private:
  // Takes copies, because it goes on after Init has returned and the caller's lists may be gone.
  Task InitializeCardStrengths(std::vector<TacticCard> leftCards, std::vector<TacticCard> rightCards, std::string map);

  Needed<CanvasGroup> fadeCanvasGroup;
  Needed<Label> mapNameTxt;
  Needed<PrematchCardStrength> ctCardStrengths, tCardStrengths;
  Needed<PrematchCardWinChance> cardWinChance;
};

}  // namespace vexa
