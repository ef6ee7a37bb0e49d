#pragma once

#include "game/app/Singleton.h"

namespace vexa {

/// Turns the back keys into `BackLogic::GoBack`: a phone's back button as it goes down, backspace and the mouse's back
/// button as they come up. While text is being typed, the keys belong to the field.
class InputManager : public Singleton<InputManager> {
  COMPONENT(InputManager)

 public:
  static constexpr float SCROLL_SENSITIVITY = 30;

  /// For scroll views, in units a notch of the wheel.
  float ScrollSensitivity() const { return SCROLL_SENSITIVITY; }

 private:
  void Update() override;

  bool fieldHadFocus = false;
  /// The backspace that is held deleted text; it stays so if the field loses the focus before the key comes up.
  bool backspaceWasTyped = false;
};

}  // namespace vexa
