#pragma once

#include "engine/ui/SlidingControl.h"

namespace engine {

/// A number in a range, shown by a handle and by a fill that reaches up to it. Without `interactable` it is a bar.
class Slider : public SlidingControl {
  COMPONENT(Slider)

 public:
  float Value() const { return value_; }
  /// Clamps it, and rounds it for whole numbers.
  void SetValue(float value);
  /// 0 at the least value, 1 at the greatest.
  float NormalizedValue() const { return InverseLerp(minValue_, maxValue_, value_); }

  // Each of these brings the value into line.
  float MinValue() const { return minValue_; }
  void SetMinValue(float least) { SetRange(least, maxValue_); }
  float MaxValue() const { return maxValue_; }
  void SetMaxValue(float greatest) { SetRange(minValue_, greatest); }
  void SetRange(float least, float greatest);
  void SetWholeNumbers(bool whole);

  void OnPointerDown(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  bool WantsDrag(const PointerEvent&) const override { return IsUsable(); }

 private:
  void ShowValue() override;
  const Object* MovingPart() const { return handle_ ? handle_.Get() : fillBar_.Get(); }

  Optional<Object> handle_, fillBar_;
  float value_ = 0, minValue_ = 0, maxValue_ = 1;
  bool wholeNumbers_ = false;

  /// From the finger to the value, as a share: a handle that is taken off centre doesn't jump.
  float grip_ = 0;
};

}  // namespace engine
