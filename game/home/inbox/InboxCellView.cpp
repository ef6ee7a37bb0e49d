#include "game/home/inbox/InboxCellView.h"

#include "engine/draw/Sprite.h"
#include "game/home/inbox/InboxScrollerController.h"
#include "game/home/inbox/Inbox_Slide.h"
#include "game/home/inbox/frames/StaffConfig.h"

namespace vexa {

DESCRIBE_COMPONENT(InboxCellView, ListRow, buttonUpdateMessageLabel, subjectLineLabel, messageTimeLabel,
                   dateHeaderLabel, iconStaff, iconRead, iconUnread, iconChat, iconGift, unreadMark, dateHeader,
                   showMore, UpdateMessageLabel, ShowMoreButtonClick)

using Kind = InboxScrollerData::Kind;

void InboxCellView::SetData(Ref<InboxScrollerController> controller, int index) {
  scrollerController = controller;
  const InboxScrollerData& row = controller->Rows()[index];
  dateHeader->SetActive(row.kind == Kind::DateHeader);
  dateHeaderLabel->SetText(row.dateInfo);
  showMore->SetActive(row.kind == Kind::ShowMore);
  buttonUpdateMessageLabel->SetActive(row.IsMessage());
  if (row.IsMessage()) ShowMessage(row, index == controller->Selection());
}

void InboxCellView::ShowMessage(const InboxScrollerData& row, bool isSelected) {
  const bool isStaff = row.kind == Kind::Staff;
  subjectLineLabel->SetPlainText(isStaff ? StaffConfig::GetStaffTitle(row.staffType, false) : row.messageSubjectLine);
  messageTimeLabel->SetText(row.messageTime());
  iconStaff->SetActive(isStaff);
  if (isStaff) iconStaff->SetSprite(StaffConfig::GetStaffSpriteSmall(row.staffType, false));
  iconRead->SetActive(!isStaff && row.isRead);
  iconUnread->SetActive(!isStaff && !row.isRead);
  iconChat->SetActive(row.kind == Kind::Player);
  iconGift->SetActive(row.HasGift());
  unreadMark->SetActive(!row.isRead);

  using enum MainButtonColorPreset;
  buttonUpdateMessageLabel->UpdateButtonColor(isSelected   ? BLUE_ALTERNATIVE
                                              : row.isRead ? GREY_UNDECIDED
                                                           : ORANGE_IMPORTANT);
}

void InboxCellView::UpdateMessageLabel() { scrollerController->Open(Index()); }

void InboxCellView::ShowMoreButtonClick() { scrollerController->inboxPage->ShowMoreButtonClick(false); }

}  // namespace vexa
