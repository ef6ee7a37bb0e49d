#pragma once

#include "game/viewer/older/OlderFeedRow.h"

namespace vexa {

/// The first generation of the feed's row, which is laid out once.
class FeedEntryHandler : public OlderFeedRow {
  COMPONENT(FeedEntryHandler)

 public:
  struct FeedEntryClass : FeedEntryFields {
    using TacticEntryClass = TacticEntryData;
  };

  void Init(FeedEntryClass entry);

  FeedEntryClass feedEntry;

 private:
  void ShowNames();
  void ShowBadges(bool withFirstBracket = true);
};

}  // namespace vexa
