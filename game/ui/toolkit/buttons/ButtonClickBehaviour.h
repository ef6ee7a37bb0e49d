#pragma once

#include "engine/ui/Button.h"
#include "game/Engine.h"

namespace vexa {

class MainButton;

/// The gate between a finger and a button's actions: nothing passes while the button isn't interactable, nor for a
/// moment after a click. It needs a `Button` on its object, and also serves without a `MainButton`.
class ButtonClickBehaviour : public Component, public PressHandler, public HoverHandler {
  COMPONENT(ButtonClickBehaviour)

 public:
  static constexpr float ANTI_DOUBLE_CLICK_TIMER = 0.5f;
  static constexpr float ANTI_DOUBLE_CLICK_FLIP_TIMER = 0.2f;

  /// Sliding off counts as up. A press that passed always gets its up, so that no button stays pressed in.
  Callback<> OnButtonClick, OnButtonDown, OnButtonUp;
  bool isInteractable = true;
  /// For a press that pays, sells, skips or decides for good. A new set-up of its `MainButton` ends that.
  bool isForGood = false;
  Needed<Button> buttonComponent;

  void ButtonClicked();
  /// Forgets the click action, and opens the gate.
  void ResetData();

  void OnPointerDown(const PointerEvent&) override;
  void OnPointerUp(const PointerEvent&) override { Release(); }
  void OnPointerExit(const PointerEvent&) override { Release(); }
  bool IsForGood() const override { return isForGood; }

 private:
  void Enable() override;
  void Disable() override;

  bool IsOpen() const { return isInteractable && !antiDoubleClickTimerOn; }
  bool IsFlippable() const;
  void Release();
  Task CoolDown();

  Ref<MainButton> mainButton;
  bool antiDoubleClickTimerOn = false;
  /// On a button that asks "Confirm" a press within that time confirms nothing, however long the finger rests.
  bool isDoubleTap = false;
  bool held = false;
  TaskHandle coolDown;
};

}  // namespace vexa
