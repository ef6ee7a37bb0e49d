#pragma once

#include <vector>

#include "engine/ui/RecyclingList.h"
#include "game/Engine.h"
#include "game/ladder/older/demos/SuperLeagueTableCellData.h"

namespace vexa {

/// Gives a list the length of a league table. It has no views for the lines.
class RankingTableScrollerController : public Component, public ListSource {
  COMPONENT(RankingTableScrollerController)

 public:
  int RowCount() override { return static_cast<int>(listData.size()); }
  float RowHeight(int) override { return 75; }
  Ref<ListRow> RowView(RecyclingList&, int) override { return {}; }

  std::vector<SuperLeagueTableCellData> listData;

 private:
  void Start() override { myReportScroller->SetSource(this); }

  Needed<RecyclingList> myReportScroller;
};

}  // namespace vexa
