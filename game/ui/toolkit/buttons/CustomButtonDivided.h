#pragma once

#include <string>

#include "game/ui/toolkit/buttons/CustomButtonBase.h"

namespace vexa {

/// A light button in two colours, each part with or without a label.
class CustomButtonDivided : public CustomButtonBase {
  COMPONENT(CustomButtonDivided)

 public:
  void Setup(std::string left, std::string right, Callback<> action);
  void Setup(std::string left, std::string right, ColorPreset colorLeft, ColorPreset colorRight, Callback<> action);
  void UpdateLabelLeft(std::string text) { ShowText(buttonLabelLeft, std::move(text)); }
  void UpdateLabelRight(std::string text) { ShowText(buttonLabelRight, std::move(text)); }
  void UpdateButtonColorLeft(ColorPreset color) { Recolor(*buttonLeftGraphics, buttonLabelLeft, color); }
  void UpdateButtonColorRight(ColorPreset color) { Recolor(*buttonRightGraphics, buttonLabelRight, color); }

  ColorPreset colorPresetLeft = ColorPreset::WHITE_STANDARD, colorPresetRight = ColorPreset::WHITE_STANDARD;
  Optional<Label> buttonLabelLeft, buttonLabelRight;
  Needed<Image> buttonLeftGraphics, buttonRightGraphics;

 private:
  void ShowTemplateLook() override;
  Ref<Object> PressTarget() const override { return buttonGraphicsObject; }
  void ShowMainColor(ColorPreset color) override { UpdateButtonColorLeft(color); }

  /// Terms for the labels until code gives texts.
  std::string textLeft, textRight;
  Optional<Object> buttonGraphicsObject;
};

}  // namespace vexa
