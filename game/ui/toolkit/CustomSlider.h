#pragma once

#include <optional>

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollBar.h"
#include "game/Engine.h"

namespace vexa {

/// One of the two sliders of a `CustomSlider`.
struct SteppedSlider {
  Needed<ScrollBar> slider;
  bool hasSteps = false;
  int steps = 0;
  float minValue = 0, maxValue = 10;

  Needed<Sprite> backgroundSprite, stepSprite, handleSprite;
  Needed<Image> background, handle, firstStepPosition, lastStepPosition;
  /// Holds the dots between the first and the last, and nothing else.
  Needed<Object> stepContainer;
  /// Filled up to the handle.
  Optional<Image> fillBar;

  /// Where it stands between its least and its greatest value.
  float Value() const { return Lerp(minValue, maxValue, slider->Value()); }
};
DESCRIBE(SteppedSlider, slider, hasSteps, steps, minValue, maxValue, backgroundSprite, stepSprite, handleSprite,
         background, handle, firstStepPosition, lastStepPosition, stepContainer, fillBar)

/// One or two sliders with a dot at every step.
class CustomSlider : public Component {
  COMPONENT(CustomSlider)

 public:
  SteppedSlider slider1;
  std::optional<SteppedSlider> slider2;
  bool hasSecondSlider = false;

  /// Draws the dots in any case, but the handle only snaps to them with `hasSteps`.
  void SetupSlider1(bool hasSteps, int steps, float maxValue);
  /// Throws when the template has no second slider.
  void SetupSlider2(bool hasSteps, int steps, float maxValue);

 private:
  void Start() override;
  void LateUpdate() override;

  /// Sets the sliders up from the template's values, if each has 3 steps or more.
  bool setupFromInspector = false;
};

}  // namespace vexa
