#include "game/economy/cards/inventory/TacticsCardsInventoryCellView.h"

#include "game/economy/cards/TacticsCardsInventoryCollumnView.h"

namespace vexa {

DESCRIBE_COMPONENT(TacticsCardsInventoryCellView, ListRow, collumnViews)

}  // namespace vexa
