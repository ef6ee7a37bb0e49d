#pragma once

#include <string>

#include "game/ui/toolkit/buttons/PresetButton.h"

namespace vexa {

/// A button in two colours: what it does on the left, its price on the right. Texts from code show as they are given.
class MainButtonDivided : public PresetButton {
  COMPONENT(MainButtonDivided)

 public:
  using ColorPreset = MainButtonColorPreset;

  // Colours that aren't given come from the template. With a sale price, the original one is struck through above it.
  Ref<Object> Setup(std::string left, std::string right, Callback<> action);
  Ref<Object> Setup(std::string left, std::string originalPrice, std::string salePrice, Callback<> action);
  Ref<Object> Setup(std::string left, std::string right, ColorPreset colorRight, Callback<> action);
  Ref<Object> Setup(std::string left, std::string originalPrice, std::string salePrice, ColorPreset colorRight,
                    Callback<> action);
  Ref<Object> Setup(std::string left, std::string right, bool isSale, std::string salePrice, ColorPreset colorLeft,
                    ColorPreset colorRight, Callback<> action);

  /// Its colours stay as they are.
  void SetInteractable(bool interactable) { clickBehaviour->isInteractable = interactable; }
  void UpdateLabelLeft(std::string text);
  void UpdateLabelRight(std::string text);
  void UpdateLabelRight(const std::string& currentPrice, const std::string& originalPrice);
  void UpdateButtonColorLeft(ColorPreset color);
  void UpdateButtonColorRight(ColorPreset color);

  ColorPreset buttonColorLeft = ColorPreset::WHITE_STANDARD, buttonColorRight = ColorPreset::WHITE_STANDARD;
  /// The right part's share of the width, in percent. It counts as 20 at least and 50 at most.
  float dividerFillPercentage = 30;
  Needed<Label> buttonLabelLeft, buttonLabelRight;
  Needed<Image> buttonGraphicsLeft, buttonGraphicsRight;

 private:
  void SizeChanged() override;
  void ShowTemplateLook() override;
  void AnimatePress(bool pressDown) override;

  void Recolor(Image& background, Label& label, ColorPreset color);
  void Divide();
  void SizePart(Image& background, Label& label, float width);

  /// Terms for the labels until code gives texts.
  std::string textLeft, textRight;
  Optional<Object> buttonGraphicsHolder;
};

}  // namespace vexa
