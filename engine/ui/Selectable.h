#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Pointer.h"

namespace engine {

class Graphic;
struct InputEvent;

/// The base of all controls: it can be switched off, takes the focus when it is pressed, and shows its state by tinting
/// a graphic. A subclass that overrides one of its steps or pointer events calls the one here too.
class Selectable : public Component, public HoverHandler, public PressHandler {
  COMPONENT(Selectable)

 public:
  enum class State { Normal, Highlighted, Pressed, Focused, Disabled };

  /// Its own flag.
  bool IsInteractable() const { return interactable_; }
  void SetInteractable(bool interactable) { interactable_ = interactable; }
  /// Whether the player can use it now: interactable, shown, enabled, and in no group that isn't interactable.
  bool IsUsable() const;

  State GetState() const;
  Color StateColor(State state) const;
  void SetStateColor(State state, Color color);

  /// The one control that gets keys and typed text, or none. A press anywhere else takes the focus away, and so does
  /// becoming unusable.
  static Ref<Selectable> Focused();
  static void ClearFocus();
  bool IsFocused() const;
  /// Does nothing while it isn't usable.
  void Focus();

  void OnPointerEnter(const PointerEvent& event) override;
  void OnPointerExit(const PointerEvent& event) override;
  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  /// Each key and text event while it has the focus, in order with the pointer's events.
  virtual void OnKey(const InputEvent&) {}

 protected:
  /// Raises one of the control's events. A listener's failure is logged and ends there.
  template <class... Arguments>
  void Report(const Event<Arguments...>& event, const Arguments&... arguments) const {
    RunGuarded([&] { event.Raise(arguments...); });
  }

  virtual void FocusGained() {}
  virtual void FocusLost() {}

  void Start() override { ShowState(); }
  void LateUpdate() override { ShowState(); }
  void Disable() override;

 private:
  void ShowState();
  void RunGuarded(FunctionRef<void()> step) const;
  Color WantedColor() const;
  void Tint(Color color);
  static void MoveFocus(Ref<Selectable> to);
  static Color Selectable::* ColorField(State state);

  bool interactable_ = true;
  /// The graphic that is tinted; without one, that of its own object.
  Optional<Graphic> targetGraphic_;
  /// Tints every graphic on and below it instead, but for those of other controls.
  bool tintAll_ = false;
  /// Shown while it has the focus.
  Optional<Object> focusMark_;
  Color normalColor_;
  Color highlightedColor_;
  Color pressedColor_{0.72f, 0.72f, 0.72f, 1};
  Color focusedColor_;
  Color disabledColor_{0.6f, 0.6f, 0.6f, 0.5f};
  float colorMultiplier_ = 1;
  float fadeDuration_ = 0.1f;

  bool hovered_ = false;
  bool held_ = false;
  Color fadeFrom_, fadeTo_;
  double fadeBegan_ = 0;
  bool fading_ = false;
  bool shown_ = false;
};

}  // namespace engine
