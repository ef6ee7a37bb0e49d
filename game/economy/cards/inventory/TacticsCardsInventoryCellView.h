#pragma once

#include <vector>

#include "engine/ui/ListRow.h"
#include "game/Engine.h"

namespace vexa {

class TacticsCardsInventoryCollumnView;

/// A row of three tactic cards.
class TacticsCardsInventoryCellView : public ListRow {
  COMPONENT(TacticsCardsInventoryCellView)

 public:
  std::vector<Needed<TacticsCardsInventoryCollumnView>> collumnViews;
};

}  // namespace vexa
