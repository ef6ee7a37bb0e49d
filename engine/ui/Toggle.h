#pragma once

#include "engine/ui/Selectable.h"

namespace engine {

class ToggleGroup;

/// A control that a click turns on and off: a check box, a switch, or in a group a tab or a radio button.
class Toggle : public Selectable, public ClickHandler {
  COMPONENT(Toggle)

 public:
  /// Also when code changes it. In a group, the one going off reports before the one going on.
  Event<bool> onValueChanged;

  bool IsOn() const { return isOn_; }
  /// The one that is on in a group stays on, unless the group allows switching off.
  void SetOn(bool on);

  /// The group it was given, or else the one on its parent, or none.
  Ref<ToggleGroup> Group() const;

  void OnPointerClick(const PointerEvent& event) override;
  void FieldsChanged() override { ShowValue(); }

 protected:
  void Enable() override { ShowValue(); }
  void Start() override;

 private:
  friend class ToggleGroup;

  void Change(bool on);
  void ShowValue();

  bool isOn_ = false;
  Optional<ToggleGroup> toggleGroup_;
  /// Shown while it is on, and while it is off.
  Optional<Object> onMark_, offMark_;
};

}  // namespace engine
