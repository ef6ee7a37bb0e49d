/*
 * Searches the tree for its toggles on each call and keeps no list, so a toggle that changes its
 * parent or group counts from the next call on.
 */
#include "engine/ui/ToggleGroup.h"

#include "engine/ui/Toggle.h"

namespace engine {

DESCRIBE_COMPONENT(ToggleGroup, Component, allowSwitchOff_)

std::vector<Ref<Toggle>> ToggleGroup::Toggles() const {
  // Searched for and not registered, because pages set toggles that have never woken.
  std::vector<Ref<Toggle>> toggles = GetObject().Root()->GetAllBelow<Toggle>(Inactive::Include);
  std::erase_if(toggles, [this](const Ref<Toggle>& toggle) { return toggle->Group() != this; });
  return toggles;
}

Ref<Toggle> ToggleGroup::Chosen() const {
  for (const Ref<Toggle>& toggle : Toggles())
    if (toggle->IsOn()) return toggle;
  return {};
}

void ToggleGroup::Start() {
  // A toggle that is already on wins without reporting again; only the others change.
  if (const Ref<Toggle> chosen = Chosen()) return SwitchOffAllBut(*chosen);
  if (allowSwitchOff_) return;
  for (const Ref<Toggle>& toggle : Toggles())
    if (toggle->IsActive()) return toggle->SetOn(true);
}

// The conditions are read anew for each toggle, because `Change` calls listeners that may switch
// `chosen` off; the rest are then left alone.
void ToggleGroup::SwitchOffAllBut(const Toggle& chosen) {
  for (const Ref<Toggle>& toggle : Toggles())
    if (chosen.IsOn() && toggle && toggle != &chosen && toggle->IsOn()) toggle->Change(false);
}

}  // namespace engine
