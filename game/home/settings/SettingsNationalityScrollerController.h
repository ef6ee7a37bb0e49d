#pragma once

#include <vector>

#include "engine/ui/RecyclingList.h"
#include "game/home/settings/SettingsNationalityCellview.h"

namespace vexa {

/// Lists the flags by continent, and within one by the country's name in the player's language.
class SettingsNationalityScrollerController : public Component, public ListSource {
  COMPONENT(SettingsNationalityScrollerController)

 private:
  void Wake() override { FillFlagList(); }
  void FillFlagList();

  int RowCount() override { return static_cast<int>(_postSortedData.size()); }
  float RowHeight(int) override { return 75; }
  Ref<ListRow> RowView(RecyclingList& list, int index) override;

  Needed<Template> flagCellView;
  Needed<RecyclingList> myReportScroller;

  std::vector<SettingsNationalityData> _postSortedData;
};

}  // namespace vexa
