/*
 * Registers the row with its tiles, which SkinventoryScrollerController fills.
 */
#include "game/skins/inventory/SkinventoryCellView.h"

#include "game/skins/tiles/WeaponTile.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinventoryCellView, ListRow, collumnViews)

}  // namespace vexa
