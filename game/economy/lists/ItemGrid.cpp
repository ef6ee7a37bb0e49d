/*
 * Feeds a recycling list with rows of three items. The count is stored before the reload, which
 * needs it for the number of rows: 7 items give (7 + 2) / 3 = 3 rows.
 */
#include "game/economy/lists/ItemGrid.h"

#include "engine/assets/Template.h"

namespace vexa {

DESCRIBE_COMPONENT(ItemGrid, Component, myReportScroller, rowTemplate, rowHeight, listIsEmptyMessage)

void ItemGrid::ShowItems(int itemCount) {
  count = itemCount;
  listIsEmptyMessage->SetActive(count == 0);
  myReportScroller->SetActive(count > 0);
  myReportScroller->SetSource(this);
  myReportScroller->Reload();
}

Ref<ListRow> ItemGrid::RowView(RecyclingList& list, int index) {
  const Ref<ListRow> row = list.TakeRow(rowTemplate);
  // Row 2 starts at item 6.
  FillRow(*row, index * kColumns);
  return row;
}

}  // namespace vexa
