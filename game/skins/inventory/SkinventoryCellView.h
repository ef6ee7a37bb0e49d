#pragma once

#include <vector>

#include "engine/ui/ListRow.h"
#include "game/Engine.h"

namespace vexa {

class WeaponTile;

/// A row of three skins, in the inventory and in the selector.
class SkinventoryCellView : public ListRow {
  COMPONENT(SkinventoryCellView)

 public:
  std::vector<Needed<WeaponTile>> collumnViews;
};

}  // namespace vexa
