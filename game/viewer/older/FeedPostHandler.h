#pragma once

#include "engine/ui/LayoutGroup.h"
#include "game/viewer/older/OlderFeedRow.h"

namespace vexa {

/// The feed's row as a cell of a recycling list. One that stands on no object serves as the record of an entry.
class FeedPostHandler : public OlderFeedRow, public FeedEntryFields {
  COMPONENT(FeedPostHandler)

 public:
  using TacticPostClass = TacticEntryData;

  /// Shows the entry, and notes in it how high its cell must be.
  void Init(FeedPostHandler& feedEntry);

  float cellSize = 0;

 private:
  void ShowMessage(const FeedEntryFields& entry);
  void ShowBadge(const FeedEntryFields& entry, bool first);

  Padding parentOffset;
};

}  // namespace vexa
