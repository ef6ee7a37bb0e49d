#pragma once

#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

enum class FixtureType;

class OnPageHelp_TournamentPrizePoolPlacementRow : public Component {
  COMPONENT(OnPageHelp_TournamentPrizePoolPlacementRow)

 public:
  /// `index` counts the tournament's placements from its winner.
  void Init(int index, FixtureType type, int amount);

 private:
  Needed<Label> placementTxt, rewardAmountTxt;
};

}  // namespace vexa
