#pragma once

#include <vector>

#include "engine/ui/RecyclingList.h"
#include "game/Engine.h"
#include "game/home/inbox/chat/InboxChatScrollerData.h"

namespace vexa {

/// The thread of a player's message, oldest first, with the newest entry in view.
class InboxChatScrollerController : public Component, public ListSource {
  COMPONENT(InboxChatScrollerController)

 public:
  void FillData(std::vector<InboxChatScrollerData> chat);

 private:
  int RowCount() override { return std::ssize(listOfCellData); }
  float RowHeight(int index) override { return listOfCellData.at(index).cellHeight; }
  Ref<ListRow> RowView(RecyclingList& list, int index) override;

  Needed<RecyclingList> chatScroller;
  Needed<Template> inboxChatCellView;

  std::vector<InboxChatScrollerData> listOfCellData;
};

}  // namespace vexa
