#pragma once

#include <vector>

#include "engine/core/Component.h"

namespace engine {

class Toggle;

/// Keeps exactly one of its toggles on: those on its children, and others in the same tree that name it. If none or
/// several are on when it starts, the first wins.
class ToggleGroup : public Component {
  COMPONENT(ToggleGroup)

 public:
  /// Whether all may be off.
  bool AllowsSwitchOff() const { return allowSwitchOff_; }
  void SetAllowSwitchOff(bool allow) { allowSwitchOff_ = allow; }

  /// In tree order, hidden ones too.
  std::vector<Ref<Toggle>> Toggles() const;
  /// The one that is on, or none.
  Ref<Toggle> Chosen() const;

 private:
  friend class Toggle;

  void Start() override;
  void SwitchOffAllBut(const Toggle& chosen);

  bool allowSwitchOff_ = false;
};

}  // namespace engine
