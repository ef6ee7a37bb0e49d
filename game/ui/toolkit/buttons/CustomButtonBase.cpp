#include "game/ui/toolkit/buttons/CustomButtonBase.h"

#include "game/ui/toolkit/glides/GlideHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(CustomButtonBase, PresetButton, overrideTextColor, tweenStatus, buttonStartColor, SetInteractable)

void CustomButtonBase::SetInteractable(bool interactable) {
  Prepare();
  clickBehaviour->isInteractable = interactable;
  ShowMainColor(interactable ? buttonStartColor : ColorPreset::GREY_DISABLED);
}

void CustomButtonBase::SetupWith(ColorPreset color, Callback<> action) {
  Prepare();
  buttonStartColor = color;
  Wire(std::move(action));
  ShowMainColor(color);
}

void CustomButtonBase::ShowTemplateColor(ColorPreset color) {
  buttonStartColor = color;
  SetInteractable(IsInteractable());
}

void CustomButtonBase::Recolor(Image& background, const Ref<Label>& label, ColorPreset color) {
  Prepare();
  background.SetColor(MainButtonDefinitions::GetColorPreset(color));
  if (!label || overrideTextColor) return;
  if (IsInteractable())
    StyleLabelOn(*label, color);
  else
    StyleLabel(*label, fontInactiveMaterial, "DarkGrey");
}

void CustomButtonBase::AnimatePress(bool pressDown) {
  // One whose animation is switched off under the finger still grows back.
  if (!tweenStatus && (pressDown || !shrunk)) return;
  shrunk = pressDown;
  GlideHelper::ButtonInteractTween(PressTarget(), pressDown);
}

}  // namespace vexa
