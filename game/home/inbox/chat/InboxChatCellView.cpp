#include "game/home/inbox/chat/InboxChatCellView.h"

#include <algorithm>
#include <cmath>

#include "game/ui/toolkit/DateAndTimeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(InboxChatCellView, ListRow, ownMessageHolder, otherMessageHolder, ownMsgContent, ownMsgTimestamp,
                   otherMsgContent, otherMsgTimestamp, cellCanvasGroup, widestText, padding)

constexpr float kLeastRowHeight = 200, kRowMargin = 63;
constexpr float kFadeSeconds = 0.1f;

void InboxChatCellView::SetData(InboxChatScrollerData& entry) {
  const bool isOwn = entry.ownMessage;
  ownMessageHolder->SetActive(isOwn);
  otherMessageHolder->SetActive(!isOwn);
  (isOwn ? ownMsgTimestamp : otherMsgTimestamp)
      ->SetText(DateAndTimeHelper::TimeConverter(entry.timestamp,
                                                 DateAndTimeHelper::TimeConvertOptionsEnum::HourMinuteDateMonthYear));

  Label& content = isOwn ? *ownMsgContent : *otherMsgContent;
  content.SetPlainText(entry.message);
  const float widest = std::min(std::ceil(content.PreferredWidth()) + 1, widestText);
  const float height = content.PreferredHeightAt(widest);
  entry.cellHeight = height < kLeastRowHeight ? kLeastRowHeight : height + kRowMargin;
  content.GetObject().SetSizeDelta({widest, height});
  // Wrapped lines may all end well before the widest place.
  const float width = std::min(std::ceil(content.RenderedSize().x) + 1, widest);
  content.GetObject().SetSizeDelta({width, height});
  (isOwn ? ownMessageHolder : otherMessageHolder)
      ->SetSizeDelta({width + 2 * padding.x, std::min(height + 2 * padding.y, entry.cellHeight)});

  Tween::Cancel(fade);
  cellCanvasGroup->SetAlpha(0);
  fade = Tween::Alpha(cellCanvasGroup, 1, kFadeSeconds);
}

}  // namespace vexa
