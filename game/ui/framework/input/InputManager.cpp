#include "game/ui/framework/input/InputManager.h"

#include "engine/platform/Input.h"
#include "engine/ui/InputField.h"
#include "game/ui/framework/input/BackLogic.h"

namespace vexa {

DESCRIBE_COMPONENT(InputManager, Component)

void InputManager::Update() {
  // The field has seen the keys of this frame already, and escape has ended its edit.
  const bool typing = std::exchange(fieldHadFocus, InputField::AnyHasFocus()) || InputField::AnyHasFocus();
  if (Input::KeyDown("backspace")) backspaceWasTyped = typing;
  const bool backspace = Input::KeyUp("backspace") && !backspaceWasTyped;
  if (Input::KeyUp("mouse 3") || (!typing && (backspace || Input::KeyDown("escape")))) BackLogic::GoBack();
}

}  // namespace vexa
