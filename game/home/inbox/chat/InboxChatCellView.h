#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/ListRow.h"
#include "game/Engine.h"
#include "game/home/inbox/chat/InboxChatScrollerData.h"

namespace vexa {

/// A bubble of the chat.
class InboxChatCellView : public ListRow {
  COMPONENT(InboxChatCellView)

 public:
  /// Also measures the entry's `cellHeight`.
  void SetData(InboxChatScrollerData& entry);

 private:
  Needed<Object> ownMessageHolder, otherMessageHolder;
  Needed<Label> ownMsgContent, ownMsgTimestamp, otherMsgContent, otherMsgTimestamp;
  Needed<CanvasGroup> cellCanvasGroup;
  /// Where a text wraps, and what its bubble has around it.
  float widestText = 0;
  Vec2 padding{0};

  TweenId fade = 0;
};

}  // namespace vexa
