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
  isDoubleTap = antiDoubleClickTimerOn && IsFlippable();
  if (!IsOpen() || !buttonComponent->IsUsable()) return;
  held = true;
  OnButtonDown();
}

bool ButtonClickBehaviour::IsFlippable() const { return mainButton && mainButton->IsFlippable; }

void ButtonClickBehaviour::Release() {
  if (std::exchange(held, false) || IsOpen()) OnButtonUp();
}

void ButtonClickBehaviour::ButtonClicked() {
  if (!IsOpen() && !isDoubleTap) return;
  coolDown.Stop();
  coolDown = StartTask(CoolDown());
  if (!std::exchange(isDoubleTap, false)) OnButtonClick();
}

Task ButtonClickBehaviour::CoolDown() {
  antiDoubleClickTimerOn = true;
  co_await Seconds(IsFlippable() ? ANTI_DOUBLE_CLICK_FLIP_TIMER : ANTI_DOUBLE_CLICK_TIMER);
  antiDoubleClickTimerOn = false;
}

}  // namespace vexa
