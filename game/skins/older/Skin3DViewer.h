#pragma once

#include "game/skins/older/MeshConfig.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace vexa {

class MouseDragRotate;
class Skin;

/// The older skin viewer, which only the viewer demo opens.
class Skin3DViewer : public Modal {
  COMPONENT(Skin3DViewer)

 public:
  void Init(const Skin& skin);
  void CloseClickEvent() { GetObject().Destroy(); }

 private:
  MeshConfig meshConfig;
  Needed<MouseDragRotate> modelHolder;
  /// Its first child shows the skin's name, its second the weapon.
  Needed<Object> textParent;
};

}  // namespace vexa
