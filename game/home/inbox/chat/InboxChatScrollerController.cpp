#include "game/home/inbox/chat/InboxChatScrollerController.h"

#include <algorithm>

#include "game/home/inbox/chat/InboxChatCellView.h"

namespace vexa {

DESCRIBE_COMPONENT(InboxChatScrollerController, Component, chatScroller, inboxChatCellView)

/// Of an entry that is higher than the view, this much of its upper margin is left out.
constexpr float kSkippedMargin = 20;

void InboxChatScrollerController::FillData(std::vector<InboxChatScrollerData> chat) {
  listOfCellData = std::move(chat);
  std::ranges::stable_sort(listOfCellData, {}, &InboxChatScrollerData::timestamp);
  chatScroller->SetSource(this);
  // The first reload draws every row, which measures it; the second lays them out.
  chatScroller->Reload();
  chatScroller->Reload();
  if (listOfCellData.empty()) return;
  chatScroller->JumpTo(RowCount() - 1, {.rowOffset = kSkippedMargin / listOfCellData.back().cellHeight});
}

Ref<ListRow> InboxChatScrollerController::RowView(RecyclingList& list, int index) {
  const Ref<InboxChatCellView> view = list.TakeRow<InboxChatCellView>(inboxChatCellView);
  view->SetData(listOfCellData.at(index));
  return view;
}

}  // namespace vexa
