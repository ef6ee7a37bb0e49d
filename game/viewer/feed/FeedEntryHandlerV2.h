#pragma once

#include "game/viewer/feed/FeedLine.h"
#include "game/viewer/feed/FeedRowLook.h"
#include "game/viewer/feed/FeedTacticBlock.h"

namespace vexa {

/// A row of the feed, in one of four layouts. It is laid out once.
class FeedEntryHandlerV2 : public Component {
  COMPONENT(FeedEntryHandlerV2)

 public:
  void Init(FeedEntryData entry);
  void ResetFeed();

  FeedEntryData feedEntry;

 private:
  void FillSingleLineEntry();
  void FillKillAndMapControlEntry();
  void FillDoubleLineEntry();
  void FillTacticCardEntry();
  void ShowNames(FeedLine& line);
  void SetSkill(FeedLine& line);

  Needed<FeedRowLook> look;
  Needed<FeedLine> singleLineParent;
  Needed<Object> killAndControlParent, doubleLineParent;
  Needed<FeedLine> killLine, firstLine, secondLine;
  Needed<Label> controlMessageTxt;
  Needed<FeedTacticBlock> tacticParent;
};

}  // namespace vexa
