#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace vexa {

/// One row of the designer: a slider, its value, and a die.
class CharacterDesignerSlider : public Component {
  COMPONENT(CharacterDesignerSlider)

 public:
  /// For the places of a list.
  void SetEntries(int count);
  /// For a weight or a height.
  void SetRange(float min, float max);
  /// Anywhere on the slider, both ends included.
  void SetRandomSliderValue();
  void ShowValue();

  Needed<Slider> slider;

 private:
  Needed<Label> value;
  bool picksEntry = false;
};

}  // namespace vexa
