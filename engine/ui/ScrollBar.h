#pragma once

#include "engine/ui/SlidingControl.h"

namespace engine {

/// A value from 0 to 1, shown by a handle that covers a share of its track. Beside a scroll view that moves up and down
/// its direction is Up.
class ScrollBar : public SlidingControl, public ClickHandler {
  COMPONENT(ScrollBar)

 public:
  float Value() const { return value_; }
  /// Clamps it, and moves it to the nearest step.
  void SetValue(float value);
  /// The handle's share of the track, 0 to 1. It is drawn no shorter than `minHandleLength`.
  float HandleSize() const { return handleSize_; }
  void SetHandleSize(float share);
  /// The number of values it can take; below 2, any.
  int Steps() const { return steps_; }
  void SetSteps(int steps);

  void OnPointerDown(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnPointerClick(const PointerEvent& event) override;
  bool WantsDrag(const PointerEvent&) const override { return IsUsable() && !besideHandle_; }

 private:
  void ShowValue() override;
  void SizeChanged() override { ShowValue(); }
  float ShownSize() const;
  float HandleStart() const { return value_ * (1 - ShownSize()); }

  Optional<Object> handle_;
  float value_ = 0;
  float handleSize_ = 0.2f;
  float minHandleLength_ = 0;
  int steps_ = 0;

  /// From the handle's start to the finger, as a share of the track.
  float grip_ = 0;
  /// Pressed beside the handle of a list's bar: a thumb at the screen's edge that scrolls means the list.
  bool besideHandle_ = false;
};

}  // namespace engine
