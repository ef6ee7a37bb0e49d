#pragma once

#include <string>

#include "game/ui/toolkit/buttons/CustomButtonBase.h"

namespace vexa {

/// A light button for list rows, with or without a label.
class CustomButton : public CustomButtonBase {
  COMPONENT(CustomButton)

 public:
  void Setup(std::string text, Callback<> action) { Setup(std::move(text), colorPreset, std::move(action)); }
  void Setup(std::string text, ColorPreset color, Callback<> action);
  void UpdateLabel(std::string text) { ShowText(buttonLabel, std::move(text)); }
  void UpdateButtonColor(ColorPreset color) { Recolor(*buttonGraphics, buttonLabel, color); }

  ColorPreset colorPreset = ColorPreset::WHITE_STANDARD;
  Optional<Label> buttonLabel;
  Needed<Image> buttonGraphics;

 private:
  void ShowTemplateLook() override;
  Ref<Object> PressTarget() const override { return &buttonGraphics->GetObject(); }
  void ShowMainColor(ColorPreset color) override { UpdateButtonColor(color); }

  /// A term for the label until code gives a text.
  std::string text_;
};

}  // namespace vexa
