#include "game/viewer/older/KillFeedScrollerController.h"

namespace vexa {

DESCRIBE_COMPONENT(KillFeedCellView, Component)
DESCRIBE_COMPONENT(KillFeedScrollerController, Component, feedScroller, cellTemplate)

void KillFeedScrollerController::SetData(std::shared_ptr<FeedPostHandler> feedEntry) {
  feedScroller->Clear();
  listData.push_back(std::move(feedEntry));
  ResizeScroller();
  feedScroller->JumpTo(RowCount() - 1, {.viewOffset = 1, .rowOffset = 1});
}

void KillFeedScrollerController::ResizeScroller() {
  // Without a height every entry gets a cell, which measures it for the second reload.
  for (const auto& entry : listData) entry->cellSize = 0;
  feedScroller->Reload();
  feedScroller->Reload();
}

Ref<ListRow> KillFeedScrollerController::RowView(RecyclingList& list, int index) {
  const Ref<FeedPostHandler> cell = list.TakeRow<FeedPostHandler>(cellTemplate);
  cell->Init(*listData.at(index));
  return cell;
}

}  // namespace vexa
