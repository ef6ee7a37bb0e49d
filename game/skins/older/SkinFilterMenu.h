#pragma once

#include "game/ui/framework/dialogs/Modal.h"

namespace engine {
class Toggle;
}

namespace vexa {

class SkinViewerDemo;

/// The viewer demo's filter: four rarities and three kinds of weapon.
class SkinFilterMenu : public Modal {
  COMPONENT(SkinFilterMenu)

 public:
  void Init(Ref<SkinViewerDemo> demo);
  /// Hands the page the ticks, has it filter its list, and goes.
  void CloseClickEvent();

 private:
  std::vector<Needed<Toggle>> toggle_Rarity, toggle_WeaponType;
  Ref<SkinViewerDemo> page;
};

}  // namespace vexa
