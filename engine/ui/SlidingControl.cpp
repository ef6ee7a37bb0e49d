#include "engine/ui/SlidingControl.h"

namespace engine {

DESCRIBE_COMPONENT(SlidingControl, Selectable, direction_, onValueChanged)

void SlidingControl::Change(float& field, float value) {
  const bool changed = std::exchange(field, value) != value;
  ShowValue();
  if (changed) Report(onValueChanged, value);
}

float SlidingControl::ShareAt(const PointerEvent& event, const Object& part) const {
  const Object& track = *part.Parent();
  const float length = TrackLength(part);
  if (length <= 0) return 0;
  const float share = (event.PositionIn(track) - track.LocalRect().min)[AxisIndex()] / length;
  return IsReversed() ? 1 - share : share;
}

void SlidingControl::Span(Object& part, float from, float to) const {
  Vec2 min = part.AnchorMin(), max = part.AnchorMax();
  min[AxisIndex()] = IsReversed() ? 1 - to : from;
  max[AxisIndex()] = IsReversed() ? 1 - from : to;
  part.SetAnchors(min, max);
}

}  // namespace engine
