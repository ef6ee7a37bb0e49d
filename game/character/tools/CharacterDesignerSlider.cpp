#include "game/character/tools/CharacterDesignerSlider.h"

#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

namespace vexa {

DESCRIBE_COMPONENT(CharacterDesignerSlider, Component, slider, value, SetRandomSliderValue, ShowValue)

void CharacterDesignerSlider::SetEntries(int count) {
  picksEntry = true;
  slider->SetWholeNumbers(true);
  SetRange(0, static_cast<float>(count - 1));
}

void CharacterDesignerSlider::SetRange(float min, float max) {
  slider->SetRange(min, max);
  ShowValue();
}

void CharacterDesignerSlider::SetRandomSliderValue() {
  Random& random = Random::Shared();
  slider->SetValue(picksEntry ? static_cast<float>(random.Range(0, static_cast<int>(slider->MaxValue()) + 1))
                              : random.Range(slider->MinValue(), slider->MaxValue()));
}

void CharacterDesignerSlider::ShowValue() {
  const bool needsDecimals = !picksEntry && slider->MaxValue() < 10;
  value->SetPlainText(FormatFixed(slider->Value(), needsDecimals ? 2 : 0));
}

}  // namespace vexa
