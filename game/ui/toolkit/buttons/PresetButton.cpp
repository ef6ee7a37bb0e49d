/*
 * Lets a button work from its template alone until code wires it. `Prepare` takes the template's
 * click bindings away from the inner button, and `Wire` gives the click behaviour its press
 * animation and an action. Without an action, a click raises the bindings that were taken.
 */
#include "game/ui/toolkit/buttons/PresetButton.h"

#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(PresetButton, Component, clickBehaviour, fontShadowMaterial, fontDefaultMaterial,
                   fontInactiveMaterial, prepared, templateClick)

void PresetButton::Wake() {
  Prepare();
  // A press action is the sign that `Wire` has already run; wiring again would wrap nothing new.
  // Otherwise a click action that was set directly is kept.
  if (!clickBehaviour->OnButtonDown) Wire(clickBehaviour->OnButtonClick);
}

void PresetButton::Prepare() {
  // The flag is set before the work, so a `ShowTemplateLook` that calls `ShowText`, which comes
  // back here, doesn't recurse.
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
  // The bindings are read when the click comes, so wiring before or after `Prepare` gives the same
  // result.
  return {this, [this] { templateClick.Raise(); }};
}

void PresetButton::ShowText(const Ref<Label>& label, std::string text) {
  Prepare();
  if (label) label->SetText(std::move(text));
}

void PresetButton::ShowTerm(const Ref<Label>& label, const std::string& term) {
  if (!term.empty()) ShowText(label, LocalizeHelper::Get(term));
}

void PresetButton::StyleLabelOn(Label& label, MainButtonColorPreset background) const {
  if (background == MainButtonColorPreset::WHITE_STANDARD)
    StyleLabel(label, fontShadowMaterial, "HeaderGrey");
  else
    StyleLabel(label, fontDefaultMaterial, "FullWhite");
}

void PresetButton::StyleLabel(Label& label, FontMaterial material, std::string_view colorKey) {
  label.SetFontMaterial(material);
  label.SetColor(ColorUtility::Instance().GetColor(colorKey));
}

}  // namespace vexa
