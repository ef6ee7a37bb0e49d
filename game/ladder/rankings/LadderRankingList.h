#pragma once

#include <vector>

#include "game/ladder/rankings/RankingPlacementElement.h"

namespace vexa {

/// One ranking: the best teams and, behind a splitter, those around the player's. It shows as many as it has rows.
class LadderRankingList : public Component {
  COMPONENT(LadderRankingList)

 public:
  /// `rank` names the place that counts in this list.
  void Show(std::vector<LadderRanking> top, const std::vector<LadderRanking>& bottom, int LadderRanking::* rank);

  Needed<Label> heading;

 private:
  std::vector<Needed<RankingPlacementElement>> rankingPlacementElements;
  /// A sibling of the rows.
  Needed<Object> splitter;
};

}  // namespace vexa
