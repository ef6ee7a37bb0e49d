#include "engine/ui/Toggle.h"

#include "engine/ui/ToggleGroup.h"

namespace engine {

DESCRIBE_COMPONENT(Toggle, Selectable, isOn_, toggleGroup_, onMark_, offMark_, onValueChanged, SetOn)

void Toggle::Start() {
  Selectable::Start();
  // It may have come, already on, into a group that has made its choice.
  const Ref<ToggleGroup> group = isOn_ ? Group() : nullptr;
  if (const Ref<Toggle> chosen = group ? group->Chosen() : nullptr) group->SwitchOffAllBut(*chosen);
}

void Toggle::SetOn(bool on) {
  if (on == isOn_) return;
  const Ref<ToggleGroup> group = Group();
  if (!on && group && !group->AllowsSwitchOff()) return;
  Change(on);
}

void Toggle::Change(bool on) {
  isOn_ = on;
  ShowValue();
  if (const Ref<ToggleGroup> group = Group(); on && group) group->SwitchOffAllBut(*this);
  // A listener of the one that went off may have chosen yet another.
  if (isOn_ == on) Report(onValueChanged, on);
}

Ref<ToggleGroup> Toggle::Group() const {
  if (toggleGroup_) return toggleGroup_;
  const Object* parent = GetObject().ParentPointer();
  return parent ? parent->Get<ToggleGroup>() : nullptr;
}

void Toggle::OnPointerClick(const PointerEvent&) {
  if (IsUsable()) SetOn(!isOn_);
}

void Toggle::ShowValue() {
  if (onMark_) onMark_->SetActive(isOn_);
  if (offMark_) offMark_->SetActive(!isOn_);
}

}  // namespace engine
