/*
 * Stores the skins to list and fills the tiles of a row from them, reusing kept pictures.
 */
#include "game/skins/inventory/SkinventoryScrollerController.h"

#include "game/skins/inventory/SkinventoryCellView.h"
#include "game/skins/tiles/WeaponTile.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinventoryScrollerController, ItemGrid, parent)

void SkinventoryScrollerController::FillData(std::vector<Skin> skins) {
  listData = std::move(skins);
  ShowItems(std::ssize(listData));
}

void SkinventoryScrollerController::FillRow(ListRow& row, int firstIndex) {
  FillColumns(row.Get<SkinventoryCellView>()->collumnViews, firstIndex, [this](WeaponTile& tile, int index) {
    // Swap runs before the body of SetData, while the tile still holds its old skin and picture,
    // so that picture can be kept.
    tile.SetData({listData.at(index), index}, parent, pictures.Swap(tile, listData[index]));
  });
}

}  // namespace vexa
