#pragma once

#include "engine/ui/ListRow.h"
#include "game/viewer/feed/FeedLine.h"
#include "game/viewer/feed/FeedRowLook.h"
#include "game/viewer/feed/FeedTacticBlock.h"

namespace vexa {

/// What the two older rows of the feed share: one line or one tactic, and the messages that both show alike.
class OlderFeedRow : public ListRow {
  COMPONENT(OlderFeedRow)

 public:
  void SetTacticEvent(const TacticEntryData& tactic);
  void ResetFeed();

 protected:
  /// Texts in the middle, the bomb, pick-ups and tactics. Other messages show nothing.
  void ShowPlainMessage(const FeedEntryFields& entry);
  /// `first` chooses the left badge.
  void SetSkill(const FeedEntryFields& entry, bool first, bool withBracket = true);

  Needed<FeedRowLook> look;
  Needed<FeedLine> line;

 private:
  Needed<FeedTacticBlock> TacticObj;
};

}  // namespace vexa
