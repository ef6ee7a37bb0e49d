#pragma once

#include "engine/ui/RecyclingList.h"
#include "game/viewer/older/FeedPostHandler.h"

namespace vexa {

/// Marks a cell of the feed's list.
class KillFeedCellView : public Component {
  COMPONENT(KillFeedCellView)
};

/// The feed as a recycling list, which keeps every entry it was given.
class KillFeedScrollerController : public Component, public ListSource {
  COMPONENT(KillFeedScrollerController)

 public:
  /// Appends an entry, and jumps to it.
  void SetData(std::shared_ptr<FeedPostHandler> feedEntry);

  /// Oldest first.
  std::vector<std::shared_ptr<FeedPostHandler>> listData;

 private:
  void Start() override { feedScroller->SetSource(this); }
  void ResizeScroller();

  int RowCount() override { return static_cast<int>(listData.size()); }
  float RowHeight(int index) override { return listData.at(index)->cellSize; }
  Ref<ListRow> RowView(RecyclingList& list, int index) override;

  Needed<RecyclingList> feedScroller;
  Needed<Template> cellTemplate;
};

}  // namespace vexa
