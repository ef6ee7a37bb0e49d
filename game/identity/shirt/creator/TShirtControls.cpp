/*
 * Moves a shirt's record into sliders and back, through one list of sliders and fields that Show
 * and Read share. A slider's change reaches the outside as onChanged. The logo's height is
 * special: the scale sets its range, and the height last chosen is kept apart from the slider's
 * value so that it can come back. Construct must run first, or no slider is listened to.
 */
#include "game/identity/shirt/creator/TShirtControls.h"

#include "engine/assets/Styles.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"

namespace vexa {

DESCRIBE_COMPONENT(TShirtControls, Component, randomBtn, saveBtn, logoImage, logoScale, logoHorizontal, logoVertical,
                   detailColor, shapeColor, canvasColor, colorTracks, detailScale, detailHorizontal, detailVertical,
                   shapeAScale, shapeAHorizontal, shapeAVertical, shapeBScale, shapeBHorizontal, shapeBVertical,
                   maxPositionCurve, minPositionCurve, advRolloutBtn, advRolloutPanel, panels)

void TShirtControls::EachSlider(auto& record, const auto& visit) const {
  // Show sets the sliders in this order, and the scale's listener resets the range of
  // logoVertical. Were the height set first, it would be fitted to the range of the old scale.
  visit(*logoScale, record.LogoScale);
  visit(*logoVertical, record.LogoPositionY);
  visit(*logoHorizontal, record.LogoPositionX);
  visit(*detailColor, record.DetailColor);
  visit(*shapeColor, record.ShapeColor);
  visit(*canvasColor, record.CanvasColor);
  visit(*detailScale, record.DetailScale);
  visit(*detailHorizontal, record.DetailOffsetX);
  visit(*detailVertical, record.DetailOffsetY);
  visit(*shapeAScale, record.ShapeAScale);
  visit(*shapeAHorizontal, record.ShapeAOffsetX);
  visit(*shapeAVertical, record.ShapeAOffsetY);
  visit(*shapeBScale, record.ShapeBScale);
  visit(*shapeBHorizontal, record.ShapeBOffsetX);
  visit(*shapeBVertical, record.ShapeBOffsetY);
}

void TShirtControls::Construct() {
  logoScale->onValueChanged.Add(this, [this](float) { LimitLogoHeight(); });
  logoVertical->onValueChanged.Add(this, [this](float height) { chosenLogoHeight = height; });
  LimitLogoHeight();
  for (const Ref<Slider>& slider : GetObject().GetAllBelow<Slider>(Inactive::Include))
    slider->onValueChanged.Add(this, [this](float) { onChanged.Raise(); });
  advRolloutBtn->onClick.Add(this, &TShirtControls::ToggleAdvRollout);
  SetRolledOut(false);
}

void TShirtControls::Show(const TShirtDataObject& record) {
  EachSlider(record, [](Slider& slider, float value) { slider.SetValue(value); });
  // Read back from the slider, so a height outside the range is remembered as the value it was
  // brought to.
  chosenLogoHeight = logoVertical->Value();
}

TShirtDataObject TShirtControls::Read() const {
  TShirtDataObject record;
  // A colour level drops its fraction.
  EachSlider(record,
             []<class Field>(const Slider& slider, Field& field) { field = static_cast<Field>(slider.Value()); });
  return record;
}

void TShirtControls::ShowColors(const Ref<Texture>& ramp) {
  for (const Ref<Image>& track : colorTracks) track->SetSprite(Make<Sprite>(ramp));
}

void TShirtControls::LimitLogoHeight() {
  const float share = InverseLerp(0, 10, logoScale->Value());
  // Setting the range or the value can fire the listener that overwrites chosenLogoHeight, hence
  // the copy. If 0.72 was chosen and the range now ends at 0.5, the slider shows 0.5 but 0.72 is
  // kept, and it returns once the scale allows it.
  const float chosen = chosenLogoHeight;
  logoVertical->SetRange(minPositionCurve.Evaluate(share), maxPositionCurve.Evaluate(share));
  logoVertical->SetValue(chosen);
  chosenLogoHeight = chosen;
}

void TShirtControls::ToggleAdvRollout() { SetRolledOut(!advRolloutPanel->IsActive()); }

void TShirtControls::SetRolledOut(bool out) {
  advRolloutPanel->SetActive(out);
  panels->SetActive(!out);
  using enum Selectable::State;
  for (const Selectable::State state : {Normal, Highlighted, Focused})
    advRolloutBtn->SetStateColor(state, out ? Styles::Color("win") : Color::White());
}

}  // namespace vexa
