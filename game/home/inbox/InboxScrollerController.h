#pragma once

#include <span>
#include <vector>

#include "engine/ui/RecyclingList.h"
#include "game/home/inbox/InboxScrollerData.h"

namespace vexa {

class InboxMessageView;
class Inbox_Slide;

/// The inbox's rows, which of them is open, and the way from one message to the next. Messages are only ever added,
/// so a row's index stays good.
class InboxScrollerController : public Component, public ListSource {
  COMPONENT(InboxScrollerController)

 public:
  static constexpr int kNone = -1;

  /// Appends a page under its days' headers, and gives the row of its first new message.
  int FillData(const Json& messages, bool moreRemain);
  void RemoveShowMore();

  std::span<const InboxScrollerData> Rows() const { return listOfCellData; }
  int Selection() const { return currentSelectionID; }
  /// The row of this message.
  int Find(std::int64_t messageID) const;
  /// False for what is no row.
  bool IsMessage(int index) const;
  bool HasNext() const { return currentSelectionID + 1 < std::ssize(listOfCellData); }

  /// Shows a message, and tells the server that it has been read.
  void Open(int index);
  /// The first unread message, or else the first whose gift was left on an earlier visit, or else the one after the
  /// selection; past the last, it asks for more.
  void NextUnreadMessage();
  /// Scrolls there only if it is out of sight, since what has come meanwhile stands at the top.
  void ReturnTo(int index, float seconds);
  /// Scrolls there first. `viewOffset` is where in the view the row comes to lie.
  void GoToMessage(int index, float seconds, float viewOffset = 0);
  void MarkClaimed(std::int64_t messageID);
  void DeleteMessage(std::int64_t messageID);

  Needed<Inbox_Slide> inboxPage;

 private:
  void Wake() override;
  int RowCount() override { return std::ssize(listOfCellData); }
  float RowHeight(int index) override;
  Ref<ListRow> RowView(RecyclingList& list, int index) override;

  void Append(InboxScrollerData message);
  bool DropShowMoreRow();
  void StepTo(int index, float viewOffset);
  void OnReadSuccess(int index, const Json& reply);

  Needed<Template> inboxCellView;
  Needed<RecyclingList> inboxScroller;
  Needed<InboxMessageView> messageView;

  std::vector<InboxScrollerData> listOfCellData;
  /// The rows that "next" has still to open, in this order.
  std::vector<int> unreadList;
  int currentSelectionID = kNone;
};

}  // namespace vexa
