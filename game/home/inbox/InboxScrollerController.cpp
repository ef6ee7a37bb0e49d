#include "game/home/inbox/InboxScrollerController.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "game/home/inbox/InboxCellView.h"
#include "game/home/inbox/InboxMessageView.h"
#include "game/home/inbox/Inbox_Slide.h"
#include "game/net/APICallManager.h"
#include "game/net/JsonUtility.h"
#include "game/ui/toolkit/DateAndTimeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(InboxScrollerController, Component, inboxPage, inboxCellView, inboxScroller, messageView)

namespace {

using Kind = InboxScrollerData::Kind;
using enum DateAndTimeHelper::TimeConvertOptionsEnum;

constexpr float kHeaderHeight = 25, kRowHeight = 75;
constexpr float kStepSeconds = 0.25f;
/// Of a message that follows the selection: those before it stay in view.
constexpr float kFollowingRowOffset = 0.75f;

bool IsSameDay(std::int64_t first, std::int64_t second) {
  return DateAndTimeHelper::TimeConverter(first, DateMonthYearNumbers) ==
         DateAndTimeHelper::TimeConverter(second, DateMonthYearNumbers);
}

std::string DayText(std::int64_t time) {
  const std::int64_t now = Clock::UnixSeconds();
  if (IsSameDay(time, now)) return LocalizeHelper::Get("Misc/Time/Today");
  if (IsSameDay(time, now - DateAndTimeHelper::DAY_IN_SECONDS)) return LocalizeHelper::Get("Misc/Time/Yesterday");
  return DateAndTimeHelper::TimeConverter(time, DateMonth);
}

/// Newest first. One without a time is left out, and the others then keep the server's order.
std::vector<InboxScrollerData> ReadPage(const Json& messages) {
  std::vector<InboxScrollerData> page;
  WithElements(messages, [&](const Json& message) {
    if (JsonUtility::NotNull(message, "time")) page.push_back(InboxScrollerData::FromToken(message));
  });
  if (page.size() == Elements(messages).size())
    std::ranges::stable_sort(page, std::greater(), &InboxScrollerData::messageTimeSeconds);
  return page;
}

}  // namespace

void InboxScrollerController::Wake() { inboxScroller->SetSource(this); }

int InboxScrollerController::FillData(const Json& messages, bool moreRemain) {
  std::vector<InboxScrollerData> page = ReadPage(messages);
  DropShowMoreRow();
  const int listed = RowCount();
  int firstNew = kNone;
  for (InboxScrollerData& message : page) {
    // A message that has arrived since the last page pushes a listed one onto this.
    if (Find(message.messageID) != kNone) continue;
    Append(std::move(message));
    if (firstNew == kNone) firstNew = RowCount() - 1;
  }
  if (moreRemain) listOfCellData.push_back({.kind = Kind::ShowMore});

  for (const bool isRead : {false, true})
    for (int index = listed; index < RowCount(); ++index)
      if (const InboxScrollerData& row = listOfCellData[index]; row.isRead == isRead && (!isRead || row.HasGift()))
        unreadList.push_back(index);
  inboxScroller->ReloadInPlace();
  return firstNew;
}

void InboxScrollerController::Append(InboxScrollerData message) {
  const std::int64_t time = message.messageTimeSeconds;
  if (listOfCellData.empty() || !IsSameDay(time, listOfCellData.back().messageTimeSeconds))
    listOfCellData.push_back({.kind = Kind::DateHeader, .dateInfo = DayText(time)});
  listOfCellData.push_back(std::move(message));
}

bool InboxScrollerController::DropShowMoreRow() {
  if (listOfCellData.empty() || listOfCellData.back().kind != Kind::ShowMore) return false;
  listOfCellData.pop_back();
  return true;
}

void InboxScrollerController::RemoveShowMore() {
  if (DropShowMoreRow()) inboxScroller->ReloadInPlace();
}

int InboxScrollerController::Find(std::int64_t messageID) const {
  for (int index = 0; index < std::ssize(listOfCellData); ++index)
    if (IsMessage(index) && listOfCellData[index].messageID == messageID) return index;
  return kNone;
}

bool InboxScrollerController::IsMessage(int index) const {
  return index >= 0 && index < std::ssize(listOfCellData) && listOfCellData[index].IsMessage();
}

void InboxScrollerController::Open(int index) {
  const InboxScrollerData& row = listOfCellData.at(index);
  currentSelectionID = index;
  std::erase(unreadList, index);
  messageView->Show(row);
  inboxScroller->RedrawRows();
  inboxPage->UpdateNextButton();
  if (row.isRead) return;
  APICallManager::Instance()->Post(
      {{"message_id", std::to_string(row.messageID)}, {"type", row.kind == Kind::Player ? "" : "staff"}},
      Inbox_Slide::kReadPath, {this, [this, index](const Json& reply) { OnReadSuccess(index, reply); }});
}

void InboxScrollerController::OnReadSuccess(int index, const Json& reply) {
  if (!Inbox_Slide::IsSuccess(reply)) return;
  listOfCellData.at(index).isRead = true;
  std::erase(unreadList, index);
  inboxScroller->RedrawRows();
}

void InboxScrollerController::NextUnreadMessage() {
  if (inboxScroller->IsJumping()) return;
  if (!unreadList.empty()) return StepTo(unreadList.front(), 0);
  if (!HasNext()) return;
  int next = currentSelectionID + 1;
  if (listOfCellData[next].kind == Kind::ShowMore) return inboxPage->ShowMoreButtonClick(true);
  if (listOfCellData[next].kind == Kind::DateHeader) ++next;
  StepTo(next, kFollowingRowOffset);
}

void InboxScrollerController::StepTo(int index, float viewOffset) {
  const bool showsTheEnd = inboxScroller->LastVisibleRow() == RowCount() - 1;
  if (showsTheEnd && index > inboxScroller->FirstVisibleRow()) return Open(index);
  GoToMessage(index, kStepSeconds, showsTheEnd ? 0 : viewOffset);
}

void InboxScrollerController::ReturnTo(int index, float seconds) {
  index < inboxScroller->LastVisibleRow() ? Open(index) : GoToMessage(index, seconds);
}

void InboxScrollerController::GoToMessage(int index, float seconds, float viewOffset) {
  // A day's first message brings its header along.
  const bool isBelowHeader = viewOffset == 0 && !IsMessage(index - 1);
  inboxScroller->JumpTo(isBelowHeader ? index - 1 : index, {.viewOffset = viewOffset,
                                                            .seconds = seconds,
                                                            .ease = Ease::OutExpo,
                                                            .done = {this, [this, index] { Open(index); }}});
}

void InboxScrollerController::MarkClaimed(std::int64_t messageID) {
  const int index = Find(messageID);
  listOfCellData.at(index).claimRecieved = true;
  inboxScroller->RedrawRows();
  if (index == currentSelectionID) messageView->Show(listOfCellData[index]);
}

void InboxScrollerController::DeleteMessage(std::int64_t messageID) {
  APICallManager::Instance()->Post({{"message_id", std::to_string(messageID)}}, "user/delete-message");
}

float InboxScrollerController::RowHeight(int index) {
  return listOfCellData.at(index).kind == Kind::DateHeader ? kHeaderHeight : kRowHeight;
}

Ref<ListRow> InboxScrollerController::RowView(RecyclingList& list, int index) {
  const Ref<InboxCellView> view = list.TakeRow<InboxCellView>(inboxCellView);
  view->SetData(this, index);
  return view;
}

}  // namespace vexa
