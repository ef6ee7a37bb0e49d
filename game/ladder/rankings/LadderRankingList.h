#pragma once

#include <vector>

#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "game/ladder/rankings/RankingPlacementElement.h"

namespace vexa {

/// One ranking: the best teams and, behind a splitter, those around the player's. It shows as many as it has rows, and
/// would like to end below the last of them.
class LadderRankingList : public Component, public LayoutSource {
  COMPONENT(LadderRankingList)

 public:
  /// `rank` names the place that counts in this list.
  void Show(std::vector<LadderRanking> top, const std::vector<LadderRanking>& bottom, int LadderRanking::* rank);

  Needed<Label> heading;

 private:
  float PreferredWidth() override { return 0; }
  float PreferredHeight() override;

  Needed<ScrollView> scroller;
  std::vector<Needed<RankingPlacementElement>> rankingPlacementElements;
  /// A sibling of the rows.
  Needed<Object> splitter;
};

}  // namespace vexa
