#pragma once

#include "engine/core/Component.h"
#include "engine/core/Json.h"
#include "game/viewer/RoundActions.h"
#include "game/viewer/feed/FeedEntryData.h"

namespace engine {
class Template;
}

namespace vexa {

class KillFeedScrollerController;
class MatchUtil;
class ViewerMatch;

/// Reads a match through the older round model, and shows one of its rounds in both older rows.
class ViewerOlderFeedSample : public Component {
  COMPONENT(ViewerOlderFeedSample)

 private:
  void Start() override;
  void OnMatch(const Json& reply);
  /// None for an action that makes no row.
  std::optional<FeedEntryFields> EntryOf(const RoundActions& action) const;
  void Add(FeedEntryFields entry);

  /// Only for the players' names and colours.
  Needed<ViewerMatch> match;
  Needed<MatchUtil> util;
  Needed<Template> rowTemplate;
  Needed<Object> rows;
  Needed<KillFeedScrollerController> feedController;
  int roundIndex = 0;
};

}  // namespace vexa
