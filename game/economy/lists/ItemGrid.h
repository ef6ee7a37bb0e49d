#pragma once

#include <vector>

#include "engine/ui/RecyclingList.h"
#include "game/Engine.h"

namespace vexa {

/// The base of the lists that show skins or cards three to a row, or a message when there are none.
class ItemGrid : public Component, public ListSource {
  COMPONENT(ItemGrid)

 public:
  static constexpr int kColumns = 3;

  Needed<RecyclingList> myReportScroller;

 protected:
  /// Shows this many items from the top, in place of all earlier ones.
  void ShowItems(int itemCount);
  /// Fills each of a row's views that has an item with `fill(view, index)`, and hides the others.
  void FillColumns(const auto& views, int firstIndex, const auto& fill) const {
    for (int index = firstIndex; const auto& view : views) {
      index < count ? fill(*view, index) : view->Hide();
      ++index;
    }
  }

  virtual void FillRow(ListRow& row, int firstIndex) = 0;

 private:
  int RowCount() override { return (count + kColumns - 1) / kColumns; }
  float RowHeight(int) override { return rowHeight; }
  Ref<ListRow> RowView(RecyclingList& list, int index) override;

  Needed<Template> rowTemplate;
  float rowHeight = 150;
  Needed<Object> listIsEmptyMessage;
  int count = 0;
};

}  // namespace vexa
