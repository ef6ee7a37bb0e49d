#include "game/matchday/tactics/ToggleButton.h"

#include "game/matchday/tactics/MapTacticsSubMenu.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(ToggleButton, Component, parent, toggleReference, backgroundImage, active, index, OnToggleChange)

void ToggleButton::Init(bool isActive, Ref<MapTacticsSubMenu> editor) {
  active = isActive;
  parent = editor;
  toggleReference->SetOn(isActive);
  ChangeColor();
}

void ToggleButton::OnToggleChange(int position) {
  if (toggleReference->IsOn() == active) return;
  active = !active;
  ChangeColor();
  if (parent) parent->MapControlToggleCallback(position);
}

void ToggleButton::ChangeColor() {
  backgroundImage->SetColor(ColorUtility::HexToColor(active ? "#008FEC" : "#00568E"));
}

}  // namespace vexa
