#include "engine/ui/RecyclingList.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace engine {
namespace {

constexpr std::size_t kMostSpareViews = 2;

}  // namespace

DESCRIBE_COMPONENT(RecyclingList, ScrollView, spacing_, padding_)

void RecyclingList::Reload(float position) {
  Measure();
  SetScrollPosition(position * ScrollRange());
}

void RecyclingList::ReloadInPlace() {
  Measure();
  SetScrollPosition(ScrollPosition());
}

void RecyclingList::Measure() {
  Tween::Cancel(jump_);
  reloadIsDue_ = false;
  viewsAreStale_ = true;
  rows_.clear();

  // Summed as a double: ten thousand float additions would let the last rows drift.
  double bottom = padding_.top;
  const int count = sourceLife_ ? source_->RowCount() : 0;
  for (int index = 0; index < count; ++index) {
    const float height = std::max(0.f, source_->RowHeight(index));
    if (height > 0 && bottom > padding_.top) bottom += spacing_;
    rows_.push_back({static_cast<float>(bottom), height});
    bottom += height;
  }

  Object& content = *Content();
  content.SetAnchors({0, 1}, {1, 1});
  content.SetPivot({0.5f, 1});
  content.SetSizeDelta({0, bottom + padding_.bottom});
  // The list itself may be waiting for its size.
  Layout::UpdateNow(GetObject());
}

void RecyclingList::Clear() {
  Tween::Cancel(jump_);
  reloadIsDue_ = false;
  viewsAreStale_ = true;
  rows_.clear();
  Content()->SetHeight(0);
  SetScrollPosition(0);
  for (const Ref<ListRow>& view : std::exchange(spare_, {}))
    if (view) view->GetObject().Destroy();
}

void RecyclingList::RedrawRows() {
  for (const auto& [index, view] : std::map(shown_))
    if (view) view->Redraw();
}

Ref<ListRow> RecyclingList::ViewOf(int index) const {
  const auto found = shown_.find(index);
  return found == shown_.end() ? nullptr : found->second;
}

float RecyclingList::ScrollRange() const { return std::max(Content()->Height() - Viewport()->Height(), 0.f); }

void RecyclingList::SetScrollPosition(float position) {
  if (reloadIsDue_) Measure();
  MoveContent(1, std::clamp(position, 0.f, ScrollRange()));
}

void RecyclingList::JumpTo(int index, ListJump jump) {
  if (reloadIsDue_) Reload();
  Tween::Cancel(jump_);
  const Extent row = rows_.empty() ? Extent() : rows_[std::clamp(index, 0, RowCount() - 1)];
  const float wanted = row.top + row.height * jump.rowOffset - Viewport()->Height() * jump.viewOffset;
  const float target = std::clamp(wanted, 0.f, ScrollRange());
  jumpDone_ = std::move(jump.done);
  if (jump.seconds <= 0) {
    SetScrollPosition(target);
    return EndJump();
  }
  jump_ = Tween::Value(this, ScrollPosition(), target, jump.seconds,
                       Callback<void(float)>(this, &RecyclingList::SetScrollPosition))
              .With(jump.ease)
              .Then({this, &RecyclingList::EndJump});
}

void RecyclingList::EndJump() {
  Tween::Cancel(jump_);
  std::exchange(jumpDone_, {})();
}

void RecyclingList::OnBeginDrag(const PointerEvent& event) {
  ScrollView::OnBeginDrag(event);
  if (IsJumping()) EndJump();
}

void RecyclingList::ShowPosition() {
  if (reloadIsDue_) return Reload();
  // A source or a listener may reload or scroll while rows are being shown; the next frame takes that up.
  if (!std::exchange(showingRows_, true)) {
    Guard([this] { return "the rows of " + GetObject().Path(); }, [this] { ShowRows(); });
    showingRows_ = false;
  }
  ScrollView::ShowPosition();
}

void RecyclingList::ShowRows() {
  const float top = ScrollPosition(), bottom = top + Viewport()->Height();
  const auto isAbove = [&](const Extent& row) { return row.top < top && row.top + row.height <= top; };
  const auto beginsInTime = [&](const Extent& row) { return row.top < bottom; };
  const int first = std::ranges::partition_point(rows_, isAbove) - rows_.begin();
  const int end = std::ranges::partition_point(rows_, beginsInTime) - rows_.begin();

  const bool allLeave = std::exchange(viewsAreStale_, false);
  for (auto entry = shown_.begin(); entry != shown_.end();) {
    const auto current = entry++;
    if (allLeave || current->first < first || current->first >= end) Recycle(shown_.extract(current).mapped());
  }
  for (int index = first; index < end && !viewsAreStale_ && !IsDestroyed(); ++index)
    if (!shown_.contains(index)) ShowRow(index);

  std::erase(spare_, Ref<ListRow>());
  for (; spare_.size() > kMostSpareViews; spare_.pop_back()) spare_.back()->GetObject().Destroy();
}

void RecyclingList::ShowRow(int index) {
  rowBeingFilled_ = index;
  Ref<ListRow> view;
  const auto name = [&] { return Format("row {0} of {1}", index, GetObject().Path()); };
  if (sourceLife_) Guard(name, [&] { view = source_->RowView(*this, index); });
  rowBeingFilled_ = -1;
  // A view that was taken and then not returned, as after a failure, goes back.
  if (const Ref<ListRow> taken = std::exchange(shown_[index], view); taken != view) Recycle(taken);
  if (!view) return;
  KeepInOrder(*view);
  view->onScreen_ = true;
  ReportVisibility(view);
}

void RecyclingList::KeepInOrder(const ListRow& view) const {
  Object& object = view.GetObject();
  object.MoveToLast();
  const auto next =
      std::find_if(shown_.upper_bound(view.Index()), shown_.end(), [](const auto& row) { return bool(row.second); });
  if (next != shown_.end()) object.SetSiblingIndex(next->second->GetObject().SiblingIndex());
}

void RecyclingList::Recycle(const Ref<ListRow>& view) {
  if (!view) return;
  view->SetActive(false);
  spare_.push_back(view);
  if (std::exchange(view->onScreen_, false)) ReportVisibility(view);
}

Ref<ListRow> RecyclingList::TakeCopyOf(const Object& original) {
  if (rowBeingFilled_ < 0 || !original.GetPointer<ListRow>())
    throw std::logic_error("TakeRow is for RowView, and needs a ListRow on the root of " + original.Name());

  Ref<ListRow> view;
  const auto spare =
      std::ranges::find_if(spare_, [&](const Ref<ListRow>& row) { return row && row->original_ == &original; });
  if (spare != spare_.end()) {
    view = *spare;
    spare_.erase(spare);
  } else {
    view = original.Clone(Content())->Get<ListRow>();
    view->original_ = &original;
  }
  shown_[rowBeingFilled_] = view;
  Place(*view, rowBeingFilled_);
  view->SetActive(true);
  return view;
}

void RecyclingList::Place(ListRow& view, int index) const {
  const Extent row = rows_.at(index);
  Object& object = view.GetObject();
  view.index_ = index;
  object.SetAnchors({0, 1}, {1, 1});
  // Not by its corners: far down a long list their difference would no longer be the height.
  const Vec2 size{-padding_.left - padding_.right, row.height};
  object.SetSizeDelta(size);
  object.SetAnchoredPosition(Vec2(padding_.left, -row.top - row.height) + size * object.Pivot());
}

void RecyclingList::ReportVisibility(const Ref<ListRow>& view) const {
  Guard([this] { return "a listener of the list " + GetObject().Path(); }, [&] { onRowVisibilityChanged.Raise(view); });
}

}  // namespace engine
