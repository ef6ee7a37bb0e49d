#pragma once

#include <deque>

#include "engine/core/Component.h"
#include "game/viewer/feed/FeedEntryData.h"

namespace engine {
class ScrollView;
class Template;
}  // namespace engine

namespace vexa {

class TacticCard;

/// The list of what has happened in the round, the newest at the bottom.
class ViewerFeed : public Component {
  COMPONENT(ViewerFeed)

 public:
  void AddMessage(FeedEntryData msg);
  /// Dropped when the feed is cleared before its time.
  void EventDelayedMessage(FeedEntryData feedEntry, float seconds = 0.01f);
  /// The row of a card pick, which pushes no other out. Either card may be null.
  void AddCards(const TacticCard* left, const TacticCard* right);
  void ClearAllMessages();
  /// Glides to the newest row.
  void KillFeedUpdate();

 private:
  Task AddLater(FeedEntryData feedEntry, float seconds);
  Task SmoothScrollKillFeed();

  Needed<ScrollView> KillFeedScrollRect;
  Needed<Object> container;
  Needed<Template> rowTemplate, cardRowTemplate;
  int MaxMessages = 20;
  bool AutoScrollToBottom = true;

  /// Oldest first.
  std::deque<Ref<Object>> messages;
};

}  // namespace vexa
