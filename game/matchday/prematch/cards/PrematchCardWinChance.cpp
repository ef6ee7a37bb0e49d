/*
 * Shows the first win chance of each team, with a visual of its own for a tie.
 */
#include "game/matchday/prematch/cards/PrematchCardWinChance.h"

#include <algorithm>

#include "engine/ui/Label.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(PrematchCardWinChance, PrematchComparison, barMaxXSize, winChanceLabel, equalVisual)

void PrematchCardWinChance::Init(const std::vector<int>& winChancesLeft, const std::vector<int>& winChancesRight) {
  winChanceLabel->SetText(LocalizeHelper::Get("Game/Win Chance"));
  equalVisual->SetActive(false);
  // The empty checks must come before the reads of [0]. Missing or equal chances show as 50 to 50,
  // so even 40 against 40 does.
  if (winChancesLeft.empty() || winChancesRight.empty() || winChancesLeft[0] == winChancesRight[0])
    return PrematchComparison::Init(50, 50, false, 0);
  const int left = winChancesLeft[0], right = winChancesRight[0];
  // The bar's length follows the higher chance, not the gap: 65 against 35 with a barMaxXSize of
  // 200 gives 130.
  PrematchComparison::Init(left, right, left > right, barMaxXSize * Clamp01(std::max(left, right) / 100.f));
}

void PrematchCardWinChance::BarAndCountUpSequence() {
  // The base Init has set valuesAreEqual, and the tie appears only now, with the count.
  equalVisual->SetActive(valuesAreEqual);
  PrematchComparison::BarAndCountUpSequence();
}

void PrematchCardWinChance::PrepareToRedoSequence() {
  equalVisual->SetActive(false);
  PrematchComparison::PrepareToRedoSequence();
}

}  // namespace vexa
