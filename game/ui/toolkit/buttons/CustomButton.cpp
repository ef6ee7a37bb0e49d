#include "game/ui/toolkit/buttons/CustomButton.h"

namespace vexa {

DESCRIBE_COMPONENT(CustomButton, CustomButtonBase, text_, colorPreset, buttonLabel, buttonGraphics)

void CustomButton::ShowTemplateLook() {
  ShowTemplateColor(colorPreset);
  ShowTerm(buttonLabel, text_);
}

void CustomButton::Setup(std::string text, ColorPreset color, Callback<> action) {
  SetupWith(color, std::move(action));
  UpdateLabel(std::move(text));
}

}  // namespace vexa
