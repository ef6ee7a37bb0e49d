#include "game/ui/toolkit/buttons/ButtonType.h"

#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {
namespace {

const char* ColorKey(ButtonType::ButtonTypeMethod role) {
  using enum ButtonType::ButtonTypeMethod;
  switch (role) {
    case Normal: return "ButtonTypeNormal";
    case Cash: return "ButtonTypeCash";
    case Highlight: return "ButtonTypeHighlight";
    case Active: return "ButtonTypeActive";
    case Form: return "FullWhite";
    case Unimportant: return "ButtonTypeUnimportant";
    case Disabled: return "ButtonTypeDisabled";
  }
  return nullptr;
}

}  // namespace

DESCRIBE_COMPONENT(ButtonType, Component, buttonTypeMethod, button)

void ButtonType::Update() {
  const char* const key = ColorKey(buttonTypeMethod);
  if (!key) return;
  const Color color = ColorUtility::Instance().GetColor(key);
  const bool disabled = buttonTypeMethod == ButtonTypeMethod::Disabled;
  button->SetStateColor(Button::State::Normal, color);
  if (disabled) button->SetStateColor(Button::State::Disabled, color);
  button->SetInteractable(!disabled);
}

}  // namespace vexa
