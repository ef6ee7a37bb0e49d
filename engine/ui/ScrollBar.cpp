#include "engine/ui/ScrollBar.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/ScrollView.h"

namespace engine {

/// A thumb gets hold of a shorter handle over the bar's whole width, for a list that is long. Beside a longer one it
/// more likely means the list. A mouse always means the bar.
constexpr float kShortHandle = 0.25f;

DESCRIBE_COMPONENT(ScrollBar, SlidingControl, handle_, value_, handleSize_, minHandleLength_, steps_, SetValue)

void ScrollBar::SetValue(float value) {
  value = Clamp01(value);
  Change(value_, steps_ > 1 ? std::round(value * (steps_ - 1)) / (steps_ - 1) : value);
}

void ScrollBar::SetHandleSize(float share) {
  handleSize_ = Clamp01(share);
  ShowValue();
}

void ScrollBar::SetSteps(int steps) {
  steps_ = steps;
  SetValue(value_);
}

void ScrollBar::OnPointerDown(const PointerEvent& event) {
  Selectable::OnPointerDown(event);
  if (!handle_) return;
  const float along = ShareAt(event, *handle_) - HandleStart();
  const bool onHandle = handle_->LocalRect().Contains(event.PositionIn(*handle_)) ||
                        ((!event.touch || ShownSize() < kShortHandle) && along >= 0 && along <= ShownSize());
  grip_ = onHandle ? along : ShownSize() / 2;
  besideHandle_ = event.touch && !onHandle && GetObject().GetInParents<ScrollView>();
  if (!onHandle && !besideHandle_) OnDrag(event);
}

void ScrollBar::OnPointerClick(const PointerEvent& event) {
  if (std::exchange(besideHandle_, false)) OnDrag(event);
}

void ScrollBar::OnDrag(const PointerEvent& event) {
  if (!IsUsable() || !handle_ || besideHandle_ || ShownSize() >= 1) return;
  SetValue((ShareAt(event, *handle_) - grip_) / (1 - ShownSize()));
}

void ScrollBar::ShowValue() {
  if (handle_) Span(*handle_, HandleStart(), HandleStart() + ShownSize());
}

float ScrollBar::ShownSize() const {
  const float track = TrackLength(*handle_);
  return track > 0 ? Clamp01(std::max(handleSize_, minHandleLength_ / track)) : handleSize_;
}

}  // namespace engine
