#pragma once

#include "engine/ui/Selectable.h"

namespace engine {

/// The way in which the value grows.
ENUM(SlideDirection, Right, Left, Up, Down);

/// What sliders and scroll bars share: parts that a finger moves along a track. A part's track is its parent.
class SlidingControl : public Selectable, public DragHandler {
  COMPONENT(SlidingControl)

 public:
  /// Also when code changes the value, and only when it really changes.
  Event<float> onValueChanged;

  SlideDirection Direction() const { return direction_; }

  void FieldsChanged() override { ShowValue(); }

 protected:
  virtual void ShowValue() = 0;
  void Enable() override { ShowValue(); }

  /// Stores a value that is in range already, shows it and reports it.
  void Change(float& field, float value);
  /// How far along the part's track the finger is: 0 at its start, 1 at its end, and beyond.
  float ShareAt(const PointerEvent& event, const Object& part) const;
  /// Anchors the part to a stretch of its track, given in the same shares.
  void Span(Object& part, float from, float to) const;
  float TrackLength(const Object& part) const { return part.Parent()->Size()[AxisIndex()]; }

 private:
  int AxisIndex() const { return direction_ == SlideDirection::Up || direction_ == SlideDirection::Down; }
  bool IsReversed() const { return direction_ == SlideDirection::Left || direction_ == SlideDirection::Down; }

  SlideDirection direction_ = SlideDirection::Right;
};

}  // namespace engine
