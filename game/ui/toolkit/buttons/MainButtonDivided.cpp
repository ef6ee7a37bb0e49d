#include "game/ui/toolkit/buttons/MainButtonDivided.h"

#include <algorithm>

#include "game/ui/toolkit/glides/GlideHelper.h"

namespace vexa {
namespace {

/// The parts reach past the divider, so that their slanted ends overlap.
constexpr float kLeftOverlap = 16.2f, kRightOverlap = 15;
constexpr Vec2 kLabelMargins{90, 20};

}  // namespace

DESCRIBE_COMPONENT(MainButtonDivided, PresetButton, textLeft, textRight, buttonColorLeft, buttonColorRight,
                   dividerFillPercentage, buttonLabelLeft, buttonLabelRight, buttonGraphicsHolder, buttonGraphicsLeft,
                   buttonGraphicsRight)

void MainButtonDivided::ShowTemplateLook() {
  ShowTerm(buttonLabelLeft, textLeft);
  ShowTerm(buttonLabelRight, textRight);
  UpdateButtonColorLeft(buttonColorLeft);
  UpdateButtonColorRight(buttonColorRight);
  Divide();
}

Ref<Object> MainButtonDivided::Setup(std::string left, std::string right, Callback<> action) {
  return Setup(std::move(left), std::move(right), buttonColorRight, std::move(action));
}

Ref<Object> MainButtonDivided::Setup(std::string left, std::string originalPrice, std::string salePrice,
                                     Callback<> action) {
  return Setup(std::move(left), std::move(originalPrice), std::move(salePrice), buttonColorRight, std::move(action));
}

Ref<Object> MainButtonDivided::Setup(std::string left, std::string right, ColorPreset colorRight, Callback<> action) {
  return Setup(std::move(left), std::move(right), false, "", buttonColorLeft, colorRight, std::move(action));
}

Ref<Object> MainButtonDivided::Setup(std::string left, std::string originalPrice, std::string salePrice,
                                     ColorPreset colorRight, Callback<> action) {
  return Setup(std::move(left), std::move(originalPrice), true, std::move(salePrice), buttonColorLeft, colorRight,
               std::move(action));
}

Ref<Object> MainButtonDivided::Setup(std::string left, std::string right, bool isSale, std::string salePrice,
                                     ColorPreset colorLeft, ColorPreset colorRight, Callback<> action) {
  Wire(std::move(action));
  UpdateLabelLeft(std::move(left));
  isSale ? UpdateLabelRight(salePrice, right) : UpdateLabelRight(std::move(right));
  UpdateButtonColorLeft(colorLeft);
  UpdateButtonColorRight(colorRight);
  Divide();
  return &GetObject();
}

void MainButtonDivided::UpdateLabelLeft(std::string text) { ShowText(buttonLabelLeft, std::move(text)); }

void MainButtonDivided::UpdateLabelRight(std::string text) { ShowText(buttonLabelRight, std::move(text)); }

void MainButtonDivided::UpdateLabelRight(const std::string& currentPrice, const std::string& originalPrice) {
  UpdateLabelRight("<voffset=1.6em><size=18><s>" + originalPrice + "</s></size>\n" + currentPrice);
}

void MainButtonDivided::UpdateButtonColorLeft(ColorPreset color) {
  Recolor(*buttonGraphicsLeft, *buttonLabelLeft, color);
}

void MainButtonDivided::UpdateButtonColorRight(ColorPreset color) {
  Recolor(*buttonGraphicsRight, *buttonLabelRight, color);
}

void MainButtonDivided::Recolor(Image& background, Label& label, ColorPreset color) {
  Prepare();
  background.SetColor(MainButtonDefinitions::GetColorPreset(color));
  StyleLabelOn(label, color);
}

void MainButtonDivided::AnimatePress(bool pressDown) {
  GlideHelper::ButtonInteractTween(buttonGraphicsHolder, pressDown);
}

void MainButtonDivided::SizeChanged() {
  // Also told while its template is being read, before the parts are known.
  if (IsPrepared()) Divide();
}

void MainButtonDivided::Divide() {
  const float share = std::clamp(dividerFillPercentage, 20.f, 50.f) / 100;
  const float width = GetObject().Width();
  SizePart(*buttonGraphicsLeft, *buttonLabelLeft, (1 - share) * width + kLeftOverlap);
  SizePart(*buttonGraphicsRight, *buttonLabelRight, share * width + kRightOverlap);
}

void MainButtonDivided::SizePart(Image& background, Label& label, float width) {
  const Vec2 size(width, GetObject().Height());
  background.GetObject().SetSize(size);
  // The label undoes the button's scale, so that its letters keep their shape. A button that grows from 0 has none yet.
  Vec2 scale = GetObject().LocalScale();
  if (scale.x == 0 || scale.y == 0) scale = Vec2(1);
  label.GetObject().SetLocalScale({1.f / scale, 1});
  label.GetObject().SetSize((size - kLabelMargins) * scale);
}

}  // namespace vexa
