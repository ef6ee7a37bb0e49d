#pragma once

#include "engine/ui/ListRow.h"
#include "game/ui/toolkit/buttons/CustomButton.h"

namespace vexa {

class InboxScrollerController;
struct InboxScrollerData;

/// Draws a row of the inbox. It keeps nothing of its message: scrolling gives it to another.
class InboxCellView : public ListRow {
  COMPONENT(InboxCellView)

 public:
  void SetData(Ref<InboxScrollerController> controller, int index);
  void Redraw() override { SetData(scrollerController, Index()); }

 private:
  void ShowMessage(const InboxScrollerData& row, bool isSelected);
  void UpdateMessageLabel();
  void ShowMoreButtonClick();

  Needed<CustomButton> buttonUpdateMessageLabel;
  Needed<Label> subjectLineLabel, messageTimeLabel, dateHeaderLabel;
  Needed<Image> iconStaff;
  Needed<Object> iconRead, iconUnread, iconChat, iconGift, unreadMark, dateHeader, showMore;

  Ref<InboxScrollerController> scrollerController;
};

}  // namespace vexa
