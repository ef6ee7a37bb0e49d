#include "game/ui/toolkit/buttons/ButtonClickBehaviour.h"

#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(ButtonClickBehaviour, Component, isInteractable, buttonComponent)

void ButtonClickBehaviour::Enable() {
  mainButton = Get<MainButton>();
  antiDoubleClickTimerOn = false;
  buttonComponent->onClick.RemoveAll();
  buttonComponent->onClick.Add(this, &ButtonClickBehaviour::ButtonClicked);
}

void ButtonClickBehaviour::Disable() {
  if (held) Release();
}

void ButtonClickBehaviour::ResetData() {
  OnButtonClick = {};
  antiDoubleClickTimerOn = false;
  isInteractable = true;
}

void ButtonClickBehaviour::OnPointerDown(const PointerEvent&) {
  flipPress = IsFlippable() && !OnButtonClick;
  // A flip button acts on the press, so a group that locks clicks must lock presses too.
  if (!IsOpen() || !buttonComponent->IsUsable()) return;
  held = true;
  OnButtonDown();
}

bool ButtonClickBehaviour::IsFlippable() const { return mainButton && mainButton->IsFlippable; }

void ButtonClickBehaviour::Release() {
  if (std::exchange(held, false) || IsOpen()) OnButtonUp();
}

void ButtonClickBehaviour::ButtonClicked() {
  if (!IsOpen()) return;
  coolDown.Stop();
  coolDown = StartTask(CoolDown());
  if (!std::exchange(flipPress, false)) OnButtonClick();
}

Task ButtonClickBehaviour::CoolDown() {
  antiDoubleClickTimerOn = true;
  co_await Seconds(IsFlippable() ? ANTI_DOUBLE_CLICK_FLIP_TIMER : ANTI_DOUBLE_CLICK_TIMER);
  antiDoubleClickTimerOn = false;
}

}  // namespace vexa
