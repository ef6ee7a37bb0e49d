#pragma once

#include "game/tutorial/help/OnPageHelp_Slide.h"

namespace vexa {

class OnPageHelp_TournamentPrizePoolPlacementRow;

/// What each placement of one tournament pays.
class OnPageHelp_TournamentPrizePoolSlide : public OnPageHelp_Slide {
  COMPONENT(OnPageHelp_TournamentPrizePoolSlide)

 public:
  /// Without prizes it has no rows.
  void Init(const HelpSlideDoc& doc, const TournamentPrizePoolData* prizePools);

 private:
  std::vector<Needed<OnPageHelp_TournamentPrizePoolPlacementRow>> prizePoolPlacementTexts;
};

}  // namespace vexa
