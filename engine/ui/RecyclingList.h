#pragma once

#include <map>
#include <vector>

#include "engine/assets/Template.h"
#include "engine/motion/Tween.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/ListRow.h"
#include "engine/ui/ScrollView.h"

namespace engine {

class RecyclingList;

/// Gives a recycling list its rows.
class ListSource {
 public:
  // These two are asked at a reload.
  virtual int RowCount() = 0;
  virtual float RowHeight(int index) = 0;
  /// Takes a view from `list.TakeRow`, fills it and returns it. None leaves the row empty.
  virtual Ref<ListRow> RowView(RecyclingList& list, int index) = 0;

 protected:
  ~ListSource() = default;
};

/// Where a jump puts its row, and how it gets there.
struct ListJump {
  /// The place in the view, 0 its top and 1 its bottom, at which that place in the row comes to lie.
  float viewOffset = 0, rowOffset = 0;
  /// 0 jumps at once.
  float seconds = 0;
  Ease ease = Ease::Linear;
  /// Also runs when a finger takes the list over, but not after a reload or another jump.
  Callback<> done;
};

/// A vertical list of any length that keeps views only for the rows on screen, and two to spare.
class RecyclingList : public ScrollView {
  COMPONENT(RecyclingList)

 public:
  /// A row came onto the screen, filled and placed, or left it: ask `IsOnScreen`.
  Event<Ref<ListRow>> onRowVisibilityChanged;

  /// `source` is a component, or another entity, that is a `ListSource`. The list reloads from the top before it is
  /// next drawn, unless `Reload` comes first.
  template <std::derived_from<ListSource> Source>
  void SetSource(Source* source) {
    source_ = source;
    sourceLife_ = source;
    reloadIsDue_ = true;
  }

  /// Asks for count and heights anew and refills the rows on screen, at once. `position` is 0 for the top and 1 for the
  /// end. Rows of height 0 take no room, so all of them get a view: that is how rows are measured.
  void Reload(float position = 0);
  void ReloadInPlace();
  /// Forgets all rows and destroys all views, until the next reload.
  void Clear();
  /// Has each view on screen draw its row again.
  void RedrawRows();

  /// For `ListSource::RowView`: a spare view of this template, or a new one. It is turned on and has the row's size.
  template <std::derived_from<ListRow> Row = ListRow>
  Ref<Row> TakeRow(const Ref<Template>& row) {
    return TakeRow<Row>(row->Prototype());
  }
  /// The same for copies of an object, such as a hidden one in the page.
  template <std::derived_from<ListRow> Row = ListRow>
  Ref<Row> TakeRow(const Object& original) {
    return TakeCopyOf(original).As<Row>();
  }

  int RowCount() const { return static_cast<int>(rows_.size()); }
  /// -1 without any.
  int FirstVisibleRow() const { return shown_.empty() ? -1 : shown_.begin()->first; }
  int LastVisibleRow() const { return shown_.empty() ? -1 : shown_.rbegin()->first; }
  /// None while the row is off screen.
  Ref<ListRow> ViewOf(int index) const;

  /// How far the view's top is from the list's, in units.
  float ScrollPosition() const { return Content()->AnchoredPosition().y; }
  void SetScrollPosition(float position);
  /// The greatest scroll position.
  float ScrollRange() const;
  void JumpTo(int index, ListJump jump = {});
  /// Whether a jump is under way.
  bool IsJumping() const { return Tween::IsRunning(jump_); }

  void OnBeginDrag(const PointerEvent& event) override;

 private:
  struct Extent {
    float top, height;
  };

  void ShowPosition() override;
  void Measure();
  void ShowRows();
  void ShowRow(int index);
  /// Among its siblings, so that rows are drawn and found from the top down.
  void KeepInOrder(const ListRow& view) const;
  void Recycle(const Ref<ListRow>& view);
  Ref<ListRow> TakeCopyOf(const Object& original);
  void Place(ListRow& view, int index) const;
  void ReportVisibility(const Ref<ListRow>& view) const;
  void EndJump();

  float spacing_ = 0;
  Padding padding_;

  ListSource* source_ = nullptr;
  Ref<Entity> sourceLife_;
  std::vector<Extent> rows_;
  std::map<int, Ref<ListRow>> shown_;
  std::vector<Ref<ListRow>> spare_;
  bool reloadIsDue_ = false;
  /// The views on screen show rows from before the last reload.
  bool viewsAreStale_ = false;
  bool showingRows_ = false;
  int rowBeingFilled_ = -1;
  TweenId jump_ = 0;
  Callback<> jumpDone_;
};

}  // namespace engine
