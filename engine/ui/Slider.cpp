#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>

namespace engine {

DESCRIBE_COMPONENT(Slider, SlidingControl, handle_, fillBar_, value_, minValue_, maxValue_, wholeNumbers_, SetValue)

void Slider::SetValue(float value) {
  if (std::isnan(value)) return;
  Change(value_, std::max(minValue_, std::min(wholeNumbers_ ? std::round(value) : value, maxValue_)));
}

void Slider::SetRange(float least, float greatest) {
  minValue_ = least;
  maxValue_ = greatest;
  SetValue(value_);
}

void Slider::SetWholeNumbers(bool whole) {
  wholeNumbers_ = whole;
  SetValue(value_);
}

void Slider::OnPointerDown(const PointerEvent& event) {
  Selectable::OnPointerDown(event);
  const bool onHandle = handle_ && handle_->LocalRect().Contains(event.PositionIn(*handle_));
  grip_ = onHandle ? NormalizedValue() - ShareAt(event, *handle_) : 0;
  if (!onHandle) OnDrag(event);
}

void Slider::OnDrag(const PointerEvent& event) {
  if (IsUsable() && MovingPart()) SetValue(Lerp(minValue_, maxValue_, ShareAt(event, *MovingPart()) + grip_));
}

void Slider::ShowValue() {
  if (fillBar_) Span(*fillBar_, 0, NormalizedValue());
  if (handle_) Span(*handle_, NormalizedValue(), NormalizedValue());
}

}  // namespace engine
