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
  if (!IsOpen() || !buttonComponent->IsUsable()) return;
  held = true;
  OnButtonDown();
}

void ButtonClickBehaviour::Release() {
  if (std::exchange(held, false) || IsOpen()) OnButtonUp();
}

void ButtonClickBehaviour::ButtonClicked() {
  if (!IsOpen()) return;
  coolDown.Stop();
  coolDown = StartTask(CoolDown());
  OnButtonClick();
}

Task ButtonClickBehaviour::CoolDown() {
  antiDoubleClickTimerOn = true;
  const bool isFlippable = mainButton && mainButton->IsFlippable;
  co_await Seconds(isFlippable ? ANTI_DOUBLE_CLICK_FLIP_TIMER : ANTI_DOUBLE_CLICK_TIMER);
  antiDoubleClickTimerOn = false;
}

}  // namespace vexa
