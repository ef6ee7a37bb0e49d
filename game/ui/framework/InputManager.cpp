#include "game/ui/framework/InputManager.h"

#include "engine/platform/Input.h"
#include "engine/ui/InputField.h"
#include "game/ui/framework/BackLogic.h"

namespace vexa {

DESCRIBE_COMPONENT(InputManager, Component)

void InputManager::Update() {
  const bool typing = InputField::AnyHasFocus();
  if (Input::KeyDown("backspace")) backspaceWasTyped = typing;
  const bool backspace = Input::KeyUp("backspace") && !typing && !backspaceWasTyped;
  if (Input::KeyDown("escape") || Input::KeyUp("mouse 3") || backspace) BackLogic::GoBack();
}

}  // namespace vexa
