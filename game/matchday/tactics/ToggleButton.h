#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Toggle.h"
#include "game/Engine.h"

namespace vexa {

class MapTacticsSubMenu;

/// One of the three choices of how often the defenders go for map control.
class ToggleButton : public Component {
  COMPONENT(ToggleButton)

 public:
  void Init(bool isActive, Ref<MapTacticsSubMenu> editor);
  /// Its template binds this to the toggle's change.
  void OnToggleChange(int position);
  void ChangeColor();

  bool active = false;
  int index = 0;

 private:
  Optional<MapTacticsSubMenu> parent;
  Needed<Toggle> toggleReference;
  Needed<Image> backgroundImage;
};

}  // namespace vexa
