#include "game/ui/toolkit/buttons/CustomButtonDivided.h"

namespace vexa {

DESCRIBE_COMPONENT(CustomButtonDivided, CustomButtonBase, textLeft, textRight, colorPresetLeft, colorPresetRight,
                   buttonLabelLeft, buttonLabelRight, buttonGraphicsObject, buttonLeftGraphics, buttonRightGraphics)

void CustomButtonDivided::ShowTemplateLook() {
  // The right part doesn't show whether the button is interactable.
  const bool interactable = std::exchange(clickBehaviour->isInteractable, true);
  UpdateButtonColorRight(colorPresetRight);
  clickBehaviour->isInteractable = interactable;
  ShowTemplateColor(colorPresetLeft);
  ShowTerm(buttonLabelLeft, textLeft);
  ShowTerm(buttonLabelRight, textRight);
}

void CustomButtonDivided::Setup(std::string left, std::string right, Callback<> action) {
  Setup(std::move(left), std::move(right), colorPresetLeft, colorPresetRight, std::move(action));
}

void CustomButtonDivided::Setup(std::string left, std::string right, ColorPreset colorLeft, ColorPreset colorRight,
                                Callback<> action) {
  SetupWith(colorLeft, std::move(action));
  UpdateButtonColorRight(colorRight);
  UpdateLabelLeft(std::move(left));
  UpdateLabelRight(std::move(right));
}

}  // namespace vexa
