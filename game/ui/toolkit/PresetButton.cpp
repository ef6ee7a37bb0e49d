#include "game/ui/toolkit/PresetButton.h"

#include "game/ui/toolkit/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(PresetButton, Component, clickBehaviour, prepared, templateClick)

void PresetButton::Wake() {
  Prepare();
  if (!clickBehaviour->OnButtonDown) Wire(clickBehaviour->OnButtonClick);
}

void PresetButton::Prepare() {
  if (std::exchange(prepared, true)) return;
  templateClick.Bindings().swap(clickBehaviour->buttonComponent->onClick.Bindings());
  ShowTemplateLook();
}

void PresetButton::Wire(Callback<> action) {
  clickBehaviour->OnButtonDown = {this, [this] { AnimatePress(true); }};
  clickBehaviour->OnButtonUp = {this, [this] { AnimatePress(false); }};
  clickBehaviour->OnButtonClick = OrTemplateClick(std::move(action));
}

Callback<> PresetButton::OrTemplateClick(Callback<> action) {
  if (action) return action;
  return {this, [this] { templateClick.Raise(); }};
}

void PresetButton::StyleLabel(Label& label, FontMaterial material, std::string_view colorKey) {
  label.SetFontMaterial(material);
  label.SetColor(ColorUtility::Instance().GetColor(colorKey));
}

}  // namespace vexa
