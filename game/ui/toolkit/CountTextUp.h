#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Lets the number in its object's label run from its present value to a new one.
class CountTextUp : public Component {
  COMPONENT(CountTextUp)

 public:
  /// Without it the number has one decimal.
  bool roundToInt = true;
  float duration = 1;

  void CountUp(float newValue);
  /// Stops, and lets the next count begin at 0. The label stays as it is until then.
  void ResetCounter();

 private:
  void Update() override;

  bool counting = false;
  float startValue = 0, targetValue = 0, currentValue = 0, progress = 0;
};

}  // namespace vexa
